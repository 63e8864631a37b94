#pragma once

#include "ecs/scene_binding.h"
#include "scene/views/growing.h"
#include "scene/views/view_contracts.h"
#include "scene/views/visual_components.h"

namespace Client {

// A store that is there only while it is open: the pallet of a building, the raft of a sector.
class StorageViewEcsComponent : public Engine::Behaviour, public IEcsComponent, public IOpenStateView {
public:
    static void Describe(TypeRegistry& types);
    void AddToEntity(Entity& visual) override { visual.Set<VOpenStateView>(Engine::Ref(*this)); }

    void SetOpened(bool isOpened, bool) override { ShowBought(Object(), isOpened); }
};

} // namespace Client
