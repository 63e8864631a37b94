/*
 * Makes a folder with a name of its own among the temporary files, and removes it with all it
 * holds in the destructor.
 */
#include "app/scratch_folder.h"

#include "base/files/files.h"

#include <cstdlib>

namespace Client {

namespace {

std::filesystem::path MakeFolder() {
    std::string name = std::filesystem::temp_directory_path() / "driftmill-XXXXXX";
    // mkdtemp puts the final name into the string itself.
    if (!mkdtemp(name.data())) throw FileError("No folder can be made in " + name);
    return name;
}

} // namespace

ScratchFolder::ScratchFolder() : Path(MakeFolder()) {}

ScratchFolder::~ScratchFolder() {
    std::error_code ignored; // it is only a temporary one
    remove_all(Path, ignored);
}

} // namespace Client
