#pragma once
#include <functional>
#include <map>
#include <string>

#include "engine/core/task.h"

struct WebRequest {
    std::string url;   // http://, https:// or file://
    std::string body;  // a POST when `post` is set
    bool post = false;
    std::map<std::string, std::string> headers;
    float timeout = 0;                    // seconds; 0: none
    std::function<void(float)> progress;  // 0 to 1, on the main thread
    size_t mostBytes = size_t{8} << 20;   // of the answer, unpacked; enough for any text or picture
    float silence = 15;                   // seconds without a word from the other end; they end any request

    static constexpr size_t mostBytesOfPackage = size_t{64} << 20;
};

struct WebResponse {
    bool completed = false;  // an answer came, whatever it says
    int status = 0;          // 200 also for a file that was read
    std::string error;       // empty when all went well: completed, and the status below 400
    std::string body;
    std::map<std::string, std::string> headers;  // names in lower case

    bool Ok() const { return error.empty(); }
};

namespace Web {

// Never finishes inside the call.
Task<WebResponse> Send(WebRequest request);
inline Task<WebResponse> Get(std::string url, float timeout = 0) {
    return Send({std::move(url), {}, false, {}, timeout, {}});
}
int Busy();  // requests under way: a stepped clock holds meanwhile
void Run();  // the main loop's step
void Stop();

std::string UrlEncoded(std::string_view text);

}  // namespace Web
