#pragma once

#include "ecs/scene_binding.h"
#include "scene/views/view_contracts.h"

namespace Client {

class UnitHandover;

// The goods on a pallet, a raft, a boat: each unit is an object from the pool, and stands on an anchor. They take the
// first anchors that are free and leave the last ones, so the lower layers of a stack come first in the list.
class StoredResEcsComponent : public Engine::Behaviour, public IEcsComponent, public IStoredResVisualState {
public:
    static void Describe(TypeRegistry& types);
    void Construct(UnitHandover& handover) { _handover = &handover; }
    void AddToEntity(Entity& visual) override;

    const std::vector<Engine::Ref<Engine::Transform>>& ResRefs() const { return _resRefs; }
    bool IsHeap() const { return _isHeap; }

    // The first update shows what is there; from then on units hop in and out. Those beyond the anchors are not
    // shown; if the store's capacity has promised them a place, that is an error, and the view stays as it is. In a
    // heap they lie below the others, and whoever takes one takes it from the top.
    void Initialize(const UnitTemplates& resPrefabs, bool sortAfterRemove) override;
    void UpdateView(const std::vector<const ProductionResourceDefinition*>& resources, int capacity) override;

    // For cranes, which take a unit before the logic does. The last one that is in sight; none when it is empty.
    Engine::Ref<Engine::Transform> TopAnchor() const;
    // Hides that unit, which is then the first to go. Whoever gains it gets it from that place, after those seconds. If
    // nobody has, it is here again.
    void LiftTopUnit(Vec3 letGoAt, float seconds);

private:
    struct Place {
        const ProductionResourceDefinition* Good = nullptr; // null while it is free
        Engine::Ref<Engine::SceneObject> Unit;
    };

    void Add(const ProductionResourceDefinition* good);
    void Remove(const ProductionResourceDefinition* good);
    void CloseRanks();
    bool IsLifted(int index) const { return !_resRefs[index]->Object().IsActiveSelf(); }

    std::vector<Engine::Ref<Engine::Transform>> _resRefs;
    bool _isHeap = false;
    bool _sortAfterRemove = false; // for a stack of mixed goods, in which gaps would leave units in the air

    UnitHandover* _handover = nullptr;
    const UnitTemplates* _resPrefabs = nullptr;
    std::vector<Place> _places;                                    // one for each anchor
    std::vector<const ProductionResourceDefinition*> _come, _gone; // of the update that is running
    std::ptrdiff_t _buried = 0;
    bool _isFirstUpdate = true;
};

} // namespace Client
