#pragma once

#include <filesystem>

namespace Client {

// An empty folder for a run that must not touch the player's save. It goes with this object.
class ScratchFolder {
public:
    ScratchFolder();
    ~ScratchFolder();
    ScratchFolder(const ScratchFolder&) = delete;

    const std::filesystem::path Path;
};

} // namespace Client
