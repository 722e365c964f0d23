#include "engine/web/web.h"

#include <curl/curl.h>
#include <sys/socket.h>

#include <algorithm>
#include <atomic>
#include <mutex>
#include <thread>
#include <utility>

#include "engine/core/format.h"
#include "engine/files/files.h"

namespace {

constexpr std::string_view filePrefix = "file://";

// A request on its way. The network's thread fills the response; then the main thread tells the caller.
struct Transfer {
    WebRequest request;
    WebResponse response;
    TaskSource<WebResponse> answer;
    // Written by the network's thread or a worker and read by Run without the lock, hence atomic.
    std::atomic<float> share = 0;
    float shareTold = 0;
    CURL* easy = nullptr;
    curl_off_t moved = 0, lastWord = 0;  // bytes either way, and when (microseconds)
    curl_slist* headers = nullptr;

    // libcurl reads this list in place, so it must outlive the easy handle; End and Work clean up
    // the handle before they let go of the transfer.
    ~Transfer() { curl_slist_free_all(headers); }
};
using TransferPtr = std::shared_ptr<Transfer>;

std::string Trimmed(std::string_view text) {
    const size_t from = text.find_first_not_of(" \t\r\n");
    return from == text.npos ? ""
                             : std::string(text.substr(from, text.find_last_not_of(" \t\r\n") - from + 1));
}

size_t TakeBody(char* bytes, size_t, size_t count, void* transfer) {
    std::string& body = static_cast<Transfer*>(transfer)->response.body;
    // Returning less than was given makes libcurl end the transfer with a write error. The check
    // comes before the append, so the body never grows past the limit.
    if (body.size() + count > static_cast<Transfer*>(transfer)->request.mostBytes) return 0;
    body.append(bytes, count);
    return count;
}

size_t TakeHeader(char* bytes, size_t, size_t count, void* transfer) {
    constexpr size_t mostHeaders = 200;
    WebResponse& response = static_cast<Transfer*>(transfer)->response;
    // Counts distinct names and is checked before adding: once 201 are stored, the next line ends
    // the transfer, even the blank one after the headers.
    if (response.headers.size() > mostHeaders) return 0;
    const std::string_view line(bytes, count);
    if (line.starts_with("HTTP/")) {  // of each answer on a way with redirections, the last counts
        response.headers.clear();
        response.body.clear();
    }
    // Only the first colon splits, so "Host: a:80" keeps "a:80". A name that comes twice keeps its
    // last value.
    if (const size_t colon = line.find(':'); colon != line.npos) {
        std::string name = Trimmed(line.substr(0, colon));
        for (char& c : name)
            if (c >= 'A' && c <= 'Z') c = static_cast<char>(c - 'A' + 'a');
        response.headers[name] = Trimmed(line.substr(colon + 1));
    }
    return count;
}

// Has nothing come or gone for too long? That the line stands is a word too.
bool IsSilent(Transfer& transfer, curl_off_t moved) {
    curl_off_t time = 0, connected = 0;
    curl_easy_getinfo(transfer.easy, CURLINFO_TOTAL_TIME_T, &time);
    curl_easy_getinfo(transfer.easy, CURLINFO_PRETRANSFER_TIME_T, &connected);
    // The clock starts anew only when the sum of bytes has changed since the last call.
    if (std::exchange(transfer.moved, moved) != moved) transfer.lastWord = time;
    // Counts from the last movement or from the end of connecting, whichever is later. With
    // `silence` at 15, a last byte at 20 s and a connection made at 1 s, the request ends once the
    // time is past 35 s.
    return static_cast<double>(time - std::max(transfer.lastWord, connected)) >
           transfer.request.silence * 1e6;
}

// What was sent into a tunnel would still arrive when the line is back: after newer requests.
int ForgetUnsentWhenClosed(void*, curl_socket_t line, curlsocktype) {
    // Lingering for zero seconds makes closing the socket discard unsent data and reset the
    // connection, where the system would otherwise go on delivering it.
    const linger atOnce{.l_onoff = 1, .l_linger = 0};
    setsockopt(line, SOL_SOCKET, SO_LINGER, &atOnce, sizeof atOnce);
    return CURL_SOCKOPT_OK;
}

// Called about once a second also when nothing moves.
int TakeProgress(void* data, curl_off_t all, curl_off_t now, curl_off_t, curl_off_t sent) {
    Transfer& transfer = *static_cast<Transfer*>(data);
    // The total is 0 while the size is unknown; the share then stays as it is, and Answer reports
    // the 1 at the end.
    if (all > 0) transfer.share = static_cast<float>(now) / static_cast<float>(all);
    return IsSilent(transfer, now + sent);  // true ends the request
}

// The thread that talks to the network, and the lists between it and the main thread.
class Network {
public:
    void Send(const TransferPtr& transfer) {
        const std::lock_guard lock(mutex);
        // The first request starts the thread, and so does the first one after a Stop. Work needs
        // the mutex held here, so it can't look at the lists before the transfer is queued.
        if (!thread.joinable()) {
            curl_global_init(CURL_GLOBAL_DEFAULT);
            multi = curl_multi_init();
            stopping = false;
            thread = std::thread([this] { Work(); });
        }
        waiting.push_back(transfer);
        // Without this a new request could lie in the list for up to a second, until the poll in
        // Work runs out.
        curl_multi_wakeup(multi);
    }
    // Also for files, which other threads read.
    void Finish(const TransferPtr& transfer) {
        const std::lock_guard lock(mutex);
        finished.push_back(transfer);
    }
    std::vector<TransferPtr> TakeFinished() {
        const std::lock_guard lock(mutex);
        // The whole list is taken at once, so callers are answered without the lock and may send
        // again from there.
        return std::exchange(finished, {});
    }
    void Stop() {
        {
            const std::lock_guard lock(mutex);
            if (!thread.joinable()) return;
            stopping = true;
            curl_multi_wakeup(multi);
        }
        // Joined without the lock: Work takes the same mutex in its loop and in Finish, and would
        // wait forever for a thread that waits for it.
        thread.join();
        // Only now is no one left using the multi handle, and Work has removed its easy handles.
        curl_multi_cleanup(multi);
        const std::lock_guard lock(mutex);
        thread = {};
        waiting.clear();
    }

private:
    void Work() {
        while (true) {
            std::vector<TransferPtr> fresh;
            {
                const std::lock_guard lock(mutex);
                if (stopping) break;
                // Swapped out, so that starting the transfers doesn't hold up a Send on the main
                // thread.
                fresh.swap(waiting);
            }
            for (const TransferPtr& transfer : fresh) Begin(transfer);
            int unfinished = 0;
            curl_multi_perform(multi, &unfinished);
            int left = 0;
            // End removes the handle, which makes the message invalid; so handle and result are
            // passed by value.
            while (const CURLMsg* message = curl_multi_info_read(multi, &left))
                if (message->msg == CURLMSG_DONE) End(message->easy_handle, message->data.result);
            curl_multi_poll(multi, nullptr, 0, 1000, nullptr);
        }
        // Reached only by stopping: what still runs is dropped without an answer.
        for (const auto& [easy, transfer] : running) {
            curl_multi_remove_handle(multi, easy);
            curl_easy_cleanup(easy);
        }
        running.clear();
    }

