/*
 * Makes four small behaviours known to a TypeRegistry, each under a written name, and ties the
 * names of their fields to the members. DescribeComponents is the way in and calls the Describe of
 * each class in turn. Each of these starts a BehaviourType for its class; where there are fields,
 * they are chained onto it as pairs of a text and a pointer to the member.
 */
#include "engine/components/face_to_camera.h"
#include "engine/components/object_life.h"
#include "engine/components/sync_transform.h"
#include "engine/floor.h"
#include "engine/scene/behaviour_type.h"

namespace Engine {

void SyncTransform::Describe(TypeRegistry& types) {
    // The names here are plain texts that do not follow the C++ ones: renaming or moving the class
    // or a member leaves them as they are, and a new member has to be added to the chain by hand.
    BehaviourType<SyncTransform>(types, "Vantor.Engine.Scene.SyncTransform")
        .Field("_masterObject", &SyncTransform::_masterObject)
        .Optional()
        .Field("_posGlobalOffset", &SyncTransform::_posGlobalOffset)
        .Field("_rightOffset", &SyncTransform::_rightOffset)
        .Field("_upOffset", &SyncTransform::_upOffset)
        .Field("_forwardOffset", &SyncTransform::_forwardOffset)
        .Field("_position", &SyncTransform::_position)
        .Field("_syncXPos", &SyncTransform::_syncXPos)
        .Field("_syncYPos", &SyncTransform::_syncYPos)
        .Field("_syncZPos", &SyncTransform::_syncZPos)
        .Field("_rotation", &SyncTransform::_rotation)
        .Field("_syncXRot", &SyncTransform::_syncXRot)
        .Field("_syncYRot", &SyncTransform::_syncYRot)
        .Field("_syncZRot", &SyncTransform::_syncZRot)
        .Field("_scale", &SyncTransform::_scale)
        .Field("_syncXScale", &SyncTransform::_syncXScale)
        .Field("_syncYScale", &SyncTransform::_syncYScale)
        .Field("_syncZScale", &SyncTransform::_syncZScale);
}

void FaceToCamera::Describe(TypeRegistry& types) {
    BehaviourType<FaceToCamera>(types, "Vantor.Engine.Scene.FaceToCamera")
        .Field("_camera", &FaceToCamera::_camera)
        .Optional();
}

void DontDestroyObject::Describe(TypeRegistry& types) {
    BehaviourType<DontDestroyObject>(types, "Vantor.Engine.Scene.DontDestroyObject");
}

void DestroyOnAwake::Describe(TypeRegistry& types) {
    BehaviourType<DestroyOnAwake>(types, "Vantor.Engine.Scene.DestroyOnAwake");
}

void DescribeComponents(TypeRegistry& types) {
    SyncTransform::Describe(types);
    FaceToCamera::Describe(types);
    DontDestroyObject::Describe(types);
    DestroyOnAwake::Describe(types);
}

} // namespace Engine
