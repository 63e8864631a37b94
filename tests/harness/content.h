#pragma once

#include "base/files/resource.h"
#include "engine/assets.h"
#include "harness/test_folder.h"

#include <fstream>

// Content of a test's own, in the place of the game's while this lives.
class TestContent {
public:
    TestContent() { Vantor::ContentFolder() = _folder.Path; }
    ~TestContent() {
        Vantor::ContentFolder() = _gameContent;
        Engine::Assets::Refresh();
    }

    void Add(const std::string& file, const std::string& text) {
        create_directories((_folder / file).parent_path());
        std::ofstream(_folder / file) << text;
        Engine::Assets::Refresh();
    }

private:
    const std::filesystem::path _gameContent = Vantor::ContentFolder();
    TestFolder _folder;
};
