#include "scene/views/vehicles/belt_crate_view.h"

#include "framework/assets/object_pool.h"
#include "scene/views/growing.h"

namespace Client {

using namespace Engine;

void BeltCrateViewEcsComponent::AddToEntity(Entity& visual) { visual.Set<VBeltCrateView>(*this); }

// A double does the shrinking, since the crate itself may be at the start again in the next frame.
void BeltCrateViewEcsComponent::SetInUse(bool isInUse) {
    if (isInUse == _crate->IsActiveSelf()) return;
    Transform& crate = _crate->Tm();
    Tweens::KillTarget(crate);
    if (isInUse)
        GrowIn(crate, 0.2f);
    else
        ShrinkAway(
            *ObjectPool::Spawn(*_crate, nullptr, crate.Position(), crate.Rotation(), Keep::World), crate.Position());
    _crate->SetActive(isInUse);
}

} // namespace Client
