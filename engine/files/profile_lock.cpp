#include "engine/files/profile_lock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

// The folder itself is locked: that needs no right to write, and leaves nothing behind.
bool Files::LockProfile(const std::string& folder) {
    constexpr int tries = 60;  // a game that was just killed may take a moment to let go
    constexpr useconds_t pause = 50'000;
    const int handle = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    for (int i = 0; i < tries; i++) {
        // Where folders can't be locked, the game plays on without.
        if (flock(handle, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return true;
        usleep(pause);
    }
    close(handle);
    return false;
}
