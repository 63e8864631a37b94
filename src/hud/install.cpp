/*
 * Binds the main screen, the money panel and the settings windows into the mission's container.
 */
#include "hud/floor.h"
#include "hud/main/main_screen.h"
#include "hud/money/money_panel_mediator.h"
#include "hud/settings/languages_screen.h"
#include "hud/settings/settings_screen.h"

namespace Client {

void InstallHud(Container& mission, Engine::Ref<MoneyPanelView> moneyPanel) {
    BindScreen<MainScreen>(mission).As<ITutorialObject>();
    // Bound as an IUIMediator, the type of the panels that MainScreen takes and shows along with
    // itself.
    mission.Bind<MoneyPanelMediator>().As<IUIMediator>();
    mission.BindInstance(moneyPanel).AsSelf().As<IMoneyFxTarget>();
    BindScreen<SettingsScreen>(mission);
    BindScreen<LanguagesScreen>(mission);
}

} // namespace Client
