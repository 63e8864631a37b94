/*
 * Gives files their form on the disk, plain or enciphered. The enciphered form puts a version
 * number in front and leaves the file access to the plain one, so both replace files and keep
 * backups in the same way.
 */
#include "data/storage/persistent_storage.h"

#include "base/files/files.h"
#include "base/text/text.h"

#include <bit>
#include <cstring>

namespace Vantor {

namespace {

// Read accepts this number alone, so raising it makes all files written before unreadable unless
// Read learns their form too.
constexpr std::int32_t BinaryFormatVersion = 1;
static_assert(std::endian::native == std::endian::little, "the version would stand in the file the wrong way round");

} // namespace

void PlainFileStorage::Write(const std::filesystem::path& file, std::string_view contents) const {
    Files::Write(file, contents, Files::KeepLast);
}

std::optional<std::string> PlainFileStorage::Read(const std::filesystem::path& file) const {
    return Files::ReadText(file);
}

void EncryptedFileStorage::Write(const std::filesystem::path& file, std::string_view contents) const {
    std::string bytes(sizeof BinaryFormatVersion, '\0');
    std::memcpy(bytes.data(), &BinaryFormatVersion, sizeof BinaryFormatVersion);
    _files.Write(file, bytes += _cipher.Encrypt(contents));
}

std::optional<std::string> EncryptedFileStorage::Read(const std::filesystem::path& file) const {
    const auto bytes = _files.Read(file);
    if (!bytes) return {};
    std::int32_t version;
    if (bytes->size() < sizeof version) throw FormatError("The file is cut short");
    std::memcpy(&version, bytes->data(), sizeof version);
    // It throws instead of returning nothing, because nothing means that there is no file.
    // FileStorageLocation can then set this one aside and try another.
    if (version != BinaryFormatVersion) {
        throw FormatError(Text::Format("{0}: File version mismatch: loadedVersion={1}, currentVersion={2}",
            file.native(), version, BinaryFormatVersion));
    }
    return _cipher.Decrypt(std::string_view(*bytes).substr(sizeof version));
}

} // namespace Vantor
