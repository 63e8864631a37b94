/*
 * Describes the dormant behaviour and its two material fields to the TypeRegistry.
 */
#include "engine/scene/behaviour_type.h"
#include "game/dormant/floor.h"
#include "game/dormant/material_quality_changer.h"

using namespace Engine;

namespace Client {

// As a member it can take the addresses of the private fields. The subscription is left out, since
// Construct makes it.
void MaterialQualityChanger::Describe(TypeRegistry& types) {
    BehaviourType<MaterialQualityChanger>(types, "Client.Core.QualitySettings.MaterialQualityChanger")
        .Field("_lowMaterial", &MaterialQualityChanger::_lowMaterial)
        .Field("_highMaterial", &MaterialQualityChanger::_highMaterial);
}

void DescribeDormantGame(TypeRegistry& types) { MaterialQualityChanger::Describe(types); }

} // namespace Client
