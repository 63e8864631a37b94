#pragma once

#include "base/files/resource.h"
#include "engine/assets.h"
#include "harness/surroundings/test_folder.h"

#include <fstream>

// Content of a test's own, in the place of the game's while this lives.
class TestContent {
public:
    TestContent() { Vantor::ContentFolder() = _folder.Path; }
    ~TestContent() {
        Vantor::ContentFolder() = _gameContent;
        Engine::Assets::Refresh();
    }

    // Takes the place of a file of that name.
    void Add(const std::string& file, const std::string& text) {
        create_directories((_folder / file).parent_path());
        remove(_folder / file); // it may be a link to one of the game's
        std::ofstream(_folder / file) << text;
        Engine::Assets::Refresh();
    }

    // One of the game's own folders, such as "shaders"; without a name all of them.
    void Borrow(const std::string& folder = "") {
        namespace fs = std::filesystem;
        create_directories(_folder / folder);
        const auto throughLinks = fs::directory_options::follow_directory_symlink;
        for (const auto& item : fs::recursive_directory_iterator(_gameContent / folder, throughLinks)) {
            const fs::path own = _folder.Path / item.path().lexically_relative(_gameContent);
            if (item.is_directory())
                create_directory(own);
            else
                create_symlink(item, own);
        }
        Engine::Assets::Refresh();
    }

private:
    const std::filesystem::path _gameContent = Vantor::ContentFolder();
    TestFolder _folder;
};
