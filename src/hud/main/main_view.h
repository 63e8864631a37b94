#pragma once

#include "engine/motion/tween.h"
#include "hud/main/main_mission_progress_widget.h"
#include "orders/panels/order_button_widget.h"
#include "ui/views/ui_view.h"

#include <map>

namespace Client {

enum class BottomButtonType { Bank, Managers, X2Bonus, Map, Orders, Quests };

// What lies over the island while the player is there: its name and progress at the top, a row of buttons at the
// bottom.
class MainView : public UIView {
public:
    static void Describe(TypeRegistry& types);

    // At the top
    Event<>& SettingsClick() const { return _btSettings->Click; }
    MainMissionProgressWidget& MissionProgress() const { return *_missionProgressWidget; }
    void SetMission(int number, const std::string& titleTerm);
    void SetSettingsVisible(bool isVisible) { _btSettings->Object().SetActive(isVisible); }
    void SetMissionProgressVisible(bool isVisible) { _missionProgressWidget->Object().SetActive(isVisible); }

    // At the bottom. A hidden button leaves its place empty: one that comes must not push another from under the
    // finger.
    UIButton& BottomButton(BottomButtonType type) const { return *_bottomButtons.at(static_cast<std::size_t>(type)); }
    void SetButtonVisible(BottomButtonType type, bool isVisible);
    void ShakeBottomButton(BottomButtonType type, bool shakes); // now and then, until it is told otherwise

    OrderButtonWidget& OrderButton() const { return *_orderButtonWidget; }
    void SetX2(float multiplier);
    void SetTimerX2(std::optional<float> seconds); // hidden without any

private:
    static constexpr float ShakeDelay = 2, ShakeDuration = 2, ShakeStrength = 20;

    void Check() const;

    Engine::Ref<Engine::Label> _txtLevel;
    Engine::Ref<Engine::Localize> _txtTitle;
    Engine::Ref<MainMissionProgressWidget> _missionProgressWidget;
    Engine::Ref<UIButton> _btSettings;

    // By their types. Their parents are their places, from which they are shaken.
    std::vector<Engine::Ref<UIButton>> _bottomButtons;
    Engine::Ref<OrderButtonWidget> _orderButtonWidget;
    Engine::Ref<Engine::Label> _txtX2, _txtTimerX2;
    Engine::Ref<Engine::SceneObject> _timerGo;

    std::map<BottomButtonType, Engine::Tween> _shakes;
};

} // namespace Client
