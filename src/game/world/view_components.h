#pragma once

#include "ecs/components/component.h"
#include "engine/assets.h"
#include "engine/drawing/surfaces/material.h"

namespace Client {

// What the views of the running mission share; in the visual context.
struct VRuntimeViewData : IComponent, IUnique {
    Engine::Asset<Engine::Material> TradeTransportBoxMaterial;
};

} // namespace Client
