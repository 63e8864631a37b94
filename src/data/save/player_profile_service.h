#pragma once

#include "base/event.h"
#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "data/save/player_profile_model.h"

#include <array>
#include <filesystem>
#include <functional>

namespace Vantor {

class Container;
class IGameClock;
class IStorageLocation;

// The player's save while the game runs. It gives all saved models their records and collects them again;
// docs/save.md tells how that goes together.
class PlayerProfileService {
public:
    PlayerProfileService(
        const JsonProfileSerializationService& serialization, const IGameClock& clock, IStorageLocation& location)
        : _serialization(serialization), _clock(clock), _location(location) {}

    // Reads the save from the disk. Without one that can be used the profile is a new one, and the answer is false.
    // Throws when there may be a sound one that it cannot get at, or that does not fit this build; nothing is ever
    // written then.
    bool ReadLocalFile();
    bool LoadedFromSave() const { return _loadedFromSave; }
    int LoadedVersion() const { return _loadedVersion; } // the build that saved it, or this one for a new profile

    // The saved models that a container binds: they are taken in, get their records, and leave by themselves as soon as
    // the container begins to end.
    void ResolveModels(Container& container, LifeTime lifeTime);
    void Load(LifeTime lifeTime);

    // Collects the records and begins to write the file. Models whose saving is off, as it is in the beginning, keep
    // their last record unless all are forced.
    void Save(bool forceSaveAll);
    void SetSavingEnabled(LifeTime lifeTime, bool enabled);
    Event<> SaveCompleted;                    // the file is safely on the disk
    bool IsSaved() const { return _isSaved; } // whether the last save that has ended is there

    // Returns when nothing is being written any more, and whether the last save is on the disk. Whoever saves because
    // the program may soon be gone calls this.
    bool Flush();

    // Forgets all progress, but for one record where that is given. The models of the whole run begin anew at once.
    void ResetProgress(std::shared_ptr<IProfileStorageSegment> kept = nullptr);

    // The records themselves, for those who work on them without a model: the first of a class, or that of a location
    // or mission; null when there is none. What they change is written by the next save. A new record is no part of the
    // save until SetRaw puts it there, in the place of all others of its class.
    template <class T> std::shared_ptr<T> GetRaw() const;
    template <class T> std::shared_ptr<T> GetRaw(const DbEntityId& segmentId) const;
    template <class T> std::shared_ptr<T> GetRawOrNew() const;
    template <class T> void SetRaw(std::shared_ptr<T> record);
    void DestroyAll(const std::function<bool(const IStorageSegmentWithId& segment)>& isWanted);

    // For keeping the save in a remote place as well: the document itself, and one to replace it. Models do not hear
    // of a new document before the next Load.
    std::shared_ptr<ProfileStorage> ExportForRemote() const { return _storage; }
    void ReadRemoteFile(std::shared_ptr<ProfileStorage> remote);

    // For those who send the file to the support.
    std::filesystem::path GetRawSaveFilePath();

private:
    using Records = decltype(ProfileStorage::Segments);
    struct Model {
        IPlayerProfileModel* Object;
        CancellationToken Gone;
        bool IsLoaded = false; // until then it has nothing to save
    };
    std::vector<Model>& LivingModels();
    bool TryLoad(IPlayerProfileModel& model, bool withRecords) const;
    void TakeRecord(IPlayerProfileModel& model);

    // The text for the file. A record that cannot be written gives way to the one before it, so that it does not keep
    // the others from the disk.
    std::string Write(const Records& before);

    void Stamp(); // with this build and this moment
    Task<> TellWhenDone(Task<bool> writing);
    template <class T> std::shared_ptr<T> Find(const auto& isWanted) const;

    const JsonProfileSerializationService& _serialization;
    const IGameClock& _clock;
    IStorageLocation& _location;
    std::shared_ptr<ProfileStorage> _storage; // null until it has been read
    bool _loadedFromSave = false;
    int _loadedVersion = 0;
    bool _isSaved = true;
    std::vector<Model> _models; // in the order of their binding
    std::array<bool, 2> _savingEnabled{};
};

template <class T> std::shared_ptr<T> PlayerProfileService::Find(const auto& isWanted) const {
    if (!_storage) return nullptr;
    for (const auto& segment : _storage->Segments)
        if (auto record = std::dynamic_pointer_cast<T>(segment); record && isWanted(*record)) return record;
    return nullptr;
}

template <class T> std::shared_ptr<T> PlayerProfileService::GetRaw() const {
    return Find<T>([](const T&) { return true; });
}

template <class T> std::shared_ptr<T> PlayerProfileService::GetRawOrNew() const {
    auto record = GetRaw<T>();
    return record ? record : std::make_shared<T>();
}

template <class T> std::shared_ptr<T> PlayerProfileService::GetRaw(const DbEntityId& segmentId) const {
    return Find<T>([&](const T& record) { return record.SegmentId == segmentId; });
}

template <class T> void PlayerProfileService::SetRaw(std::shared_ptr<T> record) {
    if (!_storage) return;
    std::erase_if(_storage->Segments, [](const auto& segment) { return dynamic_cast<const T*>(segment.get()); });
    _storage->Segments.push_back(std::move(record));
}

} // namespace Vantor
