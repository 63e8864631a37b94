#pragma once

#include "hud/money/money_panel_view.h"

namespace Vantor {
class Container;
}

namespace Client {

// The main screen, its money panel and the settings.
void InstallHud(Container& mission, Engine::Ref<MoneyPanelView> moneyPanel);

} // namespace Client
