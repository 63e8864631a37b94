#pragma once

#include "game/adaptive/adaptive_views.h"
#include "hud/events/progress/stage_view.h"
#include "ui/views/ui_popup_view.h"
#include "ui/views/view_manager.h"

namespace Client {

enum class EventViewTabType { Stages, Raiting };

class EventProcessView : public UIPopupView {
public:
    static constexpr AddressableView Addressable{"EventProcessView", UIViewLayer::Main};
    static void Describe(TypeRegistry& types);

    Event<>& GetRewardsClick() const { return _btGetRewards->Click; }
    Event<>& TabClick(EventViewTabType tab) const { return _tabs.at(static_cast<std::size_t>(tab))->Click; }
    const std::vector<AdaptiveImageInfo>& AdaptiveImages() const { return _adaptiveImageComponent->Images; }

    void SetTabButtonActive(EventViewTabType tab);
    void SetRewardButtonActive(bool isActive) { _btGetRewards->Object().SetActive(isActive); }

    // Scrolled so that the row at `toCell` is seen, with some of those before it.
    void UpdateList(std::vector<EventStageItemViewModel> rows, int toCell);

private:
    std::vector<Engine::Ref<UIButton>> _tabs; // by their types
    Engine::Ref<UIButton> _btGetRewards;
    Engine::Ref<Engine::LoopScrollView> _scrollList;
    int _itemOffset = 5; // how many rows before it
    Engine::Ref<AdaptiveImage> _adaptiveImageComponent;
};

} // namespace Client
