#pragma once

#include "core/dormant/encoding/lzf.h"

#include <filesystem>

// Compressed files, and archives of several. Whatever throws leaves the files as they were.
namespace Vantor::LZF {

// Put the other form of a file in its place.
void CompressFile(const std::filesystem::path& file);
void DecompressFile(const std::filesystem::path& file);

struct OutputFile {
    std::string Name; // without its folder
    std::vector<std::uint8_t> Bytes;
};

void CompressFiles(const std::filesystem::path& archive, std::span<const std::filesystem::path> files);
std::vector<OutputFile> DecompressFiles(const std::filesystem::path& archive);
std::vector<OutputFile> DecompressFiles(std::span<const std::uint8_t> archive);

} // namespace Vantor::LZF
