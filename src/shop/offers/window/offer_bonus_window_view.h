#pragma once

#include "shop/bank/items/auto_timer_widget.h"
#include "shop/buttons/purchase_button_widget.h"
#include "shop/rewards/simple_reward_widget.h"
#include "ui/views/ui_popup_view.h"
#include "ui/views/view_manager.h"

namespace Client {

// One offer: a banner, a few words, what its pack holds, the time that is left, and the price.
class OfferBonusWindowView : public UIPopupView {
public:
    static constexpr AddressableView Addressable{"OfferBonusWindowView", UIViewLayer::Main};
    static void Describe(TypeRegistry& types);

    Engine::Ref<PurchaseButtonWidget> PurchaseButton() const { return _btMain; }
    void SetImage(Engine::Asset<Engine::Sprite> sprite) { _imMain->SetSprite(std::move(sprite)); }
    void SetDescription(std::string_view text) { _txtDesc->SetText(text); }
    void SetInfoText(std::string_view text);

    // The pack, as far as there are slots. The chest part says in a bubble how it arrives.
    void SetRewards(const std::vector<ImageWithTextInfo>& rewards);
    Event<std::size_t> ChestClick; // on the entry of that number
    void SetChestActive(bool isActive) { _chestParent->SetActive(isActive); }

    // The time, or the mark that takes its place when it is over
    AutoTimerWidget& AutoTimer() const { return *_autoTimer; }
    void SetTimerModeState(bool hasTimer);
    void SetLastChanceState();

    void UnActiveBubble(); // hides the bubble, the chest part and the mark

private:
    void InitializeView() override;

    Engine::Ref<PurchaseButtonWidget> _btMain;
    Engine::Ref<Engine::Image> _imMain;
    Engine::Ref<Engine::Label> _txtDesc;
    Engine::Ref<Engine::Label> _txtInfo; // may be missing

    std::vector<Engine::Ref<SimpleRewardWidget>> _rewards;
    Engine::Ref<Engine::SceneObject> _rewardsParent;
    Engine::Ref<UIButton> _btOpenRewards;
    Engine::Ref<Engine::SceneObject> _chestParent, _bubbleParent;

    Engine::Ref<AutoTimerWidget> _autoTimer;
    Engine::Ref<Engine::SceneObject> _lastChance;
    Engine::Ref<Engine::RectTransform> _tmPanel;
    float _minSize = 0, _maxSize = 0; // its height with the timer, and without

    Subscription _openRewardsClicked;
    std::vector<Subscription> _chestsClicked;
};

} // namespace Client
