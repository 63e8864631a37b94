#pragma once

#include "engine/canvas/graphics/label.h"
#include "engine/canvas/input/button.h"

#include <functional>

namespace Client {

// The speech bubble over a building or a manager. It begins hidden, and can be tapped.
class UIBubble : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    enum class BubbleType { Multiplier, Emotion, CardEnough, WarehouseFull, WarehouseEmpty, CycleReduction };
    enum class BubbleColor { Green, Red };

    void ShowBubble(BubbleType type, std::string_view content, BubbleColor bubbleColor);
    void SetContent(std::string_view content, BubbleColor bubbleColor);
    void HideBubble() { _pbRoot->SetActive(false); }

    std::function<void(BubbleType shown)> BubbleClick; // its owner's; may be empty

private:
    void OnCreate() override;

    Engine::Ref<Engine::SceneObject> _pbRoot; // what is shown and hidden
    Engine::Ref<Engine::Label> _text;
    Engine::Ref<Engine::Button> _button;

    BubbleType _shownType = BubbleType::Multiplier;
    Subscription _clicked;
};

// The bubble below a view, shown or not. Null without either.
template <class View> Engine::Ref<UIBubble> BubbleOf(const Engine::Ref<View>& view) {
    if (!view) return {};
    const std::vector<Engine::Ref<UIBubble>> bubbles = view->Object().template FindBelow<UIBubble>();
    return bubbles.empty() ? Engine::Ref<UIBubble>() : bubbles.front();
}

} // namespace Client
