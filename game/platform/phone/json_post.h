#pragma once
#include "engine/web/web.h"

// A request as the game's small services want it: JSON in, JSON out.
inline WebRequest JsonPost(std::string url, std::string body, float timeout) {
    return {.url = std::move(url),
            .body = std::move(body),
            .post = true,
            .headers = {{"Content-Type", "application/json;charset=utf-8"}},
            .timeout = timeout};
}
