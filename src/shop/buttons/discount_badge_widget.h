#pragma once

#include "engine/canvas/graphics/label.h"

namespace Client {

// The tag on an offer that says how much it saves.
class DiscountBadgeWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // Without a text it is hidden.
    void SetDiscountPercent(std::string_view text) {
        Object().SetActive(!text.empty());
        _discountText->SetText(text);
    }

private:
    Engine::Ref<Engine::Label> _discountText;
};

} // namespace Client
