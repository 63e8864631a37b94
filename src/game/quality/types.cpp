/*
 * Registers MaterialQualityChanger with its low and high material.
 */
#include "game/quality/types.h"

#include "engine/scene/behaviour_type.h"
#include "game/quality/material_quality_changer.h"

namespace Client {

void MaterialQualityChanger::Describe(TypeRegistry& types) {
    // Inject names Construct as the method that takes the services, because a behaviour's fields
    // come from data and not from constructor arguments.
    Engine::BehaviourType<MaterialQualityChanger>(types, "Client.Core.QualitySettings.MaterialQualityChanger")
        .Field("_lowMaterial", &MaterialQualityChanger::_lowMaterial)
        .Field("_highMaterial", &MaterialQualityChanger::_highMaterial)
        .Inject(&MaterialQualityChanger::Construct);
}

void DescribeQuality(TypeRegistry& types) { MaterialQualityChanger::Describe(types); }

} // namespace Client
