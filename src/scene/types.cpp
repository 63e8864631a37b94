#include "scene/types.h"

#include "engine/scene/behaviour_type.h"
#include "scene/camera/camera_move.h"
#include "scene/camera/camera_size.h"
#include "scene/camera/camera_zoom.h"
#include "scene/persistent_level_scene_installer.h"
#include "scene/porter.h"

namespace Client {

using namespace Engine;

void CameraTarget::Describe(TypeRegistry& types) {
    BehaviourType<CameraTarget>(types, "Client.Scene.Camera.CameraTarget");
}

void CameraBoundsVariant::Describe(TypeRegistry& types) {
    BehaviourType<CameraBoundsVariant>(types, "Client.Scene.Camera.CameraBoundsVariant")
        .Field("_size", &CameraBoundsVariant::_size);
}

void CameraBounds::Describe(TypeRegistry& types) {
    BehaviourType<CameraBounds>(types, "Client.Scene.Camera.CameraBounds")
        .Field("_cameraStart", &CameraBounds::_cameraStart);
}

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

void CameraZoomSpec::Describe(TypeRegistry& types) {
    types.Describe<CameraZoomSpec>("Client.Scene.Camera.CameraZoomSpec")
        .Member("_wheelSensitivity", &CameraZoomSpec::WheelSensitivity)
        .Member("_relative", &CameraZoomSpec::Relative)
        .Member("_startZoom", &CameraZoomSpec::StartZoom)
        .Member("_defaultZoom", &CameraZoomSpec::DefaultZoom)
        .Member("_minZoom", &CameraZoomSpec::MinZoom)
        .Member("_maxZoom", &CameraZoomSpec::MaxZoom);
}

void CameraSize::Describe(TypeRegistry& types) {
    BehaviourType<CameraSize>(types, "Client.Scene.Camera.CameraSize").Field("_cameraWidth", &CameraSize::CameraWidth);
}

void LinkedCameraSize::Describe(TypeRegistry& types) {
    BehaviourType<LinkedCameraSize>(types, "Client.Scene.Camera.LinkedCameraSize")
        .Field("_masterCamera", &LinkedCameraSize::_masterCamera);
}

void DescribeScene(TypeRegistry& types) {
    CameraTarget::Describe(types);
    CameraBounds::Describe(types);
    CameraBoundsVariant::Describe(types);
    CameraMoveSpec::Describe(types);
    CameraPlatformParams::Describe(types);
    CameraZoomSpec::Describe(types);
    CameraSize::Describe(types);
    LinkedCameraSize::Describe(types);
    PersistentLevelSceneInstaller::Describe(types);
    Porter::Describe(types);
}

} // namespace Client
