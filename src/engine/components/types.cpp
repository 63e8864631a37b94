#include "engine/components/types.h"

#include "engine/components/custom_mesh_slicer.h"
#include "engine/components/face_to_camera.h"
#include "engine/components/inverse_kinematics.h"
#include "engine/components/mesh_combiner.h"
#include "engine/components/movement_path.h"
#include "engine/components/object_life.h"
#include "engine/components/parabola_movement.h"
#include "engine/components/sync_transform.h"
#include "engine/components/texture_tiling.h"
#include "engine/scene/behaviour_type.h"

namespace Engine {

void MovementPath::Describe(TypeRegistry& types) {
    BehaviourType<MovementPath>(types, "MovementPath")
        .Field("_pathType", &MovementPath::_pathType)
        .Field("_movementDirection", &MovementPath::_movementDirection)
        .Field("_movingTo", &MovementPath::_movingTo)
        .Field("_pathElements", &MovementPath::_pathElements);
}

void FollowPath::Describe(TypeRegistry& types) {
    BehaviourType<FollowPath>(types, "FollowPath")
        .Field("_type", &FollowPath::_type)
        .Field("_myPath", &FollowPath::_myPath)
        .Optional()
        .Field("_speed", &FollowPath::_speed)
        .Field("_maxDistance", &FollowPath::_maxDistance);
}

void ParabolaMovement2D::Describe(TypeRegistry& types) {
    BehaviourType<ParabolaMovement2D>(types, "Vantor.Engine.Scene.ParabolaMovement2D")
        .Field("_start", &ParabolaMovement2D::_start)
        .Field("_end", &ParabolaMovement2D::_end)
        .Field("_height", &ParabolaMovement2D::_height)
        .Field("_movableObject", &ParabolaMovement2D::_movableObject)
        .Optional()
        .Field("_duration", &ParabolaMovement2D::_duration)
        .Field("_autoplay", &ParabolaMovement2D::_autoplay)
        .Field("_ease", &ParabolaMovement2D::_ease);
}

void SyncTransform::Describe(TypeRegistry& types) {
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

void IKJoint::Describe(TypeRegistry& types) {
    BehaviourType<IKJoint>(types, "Vantor.Engine.Scene.IK.IKJoint").Field("_child", &IKJoint::_child).Optional();
}

void IKManager::Describe(TypeRegistry& types) {
    BehaviourType<IKManager>(types, "Vantor.Engine.Scene.IK.IKManager")
        .Field("_start", &IKManager::_start)
        .Field("_end", &IKManager::_end)
        .Field("_target", &IKManager::_target)
        .Field("_targetOffset", &IKManager::_targetOffset)
        .Field("_threshold", &IKManager::_threshold)
        .Field("_rate", &IKManager::_rate)
        .Field("_steps", &IKManager::_steps);
}

void FaceToCamera::Describe(TypeRegistry& types) {
    BehaviourType<FaceToCamera>(types, "Vantor.Engine.Scene.FaceToCamera")
        .Field("_camera", &FaceToCamera::_camera)
        .Optional();
}

void TextureTiling::Describe(TypeRegistry& types) {
    BehaviourType<TextureTiling>(types, "Vantor.Engine.Scene.TextureTiling")
        .Field("_textureSize", &TextureTiling::_textureSize);
}

void CustomMeshSlicer::Describe(TypeRegistry& types) {
    BehaviourType<CustomMeshSlicer, Renderer>(types, "Vantor.Engine.Scene.CustomMeshSlicer")
        .Field("_meshAsset", &CustomMeshSlicer::_meshAsset)
        .Field("_xSlices", &CustomMeshSlicer::_xSlices)
        .Field("_ySlices", &CustomMeshSlicer::_ySlices)
        .Field("_zSlices", &CustomMeshSlicer::_zSlices)
        .Field("_xWidth", &CustomMeshSlicer::_xWidth)
        .Field("_yWidth", &CustomMeshSlicer::_yWidth)
        .Field("_zWidth", &CustomMeshSlicer::_zWidth);
}

void MeshCombiner::Describe(TypeRegistry& types) {
    BehaviourType<MeshCombiner, Renderer>(types, "MeshCombiner").Field("_sources", &MeshCombiner::_sources);
}

void DontDestroyObject::Describe(TypeRegistry& types) {
    BehaviourType<DontDestroyObject>(types, "Vantor.Engine.Scene.DontDestroyObject");
}

void DestroyOnAwake::Describe(TypeRegistry& types) {
    BehaviourType<DestroyOnAwake>(types, "Vantor.Engine.Scene.DestroyOnAwake");
}

void DescribeComponents(TypeRegistry& types) {
    MovementPath::Describe(types);
    FollowPath::Describe(types);
    ParabolaMovement2D::Describe(types);
    SyncTransform::Describe(types);
    IKJoint::Describe(types);
    IKManager::Describe(types);
    FaceToCamera::Describe(types);
    TextureTiling::Describe(types);
    CustomMeshSlicer::Describe(types);
    MeshCombiner::Describe(types);
    DontDestroyObject::Describe(types);
    DestroyOnAwake::Describe(types);
}

} // namespace Engine
