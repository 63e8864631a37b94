#pragma once

#include "base/event.h"
#include "base/tasks/task.h"
#include "services/rating/rate_us_info.h"

namespace Vantor {
struct CoreConfig;
class ScreenManager;
} // namespace Vantor

namespace QEcs {
class GameContext;
}

namespace Client {

class EmailDispatchController;
class NoticeController;

// Asks the player to rate the game. Those who like it are led to its page in the store; the others are offered a mail
// to the support.
class RateUsController {
public:
    RateUsController(ScreenManager& screens, const CoreConfig& config, NoticeController& notices,
        EmailDispatchController& mail, QEcs::GameContext& game)
        : _screens(screens), _config(config), _notices(notices), _mail(mail), _game(game) {}

    // Shows the prompt and ends when it has gone; a caller that names its screen gets the store's page without it. Does
    // nothing once the player has rated, or while the game has no page in a store.
    Task<> ShowRateUsWindowAsync(std::string fromScreen = {});

    // Opens the store's page in any case.
    void OpenRateUsUrl(const RateUsInfo& info);

    Event<const RateUsInfo&> WindowClosed; // once for each prompt, or visit to the store without one

private:
    void OpenStore() const;
    Task<> OfferMailAsync();

    ScreenManager& _screens;
    const CoreConfig& _config;
    NoticeController& _notices;
    EmailDispatchController& _mail;
    QEcs::GameContext& _game;
};

} // namespace Client
