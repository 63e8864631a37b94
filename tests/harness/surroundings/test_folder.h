#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>

// An empty folder on the disk, which goes with the test.
class TestFolder {
public:
    TestFolder() {
        std::string name = std::filesystem::temp_directory_path() / "driftmill-XXXXXX";
        Path = mkdtemp(name.data());
    }
    ~TestFolder() { remove_all(Path); }
    TestFolder(const TestFolder&) = delete;

    std::filesystem::path operator/(const std::string& name) const { return Path / name; }

    std::filesystem::path Path;
};
