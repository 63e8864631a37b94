#pragma once

#include "engine/scene/scene_object.h"
#include "ui/controls/ui_bubble.h"

namespace Client {

// The bubble below a view, shown or not. Null without either.
template <class View> Engine::Ref<UIBubble> BubbleOf(const Engine::Ref<View>& view) {
    if (!view) return {};
    const std::vector<Engine::Ref<UIBubble>> bubbles = view->Object().template FindBelow<UIBubble>();
    return bubbles.empty() ? Engine::Ref<UIBubble>() : bubbles.front();
}

} // namespace Client
