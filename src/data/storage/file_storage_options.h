#pragma once

#include "data/storage/persistent_storage.h"

#include <vector>

namespace Vantor {

class DataFolder;

// Which of the files of several builds are meant.
enum class VersionHandling {
    Automatic,        // each build writes "Profile-012.save" by its own version, and reads the newest that it knows
    ExplicitFileName, // "Profile.save", whatever the build
    SaveGameInfo,     // the files of one certain build; they can only be read
};

// The files that one build has written.
struct FullSaveGameInfo {
    int Version = 0;
    std::vector<std::string> FileNames = {};           // "Profile"
    std::vector<std::filesystem::path> FilePaths = {}; // in the same order

    bool IsEmpty() const { return FileNames.empty(); }
};
std::string ToText(const FullSaveGameInfo& info); // "Save v12 (1 files(s))"

// How a FileStorageLocation keeps its files. The sets below are starting points, and every value can be changed.
struct IFileStorageOptions {
    std::filesystem::path SavesDirectory;
    std::string SaveExt; // "save"
    std::shared_ptr<const IPersistentStorage> Storage;
    VersionHandling Versions = VersionHandling::Automatic;
    FullSaveGameInfo SaveGameInfo = {}; // for the handling of that name
};

// What content/cipher.json holds. Faulty texts would make every save look damaged, so the file has a "check" of them:
// six zero bytes, enciphered, in Base64. Throws FormatError unless they fit it.
AES::Context ReadCipher(std::string_view text);

// What players get: enciphered files in Data/ of their folder. The texts of the cipher stand in content/cipher.json.
struct ReleaseStorageOptions : IFileStorageOptions {
    explicit ReleaseStorageOptions(const DataFolder& folder);
};

// The same files as plain text.
struct DevelopmentStorageOptions : IFileStorageOptions {
    explicit DevelopmentStorageOptions(const DataFolder& folder);
};

// Plain text below the working folder, for tools.
struct EditorStorageOptions : IFileStorageOptions {
    EditorStorageOptions();
};

} // namespace Vantor
