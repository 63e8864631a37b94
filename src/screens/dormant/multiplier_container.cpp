/*
 * Shows up to two multipliers with an arrow between them, and hides whichever has no value.
 */
#include "screens/dormant/multiplier_container.h"

#include "engine/scene/scene_object.h"

namespace Client {

void MultiplierContainer::UpdateView(std::optional<int> current, std::optional<int> next) {
    const auto show = [](MultiplierWidget& widget, std::optional<int> value) {
        widget.Object().SetActive(value.has_value());
        if (value) widget.SetMultiplier(static_cast<float>(*value));
    };
    show(*_currentMultiplier, current);
    show(*_nextMultiplier, next);
    // With 2 now and nothing next, only the first widget stays.
    _multiplierArrow->SetActive(current && next);
}

} // namespace Client
