#pragma once

#include "data/save/profile_storage.h"

#include <typeinfo>

namespace Vantor {

// How long a saved model lives: for the whole run, or with the loaded mission.
enum class LifeTime { Startup, AfterSceneLoaded };

// A saved model without a word about the class of its record.
class IPlayerProfileModel {
public:
    virtual ~IPlayerProfileModel() = default;

    virtual Vantor::LifeTime LifeTime() const = 0;
    virtual const std::type_info& SegmentType() const = 0;
    virtual std::shared_ptr<IProfileStorageSegment> SaveSegment() = 0;
    virtual bool LoadSegment(std::shared_ptr<IProfileStorageSegment> segment) = 0;
};

// The state of a feature that the save keeps, as a record of class T:
//
//     class GameTagsModel : public PlayerProfileModel<TagsStorage, LifeTime::Startup> { … };
//     container.Bind<GameTagsModel>().AsSelf().As<IPlayerProfileModel>();
template <std::derived_from<IProfileStorageSegment> T, LifeTime Life>
class PlayerProfileModel : public IPlayerProfileModel {
public:
    // A record of the present state.
    virtual std::shared_ptr<T> Save() = 0;

    // Takes over a saved state, or answers false to one of another location or mission. When there is none to take, the
    // model is given null and begins anew.
    virtual bool Load(std::shared_ptr<T> saved) = 0;

    Vantor::LifeTime LifeTime() const final { return Life; }
    const std::type_info& SegmentType() const final { return typeid(T); }
    std::shared_ptr<IProfileStorageSegment> SaveSegment() final { return Save(); }
    bool LoadSegment(std::shared_ptr<IProfileStorageSegment> segment) final {
        return Load(std::static_pointer_cast<T>(std::move(segment)));
    }
};

} // namespace Vantor
