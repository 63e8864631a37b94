/*
 * Swaps the content folder for one that holds just cipher.json and a version.json with the wanted
 * code, and puts the old one back at the end.
 */
#pragma once

#include "base/files/files.h"
#include "base/files/resource.h"
#include "base/text/text.h"
#include "data/updates/version_service.h"
#include "harness/surroundings/test_folder.h"

// Makes the program the build of that version while this lives.
class BuildVersion {
public:
    explicit BuildVersion(int code) {
        copy_file(_before / "cipher.json", _content / "cipher.json");
        Vantor::ContentFolder() = _content.Path;
        Set(code);
    }
    ~BuildVersion() {
        // The folder goes back first, so that Initialize runs on the earlier content.
        Vantor::ContentFolder() = _before;
        Vantor::VersionService::Initialize(true);
    }

    void Set(int code) {
        Vantor::Files::Write(_content / "version.json",
            Vantor::Text::Format(R"({{ "versionString": "1.4.{0}", "versionCode": {0} }})", code));
        Vantor::VersionService::Initialize(true);
    }

private:
    const TestFolder _content;
    // Taken before the constructor's body switches the folder.
    const std::filesystem::path _before = Vantor::ContentFolder();
};
