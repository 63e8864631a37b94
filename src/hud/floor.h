#pragma once

#include "base/namespace.h"
#include "hud/money/money_panel_view.h"

namespace Vantor {
class Container;
class TypeRegistry;
} // namespace Vantor

namespace Client {

void DescribeHud(TypeRegistry& types);

// The main screen, its money panel and the settings.
void InstallHud(Container& mission, Engine::Ref<MoneyPanelView> moneyPanel);

// Wakes the timed event: its real services and its windows. It has to come before InstallEvents, whose stand-ins it
// displaces. The game does not call it; docs/events.md tells what else it takes.
void InstallLiveEvents(Container& mission);

// A part of DescribeHud
void DescribeEventWindows(TypeRegistry& types);

} // namespace Client
