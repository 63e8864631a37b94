/*
 * Ties the names of behaviours and their fields to the members that hold them, so that a type
 * registry knows them. Each Describe handles one class, and DescribeDormantEngine calls them all
 * in turn. The names are strings of their own and need not follow the C++ namespaces, so renaming
 * a class or member here leaves them as they are.
 */
#include "engine/dormant/custom_mesh_slicer.h"
#include "engine/dormant/floor.h"
#include "engine/dormant/inverse_kinematics.h"
#include "engine/dormant/mesh_combiner.h"
#include "engine/dormant/movement_path.h"
#include "engine/dormant/parabola_movement.h"
#include "engine/dormant/texture_tiling.h"
#include "engine/dormant/timeline_player.h"
#include "engine/scene/behaviour_type.h"

namespace Engine {

void MovementPath::Describe(TypeRegistry& types) {
    // Start() hands out the direction and the index as a walker's first Place, so these two fields
    // are a beginning and do not change while somebody walks.
    BehaviourType<MovementPath>(types, "MovementPath")
        .Field("_pathType", &MovementPath::_pathType)
        .Field("_movementDirection", &MovementPath::_movementDirection)
        .Field("_movingTo", &MovementPath::_movingTo)
        .Field("_pathElements", &MovementPath::_pathElements);
}

void FollowPath::Describe(TypeRegistry& types) {
    // Optional() belongs to the field just before it, here the path. The current _place is left
    // out, being state of the running object.
    BehaviourType<FollowPath>(types, "FollowPath")
        .Field("_type", &FollowPath::_type)
        .Field("_myPath", &FollowPath::_myPath)
        .Optional()
        .Field("_speed", &FollowPath::_speed)
        .Field("_maxDistance", &FollowPath::_maxDistance);
}

void ParabolaMovement2D::Describe(TypeRegistry& types) {
    // Only _movableObject may be missing, since Play then moves the behaviour's own object. Both
    // ends are dereferenced by the Play without arguments, which autoplay calls.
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

void TextureTiling::Describe(TypeRegistry& types) {
    // OnCreate divides the size of the renderer's bounds by this: a surface 10 wide with a texture
    // size of 2 gets 5 repeats, so neither part may be 0.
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

// A behaviour added to this list needs its Describe called here, or this function leaves it
// unknown to the registry.
void DescribeDormantEngine(TypeRegistry& types) {
    MovementPath::Describe(types);
    FollowPath::Describe(types);
    ParabolaMovement2D::Describe(types);
    IKJoint::Describe(types);
    IKManager::Describe(types);
    TextureTiling::Describe(types);
    CustomMeshSlicer::Describe(types);
    MeshCombiner::Describe(types);
    TimelinePlayer::Describe(types);
}

} // namespace Engine
