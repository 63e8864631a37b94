#pragma once

#include "engine/canvas/graphics/image.h"
#include "engine/canvas/graphics/label.h"
#include "game/missions/tutorial_object.h"
#include "ui/buttons/ui_button.h"

namespace Client {

struct NewLocationViewModel {
    Engine::Asset<Engine::Sprite> NewPointIcon, RewardIcon;
    std::string Title, Improve, Cost;
    bool ButtonInteractable = false, ShowBuyButton = false;
    bool LeftArrow = false, RightArrow = false;
    bool LocationPurchased = false;
};

// A card that offers one new place, with arrows for leafing through several. The map has none: its islands carry
// panels of their own.
class NewLocationWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Event<>& BuyClick() const { return _buyLocation->Click; }
    Event<>& PrevClick() const { return _leftArrow->Click; }
    Event<>& NextClick() const { return _rightArrow->Click; }

    void SetInfo(const NewLocationViewModel& model);
    Engine::Ref<Engine::Transform> GetButtonTransform(TutorialObject anchor) const; // null for all but its own

private:
    Engine::Ref<Engine::Label> _title, _incomeImprove, _locationPurchased, _upgradeCost;
    Engine::Ref<Engine::Image> _nextPointIcon, _rewardIcon;
    Engine::Ref<UIButton> _buyLocation, _leftArrow, _rightArrow;
};

} // namespace Client
