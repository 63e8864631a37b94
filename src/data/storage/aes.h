#pragma once

#include "base/namespace.h"

#include <array>
#include <string>
#include <string_view>

namespace Vantor {

// The cipher of save files: AES with a key of 128 bits, in CFB mode with whole blocks. It keeps curious players from
// editing their progress, no more: whoever has the program has the texts too.
class AES {
public:
    // What the key and the first block are made from. A file can only be read with the texts that it was written with.
    // They are never logged.
    struct Context {
        std::string Password, SaltKey;
        std::string VIKey; // its first 16 bytes count
    };
    explicit AES(const Context& context);

    // The value is filled up with zero bytes to whole blocks of 16, and comes back with them.
    std::string Encrypt(std::string_view value) const;
    std::string Decrypt(std::string_view cipherText) const;

private:
    using Block = std::array<unsigned char, 16>;
    Block _key, _initialBlock;
};

} // namespace Vantor
