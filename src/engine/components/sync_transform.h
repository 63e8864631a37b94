#pragma once

#include "engine/scene/scene_object.h"

namespace Engine {

// Takes over where another object is, how it is turned and how large it is, at the end of every frame; for each of them
// it can be said which axes. Unless told otherwise it only takes the position.
class SyncTransform : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override { Sync(); }
    void LateUpdate() override { Sync(); }
    void Sync();

    Ref<Transform> _masterObject;

    bool _position = true;
    bool _syncXPos = true, _syncYPos = true, _syncZPos = true;
    Vec3 _posGlobalOffset; // from the master, on the axes that are taken over

    // On top of that, along the object's own axes. Where an axis is not taken over, every frame adds to it.
    float _rightOffset = 0, _upOffset = 0, _forwardOffset = 0;

    bool _rotation = true;
    bool _syncXRot = false, _syncYRot = false, _syncZRot = false;

    bool _scale = false; // that within the parent
    bool _syncXScale = true, _syncYScale = true, _syncZScale = true;
};

} // namespace Engine
