/*
 * Runs a small HTTP server on the loopback address, on a thread of its own. The constructor has
 * the socket listening before it returns, so Url can be used at once. Serve takes one connection
 * at a time, reads a request, hands it to `answer` and closes, so `answer` runs on the server's
 * thread and must guard what it shares with the test. Reply writes the text of a response for it.
 */
#pragma once
#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <functional>
#include <string>
#include <thread>

#include "engine/core/format.h"

// Answers each connection with what `answer` makes of the request, one after the other.
class SmallServer {
public:
    explicit SmallServer(std::function<std::string(const std::string&)> answer) : answer(std::move(answer)) {
        listener = socket(AF_INET, SOCK_STREAM, 0);
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        // The port in the address is still 0, so the system picks a free one, and getsockname then
        // tells which. Servers can thus run side by side.
        bind(listener, reinterpret_cast<sockaddr*>(&address), size);
        getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
        port = ntohs(address.sin_port);
        listen(listener, 8);
        thread = std::thread([this] { Serve(); });
    }
    ~SmallServer() {
        // Makes the waiting accept fail, which ends Serve. The socket is closed only after the
        // join, so its number cannot pass to another file while the thread still uses it. An
        // answer in progress is finished first.
        shutdown(listener, SHUT_RDWR);
        thread.join();
        close(listener);
    }
    std::string Url(const std::string& path) const { return Format("http://127.0.0.1:{}{}", port, path); }

private:
    void Serve() {
        while (true) {
            const int client = accept(listener, nullptr, nullptr);
            if (client < 0) return;
            const std::string request = ReadRequest(client);
            if (!request.empty()) Answer(client, answer(request));  // or the caller has lost patience
            close(client);
        }
    }
    static void Answer(int client, const std::string& reply) {
        // MSG_NOSIGNAL turns a caller that has hung up into an error from send, instead of a
        // signal that would end the test program. An empty reply keeps the caller waiting for 0.4
        // seconds and then closes without a byte.
        if (!reply.empty())
            send(client, reply.data(), reply.size(), MSG_NOSIGNAL);
        else
            usleep(400'000);  // the silent server
    }
    static std::string ReadRequest(int client) {
        std::string request;
        char bytes[4096];
        while (true) {
            const ssize_t count = recv(client, bytes, sizeof bytes, 0);
            // The caller closed or the read failed: what has come so far is returned, which may be
            // nothing or only part of a request.
            if (count <= 0) return request;
            request.append(bytes, static_cast<size_t>(count));
            const size_t end = request.find("\r\n\r\n"), length = request.find("Content-Length: ");
            if (end == request.npos) continue;
            // 16 is the length of "Content-Length: ". If the blank line starts at byte 100 and the
            // stated length is 20, the request is complete at 124 bytes. Without the header the
            // body counts as empty.
            const size_t body = length == request.npos ? 0 : std::stoul(request.substr(length + 16));
            if (request.size() >= end + 4 + body) return request;
        }
    }

    std::function<std::string(const std::string&)> answer;
    int listener, port = 0;
    std::thread thread;
};

inline std::string Reply(const std::string& status, const std::string& body,
                         const std::string& headers = "") {
    // Extra headers must each end in \r\n themselves, because the blank line follows them
    // directly.
    return Format("HTTP/1.1 {}\r\nContent-Length: {}\r\nConnection: close\r\n{}\r\n{}", status, body.size(),
                  headers, body);
}
