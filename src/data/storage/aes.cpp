/*
 * Turns password and salt into a key once, in the constructor, and then runs texts through AES-128
 * in CFB mode. Encrypt and Decrypt differ only in the padding and in the flag that they give to
 * Run. Each run has an OpenSSL context of its own, so calls share just the key and the first
 * block, which nobody changes after construction.
 */
#include "data/storage/aes.h"

#include "base/error.h"

#include <openssl/evp.h>

#include <algorithm>
#include <memory>

namespace Vantor {

namespace {

constexpr int Rounds = 1000; // of the hash that turns the password into a key

struct Free {
    void operator()(EVP_CIPHER_CTX* cipher) const { EVP_CIPHER_CTX_free(cipher); }
};

void Require(int done) {
    if (done != 1) throw Error("The cipher failed");
}

unsigned char* Bytes(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

// In this mode the result is as long as the text. It takes the text's place.
std::string Run(bool encrypt, std::string text, const unsigned char* key, const unsigned char* initialBlock) {
    const std::unique_ptr<EVP_CIPHER_CTX, Free> cipher(EVP_CIPHER_CTX_new());
    Require(EVP_CipherInit_ex(cipher.get(), EVP_aes_128_cfb128(), nullptr, key, initialBlock, encrypt));
    int size = static_cast<int>(text.size());
    // Input and output are the same buffer, which OpenSSL allows when both start at the same
    // place. CFB holds no bytes back, so no final call is needed.
    Require(EVP_CipherUpdate(cipher.get(), Bytes(text), &size, Bytes(text), size));
    return text;
}

} // namespace

AES::AES(const Context& context) {
    if (context.VIKey.size() < _initialBlock.size()) throw ArgumentError("Needs 16 characters", "VIKey");
    std::copy_n(context.VIKey.begin(), _initialBlock.size(), _initialBlock.begin());
    Require(PKCS5_PBKDF2_HMAC_SHA1(context.Password.data(), static_cast<int>(context.Password.size()),
        reinterpret_cast<const unsigned char*>(context.SaltKey.data()), static_cast<int>(context.SaltKey.size()),
        Rounds, static_cast<int>(_key.size()), _key.data()));
}

std::string AES::Encrypt(std::string_view value) const {
    std::string padded(value);
    // Rounds up to whole blocks: 6 bytes become 21 / 16 * 16 = 16, while 16 stay 16.
    padded.resize((value.size() + 15) / 16 * 16);
    return Run(true, std::move(padded), _key.data(), _initialBlock.data());
}

std::string AES::Decrypt(std::string_view cipherText) const {
    return Run(false, std::string(cipherText), _key.data(), _initialBlock.data());
}

} // namespace Vantor
