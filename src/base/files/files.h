#pragma once

#include "base/error.h"

#include <cstdint>
#include <filesystem>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Vantor {

// The system refused something about a file: "Cannot write /…/Profile-012.save: No space left on device".
class FileError : public Error {
    using Error::Error;
};

// Whole files. Every thread may call these, and every failure is a FileError.
namespace Files {

// Nothing when there is no such file.
std::optional<std::vector<std::uint8_t>> Read(const std::filesystem::path& file);
std::optional<std::string> ReadText(const std::filesystem::path& file);

enum Previous { DropPrevious, KeepLast };

// Puts the content in place in one step, once it is safe on the disk. Whatever goes wrong before, such as a full disk
// or a power cut, leaves the previous file as it was. KeepLast keeps that one beside the new one:
// "Profile-012.save.last". Missing folders are made.
void Write(const std::filesystem::path& file, std::span<const std::uint8_t> content, Previous previous = DropPrevious);
void Write(const std::filesystem::path& file, std::string_view content, Previous previous = DropPrevious);

// The files right in the folder whose names fit the pattern, such as "Profile-???.save" or "*.json", sorted by name.
// Letter case makes no difference, and "*" passes hidden files over. A folder that does not exist has none.
std::vector<std::filesystem::path> List(const std::filesystem::path& folder, std::string_view pattern);

// Removes the file and its ".last", where there are any.
void Remove(const std::filesystem::path& file);

// Removes the files in and below the folder that have ".draft" in their names: what writes have left when their program
// was killed, and what others needed for a while. Nobody may be writing there.
void RemoveDrafts(const std::filesystem::path& folder);

} // namespace Files
} // namespace Vantor
