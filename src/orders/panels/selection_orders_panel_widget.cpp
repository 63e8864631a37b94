/*
 * Moves and fills the cards of a choice. Show ends running slides, puts the cards back at x 0 and
 * shuffles their heights if offers and cards match in number; PanelAnimationAsync sends the
 * unchosen ones aside.
 */
#include "orders/panels/selection_orders_panel_widget.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "core/random_choice.h"
#include "engine/canvas/layout/rect_transform.h"
#include "engine/motion/tween.h"

using namespace Engine;

namespace Client {

void SelectionOrdersPanelWidget::Show(const SelectionOrderPanelViewModel& model) {
    std::vector<float> heights;
    for (const auto& card : _widgets) {
        // A slide still running would carry the card off again.
        Tweens::KillTarget(card->Tm());
        heights.push_back(RectTransform::Of(card->Object()).AnchoredPosition().y);
    }
    const bool fits = model.ViewModels.size() == _widgets.size();
    if (fits) Shuffle(heights);
    for (std::size_t i = 0; i < _widgets.size(); ++i) {
        RectTransform::Of(_widgets[i]->Object()).SetAnchoredPosition({0, heights[i]});
        if (fits) _widgets[i]->SetInfo(model.ViewModels[i], model.State);
    }
}

Task<> SelectionOrdersPanelWidget::PanelAnimationAsync(int chosen, CancellationToken token) {
    float side = 1;
    for (const auto& card : _widgets) {
        if (card == _widgets.at(chosen)) continue;
        RectTransform& rect = RectTransform::Of(card->Object());
        // Sides alternate: if card 1 is chosen, card 0 goes to x 1500 and card 2 to -1500, by the
        // default distance.
        Tweens::MoveAnchored(rect, {side * _xMovePoint, rect.AnchoredPosition().y}, _moveDuration).RealTime();
        side = -side;
    }
    return RealDelay(_fullDuration, std::move(token));
}

Ref<ChoiceOrderVariantWidget> SelectionOrdersPanelWidget::GetMiddleWidget() const {
    if (_widgets.empty()) {
        Log::Error("There is no widgets for order!");
        return {};
    }
    auto cards = _widgets;
    // Sorts a copy, because _widgets must stay in the order of sizes. Of two cards, the one with
    // the greater y is returned.
    std::ranges::sort(cards, {}, [](const auto& card) { return card->Tm().LocalPosition().y; });
    return cards[cards.size() > 1 ? 1 : 0];
}

} // namespace Client
