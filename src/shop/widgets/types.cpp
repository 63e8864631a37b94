#include "shop/widgets/types.h"

#include "engine/scene/behaviour_type.h"
#include "shop/widgets/glow_image_with_text_widget.h"
#include "shop/widgets/small_widgets.h"
#include "shop/widgets/text_with_bg_widget.h"
#include "shop/widgets/timer_widgets.h"
#include "shop/widgets/widget_motions.h"

using namespace Engine;

namespace Client {

void TextWithBgWidget::Describe(TypeRegistry& types) {
    BehaviourType<TextWithBgWidget>(types, "Client.VideoBonuses.UI.Widgets.Items.TextWithBgWidget")
        .Field("_text", &TextWithBgWidget::_text)
        .Field("_imgBg", &TextWithBgWidget::_imgBg);
}

void GlowImageWithTextWidget::Describe(TypeRegistry& types) {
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

void ImageTimerWidget::Describe(TypeRegistry& types) {
    BehaviourType<ImageTimerWidget>(types, "Client.VideoBonuses.UI.Widgets.Simple.ImageTimerWidget")
        .Field("_pProgressBar", &ImageTimerWidget::_pProgressBar)
        .Field("_imgFill", &ImageTimerWidget::_imgFill);
}

void StepWidget::Describe(TypeRegistry& types) {
    BehaviourType<StepWidget>(types, "Client.VideoBonuses.UI.Widgets.Simple.StepWidget")
        .Field("_imgActivate", &StepWidget::_imgActivate)
        .Field("_imgUnActivate", &StepWidget::_imgUnActivate)
        .Field("_txtStatusIndicator", &StepWidget::_txtStatusIndicator)
        .Field("_imgStatusIndicator", &StepWidget::_imgStatusIndicator);
}

void SimpleActivateIconWidget::Describe(TypeRegistry& types) {
    BehaviourType<SimpleActivateIconWidget>(types, "Client.VideoBonuses.UI.Widgets.Simple.SimpleActivateIconWidget")
        .Field("_image", &SimpleActivateIconWidget::_image);
}

void ScaleAnimationSequence::Describe(TypeRegistry& types) {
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

void TrailBezierComponent::Describe(TypeRegistry& types) {
    BehaviourType<TrailBezierComponent>(types, "Client.VideoBonuses.UI.Components.TrailBezierComponent")
        .Field("_walker", &TrailBezierComponent::_walker);
}

void DescribeWidgets(TypeRegistry& types) {
    types.Describe<WidgetRef>("Client.VideoBonuses.UI.Ref.WidgetRef")
        .Member("_type", &WidgetRef::Type)
        .Member("_widgetObj", &WidgetRef::Object);
    types.Describe<ImagesWithTextGroupRef>("Client.VideoBonuses.UI.Ref.ImagesWithTextGroupRef")
        .Member("_type", &ImagesWithTextGroupRef::Type)
        .Member("_groupObj", &ImagesWithTextGroupRef::Object)
        .Member("_image", &ImagesWithTextGroupRef::Image)
        .Member("_text", &ImagesWithTextGroupRef::Text);
    TextWithBgWidget::Describe(types);
    GlowImageWithTextWidget::Describe(types);
    TextTimerWidget::Describe(types);
    ImageTimerWidget::Describe(types);
    StepWidget::Describe(types);
    SimpleActivateIconWidget::Describe(types);
    ScaleAnimationSequence::Describe(types);
    TrailBezierComponent::Describe(types);
}

} // namespace Client
