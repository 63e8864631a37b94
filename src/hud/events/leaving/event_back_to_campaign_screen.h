#pragma once

#include "ecs/contexts/game_context.h"
#include "engine/canvas/graphics/label.h"
#include "ui/buttons/ui_button.h"
#include "ui/screens/ui_window.h"

namespace Client {

class MissionChangeController;

class EventBackToCampaignView : public UIPopupView {
public:
    static constexpr AddressableView Addressable{"EventBackToCampaignView", UIViewLayer::Main};
    static void Describe(TypeRegistry& types);

    Event<>& Click() const { return _btBack->Click; }
    void SetTimerText(std::string_view text) { _txtTimer->SetText(text); }

private:
    Engine::Ref<UIButton> _btBack;
    Engine::Ref<Engine::Label> _txtTimer;
};

// Offers the way home from an event that still runs, and says for how long it does.
class EventBackToCampaignScreen : public UIWindow<EventBackToCampaignView> {
public:
    EventBackToCampaignScreen(GameContext& game, MissionChangeController& change);

private:
    void OnShow() override;
    void ShowTime(const Entity& event);

    MissionChangeController& _change;
    Group& _timers;
};

} // namespace Client
