#pragma once

#include "engine/assets.h"
#include "engine/drawing/surfaces/material.h"
#include "engine/scene/behaviour.h"
#include "game/quality/quality_service.h"

namespace Client {

// Gives the renderer on its object the material that goes with the quality: when it appears, and at every change.
class MaterialQualityChanger : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);
    void Construct(QualityService& quality);

    void ChangeMaterial(QualityType quality);

private:
    Engine::Asset<Engine::Material> _lowMaterial, _highMaterial;

    Subscription _changed;
};

} // namespace Client
