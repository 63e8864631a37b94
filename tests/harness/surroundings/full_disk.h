#pragma once

#include <sys/resource.h>

#include <csignal>

// Lets no file grow beyond that many bytes, as if the disk were full.
class FullDisk {
public:
    explicit FullDisk(rlim_t size) {
        getrlimit(RLIMIT_FSIZE, &_before);
        const rlimit limit{size, _before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &limit);
    }
    ~FullDisk() {
        setrlimit(RLIMIT_FSIZE, &_before);
        std::signal(SIGXFSZ, _signal);
    }

private:
    rlimit _before;
    void (*_signal)(int) = std::signal(SIGXFSZ, SIG_IGN);
};
