/*
 * Puts together the ready-made settings for players, development and tools, and reads the texts of
 * the cipher. ReadCipher parses them, enciphers a known value with them and compares the result
 * with the stored check. The release settings do this while they are constructed, so faulty texts
 * throw before a location can use them on a save.
 */
#include "data/storage/file_storage_options.h"

#include "base/error.h"
#include "base/files/data_folder.h"
#include "base/files/resource.h"
#include "base/text/text.h"
#include "core/encoding/base_encoder.h"
#include "core/json/json_serializer.h"

namespace Vantor {

namespace {

struct CipherFile : AES::Context {
    std::string Check;
};

std::string CheckOf(const AES::Context& cipher) {
    // Encrypt fills the six bytes up to 16, so the result is cut back to six, which make eight
    // Base64 characters.
    const std::string zeros = AES(cipher).Encrypt(std::string(6, '\0'));
    return Base64Encoder::ToBase64String(std::vector<std::uint8_t>(zeros.begin(), zeros.begin() + 6));
}

} // namespace

AES::Context ReadCipher(std::string_view text) {
    TypeRegistry types;
    types.Describe<CipherFile>("Vantor.Storage.CipherFile")
        .Member("Password", &CipherFile::Password)
        .Member("SaltKey", &CipherFile::SaltKey)
        .Member("VIKey", &CipherFile::VIKey)
        .Member("Check", &CipherFile::Check);
    CipherFile cipher;
    try {
        JsonSerializer(types).Read(text, cipher);
        // Returning it as AES::Context leaves the check behind.
        if (CheckOf(cipher) == cipher.Check) return cipher;
    } catch (const Error&) { // its message could quote the texts
    }
    throw FormatError("cipher.json: Needs a \"password\", \"saltKey\" and \"viKey\" that fit its \"check\"");
}

std::string ToText(const FullSaveGameInfo& info) {
    return Text::Format("Save v{0} ({1} files(s))", info.Version, info.FileNames.size());
}

ReleaseStorageOptions::ReleaseStorageOptions(const DataFolder& folder)
    : IFileStorageOptions{
          folder / "Data", "save", std::make_shared<EncryptedFileStorage>(ReadCipher(Resource::Text("cipher")))} {}

// The other extension keeps both kinds apart in the same folder: a search for "*.save" does not
// match "Profile-012.devsave".
DevelopmentStorageOptions::DevelopmentStorageOptions(const DataFolder& folder)
    : IFileStorageOptions{folder / "Data", "devsave", std::make_shared<PlainFileStorage>()} {}

EditorStorageOptions::EditorStorageOptions()
    : IFileStorageOptions{std::filesystem::path("Assets") / "Save", "devsave", std::make_shared<PlainFileStorage>()} {}

} // namespace Vantor
