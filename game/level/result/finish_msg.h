#pragma once
#include <functional>

// The player's answer to a result screen, for the level that opened it.
enum class FinishMsg { Next, BackHome };
using FinisDelegate = std::function<void(FinishMsg)>;
