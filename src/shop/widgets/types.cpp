/*
 * Registers widgets with the type registry, tying setting names in the data to the members that
 * receive them. DescribeWidgets is the way in: it describes WidgetRef itself and then calls the
 * static Describe of four classes, which as members can name their private fields. Fields that are
 * not listed, such as a running tween or countdown, are state that the widget makes for itself.
 */
#include "engine/scene/behaviour_type.h"
#include "shop/floor.h"
#include "shop/widgets/glow_image_with_text_widget.h"
#include "shop/widgets/scale_animation_sequence.h"
#include "shop/widgets/text_timer_widget.h"
#include "shop/widgets/text_with_bg_widget.h"

using namespace Engine;

namespace Client {

void TextWithBgWidget::Describe(TypeRegistry& types) {
    BehaviourType<TextWithBgWidget>(types, "Client.VideoBonuses.UI.Widgets.Items.TextWithBgWidget")
        .Field("_text", &TextWithBgWidget::_text)
        .Field("_imgBg", &TextWithBgWidget::_imgBg);
}

void GlowImageWithTextWidget::Describe(TypeRegistry& types) {
    // The group is described apart from the widget because _glowGroups is a list of them. An
    // OptionalField mark follows the member that it belongs to, here the particles and the text,
    // the two references that Show tests before use.
    types.Describe<GlowGroupRef>("Client.VideoBonuses.UI.Ref.GlowGroupRef")
        .Member("_type", &GlowGroupRef::Type)
        .Member("_groupObj", &GlowGroupRef::Object)
        .Member("_image", &GlowGroupRef::Image)
        .Member("_particleSystem", &GlowGroupRef::Particles)
        .Mark(OptionalField())
        .Member("_text", &GlowGroupRef::Text)
        .Mark(OptionalField());
    BehaviourType<GlowImageWithTextWidget>(types, "Client.VideoBonuses.UI.Widgets.Items.GlowImageWithTextWidget")
        .Field("_glowGroups", &GlowImageWithTextWidget::_glowGroups);
}

void TextTimerWidget::Describe(TypeRegistry& types) {
    BehaviourType<TextTimerWidget>(types, "Client.VideoBonuses.UI.Widgets.Simple.TextTimerWidget")
        .Field("_txtTimer", &TextTimerWidget::_txtTimer);
}

void ScaleAnimationSequence::Describe(TypeRegistry& types) {
    // OnEnable builds the tween from these values, so a changed one takes effect at the next
    // enabling.
    BehaviourType<ScaleAnimationSequence>(types, "Client.VideoBonuses.UI.Components.ScaleAnimationSequence")
        .Field("_transform", &ScaleAnimationSequence::_transform)
        .Field("_initial", &ScaleAnimationSequence::_initial)
        .Field("_target", &ScaleAnimationSequence::_target)
        .Field("_toTarget", &ScaleAnimationSequence::_toTarget)
        .Field("_toInitial", &ScaleAnimationSequence::_toInitial)
        .Field("_duration", &ScaleAnimationSequence::_duration)
        .Field("_toTargetEase", &ScaleAnimationSequence::_toTargetEase)
        .Field("_toInitialEase", &ScaleAnimationSequence::_toInitialEase)
        .Field("_loopType", &ScaleAnimationSequence::_loopType);
}

void DescribeWidgets(TypeRegistry& types) {
    types.Describe<WidgetRef>("Client.VideoBonuses.UI.Ref.WidgetRef")
        .Member("_type", &WidgetRef::Type)
        .Member("_widgetObj", &WidgetRef::Object);
    TextWithBgWidget::Describe(types);
    GlowImageWithTextWidget::Describe(types);
    TextTimerWidget::Describe(types);
    ScaleAnimationSequence::Describe(types);
}

} // namespace Client
