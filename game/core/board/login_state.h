#pragma once

// Whether the player is logged in, and whose progress won. Only the login writes it; each run begins logged
// out.
struct LoginState {
    static inline bool isLogin = false;
    static inline bool isUseLocal = false;  // the last login kept the device's progress
};