    void Begin(const TransferPtr& transfer) {
        CURL* const easy = transfer->easy = curl_easy_init();
        const WebRequest& request = transfer->request;
        curl_easy_setopt(easy, CURLOPT_URL, request.url.c_str());
        curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
        curl_easy_setopt(easy, CURLOPT_MAXREDIRS, 5L);
        curl_easy_setopt(easy, CURLOPT_ACCEPT_ENCODING, "");
        // Keeps libcurl from using signals for its timeouts, which don't go well with several
        // threads.
        curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(easy, CURLOPT_QUICK_EXIT, 1L);  // or each end waits for the look-up of its name
        curl_easy_setopt(easy, CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(request.silence * 1000));
        // libcurl wants milliseconds: 2.5 becomes 2500, and 0 stays 0, which means no limit.
        curl_easy_setopt(easy, CURLOPT_TIMEOUT_MS, static_cast<long>(request.timeout * 1000));
        if (request.post) {
            curl_easy_setopt(easy, CURLOPT_POST, 1L);
            curl_easy_setopt(easy, CURLOPT_SOCKOPTFUNCTION, ForgetUnsentWhenClosed);
            curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
            // libcurl doesn't copy the body. It has to stay unchanged in the transfer until the
            // request is over.
            curl_easy_setopt(easy, CURLOPT_POSTFIELDS, request.body.c_str());
            // No asking first whether the server would like a large body.
            transfer->headers = curl_slist_append(transfer->headers, "Expect:");
        }
        for (const auto& [name, value] : request.headers) {
            std::string line = Trimmed(name) + ": " + Trimmed(value);
            // A line break inside a name or value would begin another header line.
            std::erase_if(line, [](char c) { return c == '\r' || c == '\n'; });
            transfer->headers = curl_slist_append(transfer->headers, line.c_str());
        }
        curl_easy_setopt(easy, CURLOPT_HTTPHEADER, transfer->headers);
        curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, TakeBody);
        curl_easy_setopt(easy, CURLOPT_WRITEDATA, transfer.get());
        curl_easy_setopt(easy, CURLOPT_HEADERFUNCTION, TakeHeader);
        curl_easy_setopt(easy, CURLOPT_HEADERDATA, transfer.get());
        // Progress calls are off by default; without them the check for silence would never run.
        curl_easy_setopt(easy, CURLOPT_NOPROGRESS, 0L);
        curl_easy_setopt(easy, CURLOPT_XFERINFOFUNCTION, TakeProgress);
        curl_easy_setopt(easy, CURLOPT_XFERINFODATA, transfer.get());
        // libcurl holds bare pointers into the transfer; this entry keeps it alive meanwhile.
        running[easy] = transfer;
        curl_multi_add_handle(multi, easy);
    }

