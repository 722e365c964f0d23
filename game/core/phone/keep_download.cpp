/*
 * Hands a file write to the background and waits for its result.
 */
#include "game/core/phone/keep_download.h"

#include "game/core/tools/conversions.h"

Task<bool> KeepDownload(std::string path, std::string content) {
    if (path.empty()) co_return false;
    // Capturing by reference works because both strings are the coroutine's own and outlast the
    // wait.
    co_return co_await InBackground([&] { return CFunc::StreamWriter(path, content); });
}
