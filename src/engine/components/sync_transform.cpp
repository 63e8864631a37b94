/*
 * Takes over chosen axes of a master's scale, angles and position whenever Sync is called, and
 * keeps its own values on the others.
 */
#include "engine/components/sync_transform.h"

namespace Engine {

static Vec3 Choose(Vec3 own, Vec3 masters, bool x, bool y, bool z) {
    return {x ? masters.x : own.x, y ? masters.y : own.y, z ? masters.z : own.z};
}

void SyncTransform::Sync() {
    if (!_masterObject) return;
    const Transform& master = *_masterObject;
    Transform& own = Tm();
    if (_scale) own.SetLocalScale(Choose(own.LocalScale(), master.LocalScale(), _syncXScale, _syncYScale, _syncZScale));
    if (_rotation && (_syncXRot || _syncYRot || _syncZRot))
        own.SetAngles(Choose(own.Angles(), master.Angles(), _syncXRot, _syncYRot, _syncZRot));
    // Comes after the rotation, because the right, up and forward offsets turn with the object's
    // new one. The global offset does not turn, and counts only on synced axes.
    if (_position) {
        const Vec3 place =
            Choose(own.Position(), master.Position() + _posGlobalOffset, _syncXPos, _syncYPos, _syncZPos);
        own.SetPosition(place + own.Rotation() * Vec3(_rightOffset, _upOffset, _forwardOffset));
    }
}

} // namespace Engine
