#pragma once

#include "data/storage/aes.h"

#include <filesystem>
#include <optional>

namespace Vantor {

// What a file looks like on the disk. These are called from several threads, and throw when something goes wrong.
class IPersistentStorage {
public:
    virtual ~IPersistentStorage() = default;

    // Puts the contents in place in one step and keeps the file before them as its ".last", see Files::Write.
    virtual void Write(const std::filesystem::path& file, std::string_view contents) const = 0;

    // Nothing when there is no such file.
    virtual std::optional<std::string> Read(const std::filesystem::path& file) const = 0;
};

// The contents as they are.
class PlainFileStorage : public IPersistentStorage {
public:
    void Write(const std::filesystem::path& file, std::string_view contents) const override;
    std::optional<std::string> Read(const std::filesystem::path& file) const override;
};

// The version of this form, 1 in four bytes with the lowest first, and then the enciphered contents. They come back
// with up to 15 zero bytes behind them.
class EncryptedFileStorage : public IPersistentStorage {
public:
    explicit EncryptedFileStorage(const AES::Context& cipher) : _cipher(cipher) {}

    void Write(const std::filesystem::path& file, std::string_view contents) const override;
    std::optional<std::string> Read(const std::filesystem::path& file) const override;

private:
    AES _cipher;
    PlainFileStorage _files;
};

} // namespace Vantor
