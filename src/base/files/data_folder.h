#pragma once

#include "base/namespace.h"

#include <filesystem>
#include <string_view>
#include <utility>

namespace Vantor {

// The folder of what the program keeps between two runs: saves and settings. A test gives one of its own.
//
//     Files::Write(data / "Data/Profile-012.save", bytes);
class DataFolder {
public:
    explicit DataFolder(std::filesystem::path folder) : _folder(std::move(folder)) {}

    // Where the system wants to have such things of its present user.
    static DataFolder OfPlayer();

    // The path of a file or folder in here. A name that leads out throws ArgumentError.
    std::filesystem::path operator/(std::string_view name) const;

private:
    std::filesystem::path _folder;
};

} // namespace Vantor
