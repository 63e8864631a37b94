/*
 * Passes a tap on the card on to the listeners of ItemClick, together with the reward that was
 * last set with SetReward.
 */
#pragma once

#include "framework/helpers/ui_extensions.h"
#include "shop/rewards/reward_view_item.h"
#include "ui/buttons/ui_button.h"

namespace Client {

// The card of a chest that is still closed.
class ChestRewardView : public RewardViewItem {
public:
    static void Describe(TypeRegistry& types);

    void SetTitleText(std::string_view text) { _title->SetText(text); }
    void SetIcon(Engine::Asset<Engine::Sprite> sprite) { UIExtensions::SetSprite(*_icon, std::move(sprite)); }
    void SetReward(RewardPtr reward) { _reward = std::move(reward); } // what ItemClick tells of

private:
    void OnCreate() override {
        // The reward is read at the moment of the tap and not here, so SetReward may come later,
        // and again when the card is reused.
        _clicked = _button->Click.Subscribe([this] { ItemClick.Raise(_reward); });
    }

    Engine::Ref<Engine::Image> _icon;
    Engine::Ref<Engine::Label> _title;
    Engine::Ref<UIButton> _button;

    RewardPtr _reward;
    Subscription _clicked;
};

} // namespace Client
