#pragma once

#include "buildings/managers/managers_controller.h"
#include "game/missions/tutorial_object.h"
#include "scene/bubbles/badge_systems.h"
#include "screens/managers/list/managers_list_view.h"
#include "ui/screens/analytics_screen_name.h"
#include "ui/screens/ui_window.h"

namespace Client {

// All managers of the location, in the order of their definitions. A card opens its manager's own window.
class ManagersListScreen : public UIWindow<ManagersListView>,
                           public IManagersListScreen,
                           public ITutorialObject,
                           public IAnalyticsScreenName {
public:
    ManagersListScreen(GameContext& game, const ManagersController& managers);

    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int> number) const override;
    std::string ScreenName() const override { return "ManagersList"; }

private:
    void OnShow() override;
    void Refresh();

    const ManagersController& _managers;
    Group& _managersGroup;
};

} // namespace Client
