#pragma once

#include "ecs/contexts/visual_context.h"
#include "engine/assets.h"
#include "engine/drawing/surfaces/material.h"

namespace Client {

struct VRuntimeViewData : IComponent, IUnique {
    Engine::Asset<Engine::Material> TradeTransportBoxMaterial;
};

// What the views of a mission tell each other.
class RuntimeViewData {
public:
    explicit RuntimeViewData(VisualContext& visuals) : _visuals(visuals) { _visuals.SetFlag<VRuntimeViewData>(true); }

    // That of the box on the gantry: it keeps its colour on the ship. None before the first box.
    Engine::Asset<Engine::Material> BoxMaterial() const {
        const VRuntimeViewData* data = _visuals.Get<VRuntimeViewData>();
        return data ? data->TradeTransportBoxMaterial : Engine::Asset<Engine::Material>();
    }
    void SetBoxMaterial(Engine::Asset<Engine::Material> material) {
        if (_visuals.Has<VRuntimeViewData>())
            _visuals.Change<VRuntimeViewData>()->TradeTransportBoxMaterial = std::move(material);
    }

private:
    VisualContext& _visuals;
};

} // namespace Client
