/*
 * Compresses and restores whole files on disk, and bundles several into one archive. Everything
 * happens in memory: the input is read, the full result is built, and writing comes last, so an
 * error in reading or converting leaves the target untouched. CompressFiles and DecompressFiles
 * must agree on the order of the fields, as nothing in an archive marks where one begins.
 */
#include "core/dormant/encoding/lzf_files.h"

#include "base/files/files.h"
#include "core/dormant/encoding/binary.h"

namespace Vantor::LZF {

using Path = std::filesystem::path;
using Bytes = std::vector<std::uint8_t>;

namespace {

Bytes ReadFile(const Path& file) {
    if (auto content = Files::Read(file)) return *std::move(content);
    throw FileError("There is no file " + file.native());
}

// Whoever unpacks the archive must not be led out of their folder.
bool IsFileName(const std::string& name) {
    // "a/b" fails because its last part is "b", but "." and ".." are their own last part and need
    // a test of their own. A zero byte would end the name early for system calls that take C
    // strings.
    return !name.empty() && name != "." && name != ".." && name.find('\0') == name.npos &&
           Path(name).filename() == name;
}

} // namespace

void CompressFile(const Path& file) { Files::Write(file, CompressBytes(ReadFile(file))); }
void DecompressFile(const Path& file) { Files::Write(file, DecompressBytes(ReadFile(file))); }

// An archive begins with the number of its files. Each file is its name, the size of its block, and the block.
void CompressFiles(const Path& archive, std::span<const Path> files) {
    BinaryWriter content;
    content.WriteInt32(static_cast<std::int32_t>(files.size()));
    for (const Path& file : files) {
        const Bytes block = CompressBytes(ReadFile(file));
        content.WriteString(file.filename().native());
        content.WriteInt32(static_cast<std::int32_t>(block.size()));
        content.WriteBytes(block);
    }
    Files::Write(archive, content.Bytes());
}

std::vector<OutputFile> DecompressFiles(const Path& archive) { return DecompressFiles(ReadFile(archive)); }

std::vector<OutputFile> DecompressFiles(std::span<const std::uint8_t> archive) {
    BinaryReader reader(archive);
    // Read as unsigned, so a damaged count of -1 becomes 4294967295 and is not taken for an empty
    // archive.
    const auto readCount = [&] { return static_cast<std::uint32_t>(reader.ReadInt32()); };
    std::vector<OutputFile> files;
    for (std::uint32_t left = readCount(); left > 0; --left) {
        std::string name = reader.ReadString();
        if (!IsFileName(name)) throw FormatError("An archive names a file in a folder: " + name);
        files.push_back({std::move(name), DecompressBytes(reader.ReadBytes(readCount()))});
    }
    return files;
}

} // namespace Vantor::LZF
