/*
 * Loads the player's profile from storage, hands its records to the models and gathers them again
 * for saving. A profile must be there, from ReadLocalFile or ReadRemoteFile, before Load and Save
 * have an effect, and ResolveModels must have registered the models. Only a model whose loading
 * succeeded puts its record into a save; the records of others stay as they were read.
 * ReadRemoteFile and ResetProgress clear that mark, so a model takes part again only after another
 * Load.
 */
#include "data/save/player_profile_service.h"

#include "base/log.h"
#include "base/services/container.h"
#include "base/text/type_name.h"
#include "base/time/clock.h"
#include "base/time/date_time.h"
#include "base/time/game_clock.h"
#include "data/save/migration.h"
#include "data/storage/storage_location.h"
#include "data/updates/version_service.h"

#include <algorithm>

namespace Vantor {

namespace {

const std::string FileName = "Profile";

} // namespace

bool PlayerProfileService::ReadLocalFile() {
    if (VersionService::VersionCode() < 1) throw Error("version.json is faulty, so the save cannot be found");
    std::exception_ptr misfit; // of a sound save, whose place none before it may take
    _loadedFromSave = _location.Read(FileName, [&](std::string_view contents) {
        try {
            auto storage = _serialization.Load(contents);
            if (!storage || storage->Version <= 0) throw FormatError("The save has no version");
            _storage = std::move(storage);
        } catch (const MigrationException&) {
            // Caught here so that the taker returns normally and the location counts the file as
            // read. Other errors, such as that of a missing version, go on to the location.
            misfit = std::current_exception();
        }
    });
    if (misfit) {
        // The file is sound but not in a form this build can take, so writing is turned off before
        // the error leaves.
        _location.SetWriteEnabled(false);
        std::rethrow_exception(misfit);
    }
    if (_loadedFromSave) {
        _loadedVersion = _storage->Version;
        Log::Info("[PlayerProfileService] Local save loaded v{0}", _loadedVersion);
    } else {
        Log::Info("[PlayerProfileService] Reset profile to default");
        _storage = std::make_shared<ProfileStorage>();
        _loadedVersion = VersionService::VersionCode();
    }
    return _loadedFromSave;
}

void PlayerProfileService::ResolveModels(Container& container, LifeTime lifeTime) {
    for (IPlayerProfileModel* model : container.All<IPlayerProfileModel>()) {
        // Models are compared by address, so this method can be called again without registering
        // one twice. LivingModels first drops those that are gone, or a new model at a reused
        // address would be taken for an old one.
        const bool isKnown = std::ranges::count(LivingModels(), model, &Model::Object) > 0;
        if (model->LifeTime() == lifeTime && !isKnown) _models.push_back({model, container.Intact()});
    }
}

std::vector<PlayerProfileService::Model>& PlayerProfileService::LivingModels() {
    // Must run before a model is used through its pointer, because a cancelled token means that
    // the pointer no longer leads to one.
    std::erase_if(_models, [](const Model& model) { return model.Gone.IsCancelled(); });
    return _models;
}

void PlayerProfileService::Load(LifeTime lifeTime) {
    if (!_storage) return Log::Error("[PlayerProfileService] No save created!");
    Log::Info("[PlayerProfileService] Load {0}", Enums::Name(lifeTime));
    for (Model& model : LivingModels()) {
        if (model.Object->LifeTime() != lifeTime) continue;
        // This stays false even if the second try succeeds. Save then passes over the model, and
        // its fresh state does not replace the record that could not be loaded.
        model.IsLoaded = TryLoad(*model.Object, true);
        if (!model.IsLoaded) TryLoad(*model.Object, false); // the record stays in the save for a better build
    }
}

bool PlayerProfileService::TryLoad(IPlayerProfileModel& model, bool withRecords) const {
    try {
        bool isTaken = false;
        const auto segments = _storage->Segments; // the model may change them
        for (const auto& segment : segments) {
            const IProfileStorageSegment& record = *segment;
            // The class must match exactly, which is what makes the static cast in LoadSegment
            // valid. Several records of one class are each offered, also after one has been taken.
            if (withRecords && typeid(record) == model.SegmentType()) isTaken |= model.LoadSegment(segment);
        }
        // Reached with null when no record matches, when the model has refused those that do, or
        // when withRecords is false.
        if (!isTaken) model.LoadSegment(nullptr);
        return true;
    } catch (...) {
        Log::Exception("[PlayerProfileService] Loading " + TypeName(typeid(model)));
        return false;
    }
}

void PlayerProfileService::Save(bool forceSaveAll) {
    if (!_storage) return;
    const auto [startup, afterSceneLoaded] = _savingEnabled;
    if (forceSaveAll)
        Log::Info("[PlayerProfileService] Save: forceSaveAll=true");
    else
        Log::Info("[PlayerProfileService] Save: Startup={0} AfterSceneLoaded={1}", startup, afterSceneLoaded);

    Stamp();
    // Copies the pointers before models put in new records, so that Write has something to fall
    // back on.
    const Records before = _storage->Segments;
    for (const Model& model : LivingModels()) {
        // The life time is the index: Startup is 0 and AfterSceneLoaded is 1.
        const bool isWanted = forceSaveAll || _savingEnabled[static_cast<std::size_t>(model.Object->LifeTime())];
        if (isWanted && model.IsLoaded) TakeRecord(*model.Object);
    }
    TellWhenDone(_location.Write(FileName, Write(before))).Forget();
}

void PlayerProfileService::Stamp() {
    _storage->Version = VersionService::VersionCode();
    _storage->Time = _clock.GetDateTimeUTC().Ticks();
    _storage->MobileTime = Clock::Utc().Ticks();
    // This never goes down. With 500 stored and a clock set back to 300, it remains 500.
    _storage->MaxTime = std::max(_storage->MaxTime, _storage->MobileTime);
}

void PlayerProfileService::TakeRecord(IPlayerProfileModel& model) {
    std::shared_ptr<IProfileStorageSegment> record;
    try {
        record = model.SaveSegment();
    } catch (...) {
        Log::Exception("[PlayerProfileService] Saving " + TypeName(typeid(model)));
    }
    if (record) _storage->Put(std::move(record)); // or the last one stays
}

// Tries the whole profile first. If that throws, each record is written alone to find the faulty
// ones, which get their earlier version back or are dropped. A failure of the second full attempt
// goes to the caller.
std::string PlayerProfileService::Write(const Records& before) {
    try {
        return _serialization.Save(*_storage);
    } catch (...) {
        Log::Exception("[PlayerProfileService] Saving");
    }
    Records& records = _storage->Segments;
    for (std::size_t i = 0; i < records.size(); ++i) {
        try {
            _serialization.Save({.Segments = {records[i]}});
        } catch (...) {
            // Old and new records are matched by position alone. With two records before and three
            // now, a faulty one at index 1 gets its old version back, while one at index 2 has
            // none and becomes null.
            records[i] = i < before.size() ? before[i] : nullptr;
        }
    }
    std::erase(records, nullptr);
    return _serialization.Save(*_storage);
}

// The task is taken by value, so it lives in the coroutine's frame until the writing ends.
Task<> PlayerProfileService::TellWhenDone(Task<bool> writing) {
    _isSaved = co_await writing;
    if (_isSaved) SaveCompleted.Raise();
}

void PlayerProfileService::SetSavingEnabled(LifeTime lifeTime, bool enabled) {
    _savingEnabled[static_cast<std::size_t>(lifeTime)] = enabled;
}

bool PlayerProfileService::Flush() { return _location.Flush(); }

void PlayerProfileService::ResetProgress(std::shared_ptr<IProfileStorageSegment> kept) {
    if (!_storage) return Log::Error("[PlayerProfileService] No save created!");
    _storage->Segments.clear();
    if (kept) _storage->Put(std::move(kept));
    _loadedFromSave = false;
    _loadedVersion = VersionService::VersionCode();
    // Only the flag is touched and no model is called, so those that are gone need not be dropped
    // first.
    for (Model& model : _models) model.IsLoaded = false; // or the next save would bring the old state back
    Stamp(); // a new profile has no version yet, and the next start takes no save without one
    _location.Write(FileName, _serialization.Save(*_storage)).Forget();
    // Models of the other life time stay unloaded, and so out of saves, until Load is called for
    // them.
    Load(LifeTime::Startup);
}

// Changes only the profile in memory and writes nothing. A loaded model whose record is removed
// puts a new one in at the next Save that includes it.
void PlayerProfileService::DestroyAll(const std::function<bool(const IStorageSegmentWithId& segment)>& isWanted) {
    if (!_storage) return;
    std::erase_if(_storage->Segments, [&](const auto& segment) {
        const auto* withId = dynamic_cast<const IStorageSegmentWithId*>(segment.get());
        return withId && isWanted(*withId);
    });
}

void PlayerProfileService::ReadRemoteFile(std::shared_ptr<ProfileStorage> remote) {
    if (!remote || remote->Version <= 0) return;
    try {
        // Comes before the members change, so an exception here leaves the present profile and its
        // models as they were.
        _location.Write(FileName, _serialization.Save(*remote)).Forget();
    } catch (...) {
        return Log::Exception("[PlayerProfileService] Error loading save from remote storage");
    }
    _storage = std::move(remote);
    _loadedFromSave = true;
    _loadedVersion = _storage->Version;
    for (Model& model : _models) model.IsLoaded = false; // what they hold is of the other save
    Log::Info("[PlayerProfileService] Remote save loaded v{0}", _loadedVersion);
}

std::filesystem::path PlayerProfileService::GetRawSaveFilePath() {
    // Asks for pending writes to finish first, but the path is returned whatever Flush answers.
    Flush();
    return _location.GetFileNameForRead(FileName);
}

} // namespace Vantor
