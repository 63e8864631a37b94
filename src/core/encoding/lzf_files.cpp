/*
 * Compresses single files in place and packs several into one archive. Both ways go through
 * memory: a file is read whole, converted by CompressBytes() or DecompressBytes(), and written in
 * one call. CompressFiles() appends numbers, names and blocks to one buffer, and DecompressFiles()
 * takes them off again in the same order through an ArchiveReader, whose remaining span shrinks
 * with each Take().
 */
#include "core/encoding/lzf_files.h"

#include "base/files/files.h"

namespace Vantor::LZF {

using Path = std::filesystem::path;
using Bytes = std::vector<std::uint8_t>;

namespace {

Bytes ReadFile(const Path& file) {
    if (auto content = Files::Read(file)) return *std::move(content);
    throw FileError("There is no file " + file.native());
}

// An archive begins with the number of its files in four bytes. Each file is its name, the size of its block in four
// bytes, and the block. A name is its length and its text. Numbers start with their lowest byte; that of a length has
// 7 bits, and the eighth tells that another one follows.

void AppendNumber(Bytes& archive, std::size_t number) {
    for (int shift = 0; shift < 32; shift += 8) archive.push_back(static_cast<std::uint8_t>(number >> shift));
}

void AppendName(Bytes& archive, std::string_view name) {
    std::size_t length = name.size();
    // A length of 300 is written as 172 and 2: the low seven bits, 44, with 128 added, and then
    // 300 >> 7.
    for (; length > 127; length >>= 7) archive.push_back(static_cast<std::uint8_t>(length | 128));
    archive.push_back(static_cast<std::uint8_t>(length));
    archive.insert(archive.end(), name.begin(), name.end());
}

class ArchiveReader {
public:
    explicit ArchiveReader(std::span<const std::uint8_t> archive) : _left(archive) {}

    // The result points into the archive's own bytes, which must outlive it. The size is checked
    // first, so a failed call takes nothing.
    std::span<const std::uint8_t> Take(std::size_t size) {
        if (size > _left.size()) throw FormatError("An archive ends within a file");
        const auto taken = _left.first(size);
        _left = _left.subspan(size);
        return taken;
    }

    std::size_t Number() {
        const auto bytes = Take(4);
        return std::size_t{bytes[3]} << 24 | bytes[2] << 16u | bytes[1] << 8u | bytes[0];
    }

    std::string Name() {
        std::size_t length = 0;
        std::uint8_t byte = 128;
        // `byte` starts at 128 to let the first round in. At most five bytes are read, whatever
        // their eighth bits say.
        for (int shift = 0; byte > 127 && shift < 35; shift += 7) {
            byte = Take(1).front();
            length |= std::size_t{byte & 127u} << shift;
        }
        const auto text = Take(length);
        std::string name(text.begin(), text.end());
        // For "a/b" filename() is "b", which differs from the name, so a name with a folder in it
        // is refused.
        if (Path(name).filename() != name) throw FormatError("An archive names a file in a folder: " + name);
        return name;
    }

private:
    std::span<const std::uint8_t> _left;
};

} // namespace

void CompressFile(const Path& file) { Files::Write(file, CompressBytes(ReadFile(file))); }
void DecompressFile(const Path& file) { Files::Write(file, DecompressBytes(ReadFile(file))); }

void CompressFiles(const Path& archive, std::span<const Path> files) {
    Bytes content;
    AppendNumber(content, files.size());
    for (const Path& file : files) {
        const Bytes block = CompressBytes(ReadFile(file));
        AppendName(content, file.filename().native());
        AppendNumber(content, block.size());
        content.insert(content.end(), block.begin(), block.end());
    }
    // Written last, so an input that cannot be read throws before the archive is touched.
    Files::Write(archive, content);
}

std::vector<OutputFile> DecompressFiles(const Path& archive) { return DecompressFiles(ReadFile(archive)); }

std::vector<OutputFile> DecompressFiles(std::span<const std::uint8_t> archive) {
    ArchiveReader reader(archive);
    std::vector<OutputFile> files;
    for (std::size_t left = reader.Number(); left > 0; --left) {
        std::string name = reader.Name();
        // Number() has to run before Take(), and does, being its argument: the size stands in
        // front of the block.
        files.push_back({std::move(name), DecompressBytes(reader.Take(reader.Number()))});
    }
    return files;
}

} // namespace Vantor::LZF
