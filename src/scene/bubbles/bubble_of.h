#pragma once

#include "ecs/contexts/visual_context.h"
#include "engine/scene/scene_object.h"
#include "ui/controls/ui_bubble.h"

namespace Client {

// The bubble below one of a building's views, shown or not: BubbleOf<VManagerSlot>(building). Null without either.
template <Component View> Engine::Ref<UIBubble> BubbleOf(const Entity& building) {
    const auto view = VisualContext::FirstOrDefaultView<View>(building);
    if (!view) return {};
    const std::vector<Engine::Ref<UIBubble>> bubbles = view->Object().template FindBelow<UIBubble>();
    return bubbles.empty() ? Engine::Ref<UIBubble>() : bubbles.front();
}

} // namespace Client
