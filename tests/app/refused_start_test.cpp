#include "base/files/files.h"
#include "base/files/resource.h"
#include "data/storage/file_storage_options.h"
#include "data/updates/version_service.h"
#include "harness/real_game.h"

#include <gmock/gmock.h>

#include <map>

using namespace Vantor;
using testing::HasSubstr;

namespace {

// Starts of the real game that must end with a message, and with the player's save as it was.
class RefusedStart : public testing::Test {
protected:
    RefusedStart() {
        _game.Start();
        _data.emplace(_game.Get<const DataFolder>());
    }

    std::map<std::filesystem::path, std::string> Saves() const {
        std::map<std::filesystem::path, std::string> saves;
        for (const auto& file : Files::List(*_data / "Data", "*")) saves[file] = *Files::ReadText(file);
        return saves;
    }

    void ExpectRefusal(const std::string& message) {
        const auto before = Saves();
        EXPECT_THAT([&] { _game.Start(); }, testing::ThrowsMessage<std::exception>(HasSubstr(message)));
        _game.Quit();
        _game.TakeErrors();
        EXPECT_EQ(Saves(), before);
    }

    RealGame _game;
    std::optional<DataFolder> _data;
};

TEST_F(RefusedStart, WithASaveThatCannotBeOpened) {
    _game.Quit();
    const auto save = Files::List(*_data / "Data", "*.save").at(0);
    rename(save, *_data / "Data/kept");
    create_symlink(save.filename(), save); // nobody can open this, whatever their rights
    ExpectRefusal(save.filename());
    EXPECT_TRUE(is_symlink(save));
}

TEST_F(RefusedStart, WithASaveThatOnlyANewerBuildUnderstands) {
    _game.Quit();
    const auto save = Files::List(*_data / "Data", "*.save").at(0);
    ReleaseStorageOptions(*_data).Storage->Write(save, R"({"version":1,"segments":[],"ClassVersion":99})");
    ExpectRefusal("Please update your installation with a newer version.");
}

TEST_F(RefusedStart, WithAFaultyCipher) {
    _game.Quit();
    _game.AddContent("cipher.json", R"({"pasword": "driftwood", "saltKey": "sea salt", "viKey": "first-wave-at-sea"})");
    ExpectRefusal("cipher.json");
}

TEST_F(RefusedStart, WithAFaultyVersion) {
    _game.Quit();
    const std::string sound = Resource::Text("version");
    _game.AddContent("version.json", R"({"versionString": "0.1", "versionKode": 1})");
    VersionService::Initialize(true);
    ExpectRefusal("version.json");
    _game.AddContent("version.json", sound);
    VersionService::Initialize(true);
}

} // namespace
