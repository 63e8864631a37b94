/*
 * Registers the views of production with the type registry, each under a full name and with the
 * fields that are bound by name. DescribeProductionViews is the way in: it describes the shared
 * text preset itself and then calls the Describe of each view. The name strings are separate from
 * the C++ names, so renaming a member in code leaves its registered name as it was.
 */
#include "engine/scene/behaviour_type.h"
#include "scene/effects/scene_fx_controller.h"
#include "scene/floor.h"
#include "scene/views/production/bonus_multiplier_slot.h"
#include "scene/views/production/income_vfx.h"
#include "scene/views/production/phases/color_view.h"
#include "scene/views/production/progress_view.h"

namespace Client {

using namespace Engine;

// Optional belongs to the field just before it. The progress bar has none, and the view uses it
// without a check, while the four others are tested for null before use.
void ProgressViewEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<ProgressViewEcsComponent>(types, "Client.Scene.Buildings.ProgressViewEcsComponent")
        .Field("_progressBar", &ProgressViewEcsComponent::_progressBar)
        .Field("_resText", &ProgressViewEcsComponent::_resText)
        .Optional()
        .Field("_incomeText", &ProgressViewEcsComponent::_incomeText)
        .Optional()
        .Field("_speedUp", &ProgressViewEcsComponent::_speedUp)
        .Optional()
        .Field("_extraIncome", &ProgressViewEcsComponent::_extraIncome)
        .Optional();
}

// Only the label is bound. The preset and the age belong to a single flight and are set by Init.
void IncomeTextViewObject::Describe(TypeRegistry& types) {
    BehaviourType<IncomeTextViewObject>(types, "Client.Scene.Buildings.IncomeTextViewObject")
        .Field("_text", &IncomeTextViewObject::_text);
}

// The effects controller is not among the fields, as it comes in through Construct.
void IncomeVfxEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<IncomeVfxEcsComponent>(types, "Client.Scene.Buildings.IncomeVfxEcsComponent")
        .Field("_particleSystem", &IncomeVfxEcsComponent::_particleSystem)
        .Field("_startRef", &IncomeVfxEcsComponent::_startRef)
        .Field("_txtPrefab", &IncomeVfxEcsComponent::_txtPrefab)
        .Field("_preset", &IncomeVfxEcsComponent::_preset)
        .Field("_isWindfall", &IncomeVfxEcsComponent::_isWindfall);
}

void BonusMultiplierSlotEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<BonusMultiplierSlotEcsComponent>(types, "Client.Scene.Managers.BonusMultiplierSlotEcsComponent")
        .Field("_VFX", &BonusMultiplierSlotEcsComponent::_VFX);
}

// ColorInfo is a private type of this class, so it is described here, where it can be named, and
// before the list that holds it. The tween is left out because it exists only while the lamps
// blink or wait for a colour.
void ProductionVisualColorObject::Describe(TypeRegistry& types) {
    types.Describe<ColorInfo>("Client.Scene.Buildings.Views.ColorInfo")
        .Member("_renderer", &ColorInfo::Renderer)
        .Member("_inProductionColor", &ColorInfo::InProductionColor)
        .Member("_precycleColor", &ColorInfo::PrecycleColor)
        .Member("_idleColor", &ColorInfo::IdleColor);
    BehaviourType<ProductionVisualColorObject>(types, "Client.Scene.Buildings.Views.ProductionVisualColorObject")
        .Field("_colorInfos", &ProductionVisualColorObject::_colorInfos);
}

void DescribeProductionViews(TypeRegistry& types) {
    // IncomeVfxEcsComponent has a field of this type, so the preset is described ahead of it. Its
    // member names carry no underscore, unlike those of the views.
    types.Describe<IncomeTextPreset>("Client.Scene.Buildings.IncomeTextPreset")
        .Member("Color", &IncomeTextPreset::Color)
        .Member("Scale", &IncomeTextPreset::Scale)
        .Member("Alpha", &IncomeTextPreset::Alpha)
        .Member("FlyingDirection", &IncomeTextPreset::FlyingDirection)
        .Member("FlyingSpeed", &IncomeTextPreset::FlyingSpeed)
        .Member("Duration", &IncomeTextPreset::Duration);
    ProgressViewEcsComponent::Describe(types);
    IncomeTextViewObject::Describe(types);
    IncomeVfxEcsComponent::Describe(types);
    BonusMultiplierSlotEcsComponent::Describe(types);
    ProductionVisualColorObject::Describe(types);
}

} // namespace Client
