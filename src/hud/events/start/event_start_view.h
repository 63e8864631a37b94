#pragma once

#include "game/adaptive/adaptive_views.h"
#include "hud/events/event_prizes.h"
#include "shop/widgets/text_with_bg_widget.h"
#include "ui/buttons/ui_button.h"
#include "ui/views/ui_popup_view.h"
#include "ui/views/view_manager.h"

namespace Client {

// One of the prizes that an event is announced with. A chest has a place of its own, and no amount.
class EventRewardWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetPrize(const EventPrize& prize);

private:
    Engine::Ref<Engine::Image> _imChestReward, _imReward;
    Engine::Ref<Engine::Label> _txtAmount;
};

class EventStartView : public UIPopupView {
public:
    static constexpr AddressableView Addressable{"EventStartView", UIViewLayer::Main};
    static void Describe(TypeRegistry& types);

    Event<>& ButtonClick() const { return _btMain->Click; }
    Event<>& RewardClick() const { return _btReward->Click; }
    const std::vector<AdaptiveImageInfo>& AdaptiveImages() const { return _adaptiveImage->Images; }

    void SetDescText(std::string text) { _txtDesc->SetInfo({std::move(text), true}); }
    void SetTimerText(std::string_view text) { _txtTimer->SetText(text); }
    void SetButtonInteractable(bool isInteractable) { _btMain->SetInteractable(isInteractable); }

    // The last ones, where there are more than it has room for. Spare places are hidden.
    void SetRewards(const std::vector<EventPrize>& prizes);

private:
    Engine::Ref<UIButton> _btMain, _btReward;
    Engine::Ref<Engine::Label> _txtTimer;
    Engine::Ref<TextWithBgWidget> _txtDesc;
    std::vector<Engine::Ref<EventRewardWidget>> _rewards;
    Engine::Ref<AdaptiveImage> _adaptiveImage;
};

} // namespace Client
