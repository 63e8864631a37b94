#pragma once

#include "base/services/container.h"
#include "base/time/clock.h"
#include "base/time/date_time.h"
#include "base/time/game_clock.h"
#include "data/floor.h"
#include "data/save/player_profile_service.h"
#include "data/storage/file_storage_location.h"
#include "harness/surroundings/build_version.h"
#include "harness/surroundings/manual_frames.h"

#include <optional>

class FixedClock : public Vantor::IGameClock {
    Vantor::DateTime GetDateTimeUTC() const override { return Vantor::DateTime(7); }
};

// A player's save, as plain text on the disk, and the services around it. Saved models are bound in `Models`.
struct SavedProfile {
    SavedProfile() {
        Vantor::DescribeData(Types);
        Vantor::DescribeSave(Types);
        Restart();
    }

    // A new run of the program, with nothing bound.
    void Restart() {
        Service.emplace(Serialization, GameClock, Location);
        Models = Vantor::Container::Create();
    }

    // Reads the save and loads all models; tells whether there was one.
    bool Read() {
        const bool isRead = Service->ReadLocalFile();
        for (const auto lifeTime : Vantor::Enums::Values<Vantor::LifeTime>()) {
            Service->ResolveModels(*Models, lifeTime);
            Service->Load(lifeTime);
        }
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

    std::filesystem::path File() const { return Location.GetFileNameForRead("Profile"); }
    std::string Text() const { return Vantor::Files::ReadText(File()).value_or("missing"); }

    ManualFrames Frames;
    BuildVersion Build{12};
    TestFolder Folder;
    FixedClock GameClock;
    Vantor::TypeRegistry Types;
    Vantor::JsonProfileSerializationService Serialization{Types};
    Vantor::FileStorageLocation Location{
        Vantor::IFileStorageOptions{Folder.Path, "save", std::make_shared<Vantor::PlainFileStorage>()}};
    std::optional<Vantor::PlayerProfileService> Service;
    Vantor::Container::Owner Models;
};
