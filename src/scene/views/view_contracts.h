#pragma once

#include "core/values/db_entity_id.h"
#include "engine/scene/template.h"

#include <map>
#include <vector>

// What views of several classes can be told.
namespace Client {

struct ProductionResourceDefinition;

// A building or a storage, which is closed until the player buys it.
class IOpenStateView {
public:
    virtual ~IOpenStateView() = default;

    // It is first opened in the frame of the purchase, and never when it comes from the save.
    virtual void SetOpened(bool isOpened, bool firstOpened) = 0;
};

// A vehicle, a skiff or a trap: the same for what belongs to a building.
class IStateOpenedView {
public:
    virtual ~IStateOpenedView() = default;
    virtual void SetOpened(bool isOpened) = 0;
};

// The templates of units, by the id of their good.
using UnitTemplates = std::map<DbEntityId, Engine::Asset<Engine::Template>>;

// Shows the goods in a storage or on a vehicle.
class IStoredResVisualState {
public:
    virtual ~IStoredResVisualState() = default;

    // Once, before the first update. The units of a vehicle close their ranks when one is taken.
    virtual void Initialize(const UnitTemplates& resPrefabs, bool sortAfterRemove) = 0;
    virtual void UpdateView(const std::vector<const ProductionResourceDefinition*>& resources, int capacity) = 0;
};

} // namespace Client
