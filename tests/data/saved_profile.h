#pragma once

#include "base/clock.h"
#include "base/container.h"
#include "base/date_time.h"
#include "base/game_clock.h"
#include "data/file_storage_location.h"
#include "data/player_profile_service.h"
#include "data/types.h"
#include "harness/build_version.h"
#include "harness/manual_time.h"

#include <optional>

// A player's save on the disk, as plain text. The program that uses it can be started again.
class SavedProfile {
public:
    SavedProfile() {
        Vantor::DescribeData(Types);
        Vantor::DescribeSave(Types);
        Restart();
    }

    void Restart() {
        Service.emplace(_serialization, _clock, Location);
        Models = Vantor::Container::Create();
    }

    // Starts again and reads the save. Models can be bound before and take part.
    bool Read() {
        for (const auto lifeTime : Vantor::Enums::Values<Vantor::LifeTime>()) Service->ResolveModels(*Models, lifeTime);
        const bool isRead = Service->ReadLocalFile();
        for (const auto lifeTime : Vantor::Enums::Values<Vantor::LifeTime>()) Service->Load(lifeTime);
        return isRead;
    }

    // Returns when the file is on the disk and everybody has been told.
    void Save(bool forceSaveAll = true) {
        Service->Save(forceSaveAll);
        Finish();
    }
    void Finish() {
        Service->Flush();
        Frames.Run();
    }

    std::filesystem::path File() const { return _folder / "Profile-012.save"; }
    std::string Text() const { return Vantor::Files::ReadText(File()).value_or("missing"); }

    ManualFrames Frames;
    BuildVersion Build{12};
    Vantor::TypeRegistry Types;

private:
    class GameClock : public Vantor::IGameClock {
        Vantor::DateTime GetDateTimeUTC() const override { return Vantor::DateTime(7); }
    };
    const TestFolder _folder;
    const GameClock _clock;
    const Vantor::JsonProfileSerializationService _serialization{Types};

public:
    Vantor::FileStorageLocation Location{
        Vantor::IFileStorageOptions{_folder.Path, "save", std::make_shared<Vantor::PlainFileStorage>()}};
    std::optional<Vantor::PlayerProfileService> Service;
    Vantor::Container::Owner Models;
};
