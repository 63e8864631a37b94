#pragma once

#include "economy/catalogue/bank_screen_window.h"

namespace Vantor {
class ScreenManager;
class UIScreen;
} // namespace Vantor

namespace Client {

// For the window of an offer that the player cannot pay. The shop opens over it at the pearls, and the offer is still
// there when it closes. A window that the shop has opened gives way to it.
void LeadToPearls(ScreenManager& screens, UIScreen& window, IScreenArgsWithBankItem& args);

} // namespace Client