    void End(CURL* easy, CURLcode result) {
        // Its own hold on the transfer, as the entry in `running` goes before the handle is
        // cleaned up.
        const TransferPtr transfer = running[easy];
        WebResponse& response = transfer->response;
        if (result == CURLE_OK) {
            long status = 0;
            curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
            response.completed = true;
            response.status = static_cast<int>(status);
            // An answer such as 404 counts as completed and keeps its body, yet Ok() is false.
            if (status >= 400) response.error = Format("status {}", status);
        } else {
            // TakeProgress is the callback that aborts, and it does so only for silence. A body
            // cut short is thrown away rather than passed on as whole.
            response.error = result == CURLE_ABORTED_BY_CALLBACK ? "silence" : curl_easy_strerror(result);
            response.body.clear();
        }
        running.erase(easy);
        curl_multi_remove_handle(multi, easy);
        curl_easy_cleanup(easy);
        // Comes last: from here on the main thread may read and move the response, so this thread
        // must not touch it again.
        Finish(transfer);
    }

    std::mutex mutex;
    std::thread thread;
    CURLM* multi = nullptr;
    bool stopping = false;                 // guarded by the mutex, as are the next two
    std::vector<TransferPtr> waiting;      // for the network's thread
    std::vector<TransferPtr> finished;     // for the main thread
    std::map<CURL*, TransferPtr> running;  // the network's thread alone
};
Network& TheNetwork() {
    // Never destroyed on purpose: destroying a std::thread that still runs, as at exit without a
    // Stop, would end the program with std::terminate.
    static Network& network = *new Network;
    return network;
}

// Sent and not yet answered; the main thread's.
std::vector<TransferPtr>& UnderWay() {
    static auto& transfers = *new std::vector<TransferPtr>;
    return transfers;
}

void ReadFile(Transfer& transfer) {
    WebResponse& response = transfer.response;
    const std::string path = transfer.request.url.substr(filePrefix.size());
    if (auto content = Files::Read(path)) {
        response.completed = true;
        response.status = 200;
        response.body = std::move(*content);
        transfer.share = 1;
    } else {
        response.error = "no file " + path;
    }
}

void Answer(Transfer& transfer) {
    const auto& progress = transfer.request.progress;
    // Tells the final 1 only if it hasn't been told, as when the size was unknown or the end came
    // between two steps.
    if (progress && transfer.response.Ok() && transfer.shareTold < 1) progress(1);
    // The response is moved out, so nothing may read it afterwards.
    transfer.answer.Finish(std::move(transfer.response));
}

}  // namespace

namespace Web {

Task<WebResponse> Send(WebRequest request) {
    const auto transfer = std::make_shared<Transfer>();
    transfer->request = std::move(request);
    UnderWay().push_back(transfer);
    if (transfer->request.url.starts_with(filePrefix))
        Workers::Run([transfer] {
            ReadFile(*transfer);
            TheNetwork().Finish(transfer);
        });
    else
        TheNetwork().Send(transfer);
    return transfer->answer.GetTask();
}

int Busy() { return static_cast<int>(UnderWay().size()); }

void Run() {
    const auto what = [] { return std::string("answer to a request"); };
    // A transfer that is no longer listed, such as a file read that ends after Stop, is dropped
    // unanswered. It leaves the list before its caller hears of it, so Busy doesn't count it any
    // more.
    for (const TransferPtr& transfer : TheNetwork().TakeFinished())
        if (std::erase(UnderWay(), transfer) > 0) Guarded(what, [&] { Answer(*transfer); });
    // A copy, as a progress callback may send a request and so change the list during the loop.
    const auto underWay = UnderWay();
    for (const TransferPtr& transfer : underWay) {
        const float share = transfer->share;
        // Only growth is told, so a share that falls back after a redirection isn't seen by the
        // caller.
        if (!transfer->request.progress || share <= transfer->shareTold) continue;
        transfer->shareTold = share;
        Guarded(what, [&] { transfer->request.progress(share); });
    }
}

void Stop() {
    // The thread ends first; Run then finds nothing under way for whatever is still on the
    // finished list.
    TheNetwork().Stop();
    UnderWay().clear();
}

std::string UrlEncoded(std::string_view text) {
    std::string encoded;
    // Unsigned, so that bytes above 127 give two hex digits: "é" in UTF-8 becomes "%C3%A9", and a
    // space "%20".
    for (const unsigned char c : text) {
        const bool plain = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') ||
                           c == '-' || c == '_' || c == '.' || c == '~';
        if (plain)
            encoded += static_cast<char>(c);
        else
            encoded += Format("%{:02X}", c);
    }
    return encoded;
}

}  // namespace Web
