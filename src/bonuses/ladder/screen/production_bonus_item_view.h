/*
 * Draws one step of the ladder as running, still to come or passed. SetState touches the frame and
 * the icon only, so the caller must also fill the timer label. UpdateTimer and SetChecker write to
 * that same label, and the later call wins.
 */
#pragma once

#include "base/math/color_extensions.h"
#include "engine/canvas/graphics/image.h"
#include "engine/canvas/graphics/label.h"
#include "framework/text/rich_tag.h"

namespace Client {

enum class ProductionItemState { Inactive = 0, Active = 1, Passed = 2 };

// One step in the window of the ladder.
class ProductionBonusItemView : public Engine::Behaviour {
public:
    static constexpr float LowAlpha = 0.7f;
    static void Describe(TypeRegistry& types);

    void SetState(ProductionItemState state) {
        _frame->SetActive(state == ProductionItemState::Active);
        // Changes the alpha and keeps the colour. Inactive and Passed look alike here; only the
        // label tells them apart.
        _iconX->SetColor(ReplaceA(_iconX->Color(), state == ProductionItemState::Active ? 1 : LowAlpha));
    }
    void SetMultiplier(std::string_view text) { _txtMultiplier->SetText(text); }

    // A time, or in its place a check mark.
    void UpdateTimer(std::string_view text) { _timer->SetText(text); }
    void SetChecker(bool isVisible) { _timer->SetText(isVisible ? RichTag::Sprite("mark") : ""); }

    void ShowChest(bool isShown) { _chest->SetActive(isShown); }

private:
    Engine::Ref<Engine::SceneObject> _frame, _chest;
    Engine::Ref<Engine::Label> _timer, _txtMultiplier;
    Engine::Ref<Engine::Image> _iconX;
};

} // namespace Client
