/*
 * Tells the type registry about the behaviours and settings of the island scenes. Each Describe
 * gives its type a name and ties field names to C++ members, and DescribeScene calls them one
 * after another before it hands the registry on to the functions that describe views, ambience,
 * bubbles, effects and the dormant scene. The compiler checks the member pointers but not the
 * strings, so a mistyped name still builds.
 */
#include "ecs/components/describe_components.h"
#include "engine/scene/behaviour_type.h"
#include "scene/camera/camera_move.h"
#include "scene/camera/camera_tune.h"
#include "scene/camera/camera_zoom.h"
#include "scene/dormant/floor.h"
#include "scene/floor.h"
#include "scene/input/building_click_handler.h"
#include "scene/input/moving_target.h"
#include "scene/logic_level_scene_installer.h"
#include "scene/ocean/drift_field.h"
#include "scene/persistent_level_scene_installer.h"
#include "scene/signs/island_sign.h"
#include "scene/signs/sign_cover.h"

namespace Client {

using namespace Engine;

// With no fields listed, the type is registered by its name alone.
void CameraTarget::Describe(TypeRegistry& types) {
    BehaviourType<CameraTarget>(types, "Client.Scene.Camera.CameraTarget");
}

// Being a member of the class, Describe can also name fields that are private to it, which a free
// function could not.
void CameraBoundsVariant::Describe(TypeRegistry& types) {
    BehaviourType<CameraBoundsVariant>(types, "Client.Scene.Camera.CameraBoundsVariant")
        .Field("_size", &CameraBoundsVariant::_size)
        .Field("_maxZoom", &CameraBoundsVariant::_maxZoom);
}

void CameraBounds::Describe(TypeRegistry& types) {
    BehaviourType<CameraBounds>(types, "Client.Scene.Camera.CameraBounds")
        .Field("_cameraStart", &CameraBounds::_cameraStart);
}

// This record goes through the registry's own Describe with Member, not through BehaviourType with
// Field. The names are spelled differently from the members they stand for: "_dampening" leads to
// Dampening, so renaming the member leaves the registered name as it is.
void CameraMoveSpec::Describe(TypeRegistry& types) {
    types.Describe<CameraMoveSpec>("Client.Scene.Camera.CameraMoveSpec")
        .Member("_scrollSensitivity", &CameraMoveSpec::ScrollSensitivity)
        .Member("_screenDepth", &CameraMoveSpec::ScreenDepth)
        .Member("_dampening", &CameraMoveSpec::Dampening)
        .Member("_multiplierScrollDelta", &CameraMoveSpec::MultiplierScrollDelta);
}

void CameraPlatformParams::Describe(TypeRegistry& types) {
    BehaviourType<CameraPlatformParams>(types, "Client.Scene.Camera.CameraPlatformParams")
        .Field("_defaultDeltaMoveThresholdEditor", &CameraPlatformParams::_defaultDeltaMoveThresholdEditor)
        .Field("_defaultDeltaMoveThresholdAndroid", &CameraPlatformParams::_defaultDeltaMoveThresholdAndroid)
        .Field("_defaultScreenWidthAndroid", &CameraPlatformParams::_defaultScreenWidthAndroid);
}

// "_maxZoom" is also a field name of CameraBoundsVariant; each is bound to the member of its own
// type, so a change to one does not carry over to the other.
void CameraZoomSpec::Describe(TypeRegistry& types) {
    types.Describe<CameraZoomSpec>("Client.Scene.Camera.CameraZoomSpec")
        .Member("_wheelSensitivity", &CameraZoomSpec::WheelSensitivity)
        .Member("_relative", &CameraZoomSpec::Relative)
        .Member("_startZoom", &CameraZoomSpec::StartZoom)
        .Member("_defaultZoom", &CameraZoomSpec::DefaultZoom)
        .Member("_minZoom", &CameraZoomSpec::MinZoom)
        .Member("_maxZoom", &CameraZoomSpec::MaxZoom);
}

void CameraTune::Describe(TypeRegistry& types) {
    BehaviourType<CameraTune>(types, "Client.Scene.Camera.CameraTune")
        .Field("_range", &CameraTune::_range)
        .Field("_slider", &CameraTune::_slider);
}

// The registered name need not follow the C++ namespace: this class lives in Client, yet is known
// under Client.InputSystem.
void SceneInputManager::Describe(TypeRegistry& types) {
    BehaviourType<SceneInputManager>(types, "Client.InputSystem.SceneInputManager");
}

void BuildingClickHandler::Describe(TypeRegistry& types) {
    BehaviourType<BuildingClickHandler>(types, "Client.Scene.Buildings.BuildingClickHandler");
}

void DriftFieldEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<DriftFieldEcsComponent>(types, "Client.Scene.Ocean.DriftFieldEcsComponent")
        .Field("_patches", &DriftFieldEcsComponent::_patches)
        .Field("_seaFloor", &DriftFieldEcsComponent::_seaFloor);
}

// Defining a Describe registers nothing by itself; it takes effect when it is called, so a new
// type of these scenes needs its line here as well.
void DescribeScene(TypeRegistry& types) {
    CameraTarget::Describe(types);
    CameraBounds::Describe(types);
    CameraBoundsVariant::Describe(types);
    CameraMoveSpec::Describe(types);
    CameraPlatformParams::Describe(types);
    CameraZoomSpec::Describe(types);
    CameraTune::Describe(types);
    PersistentLevelSceneInstaller::Describe(types);
    LogicLevelSceneInstaller::Describe(types);
    SceneInputManager::Describe(types);
    BuildingClickHandler::Describe(types);
    MovingTarget::Describe(types);
    DriftFieldEcsComponent::Describe(types);
    IslandSign::Describe(types);
    SignCover::Describe(types);
    DescribeComponents<VDriftField>(types, "Client.Mission.Components.Visual", In::Visual);
    DescribeViews(types);
    DescribeAmbient(types);
    DescribeBubbles(types);
    DescribeSceneEffects(types);
    DescribeDormantScene(types);
}

} // namespace Client
