#pragma once

#include "services/reminders/notification.h"

namespace QEcs {
class GameContext;
}
namespace Vantor {
class IDbContext;
}

// What the game reminds the player of.
namespace Client {

class BankItemController;

// The works have earned all that they can alone.
class PassiveNotificationsProvider : public INotificationsProvider {
public:
    PassiveNotificationsProvider(const IDbContext& configs, const QEcs::GameContext& game)
        : _configs(configs), _game(game) {}
    std::vector<Notification> Create() const override;

private:
    const IDbContext& _configs;
    const QEcs::GameContext& _game;
};

// The running production bonus has ended.
class ProductionNotificationsProvider : public INotificationsProvider {
public:
    explicit ProductionNotificationsProvider(const QEcs::GameContext& game) : _game(game) {}
    std::vector<Notification> Create() const override;

private:
    const QEcs::GameContext& _game;
};

// The shop's free chest can be had again.
class ChestNotificationsProvider : public INotificationsProvider {
public:
    ChestNotificationsProvider(const IDbContext& configs, const BankItemController& bank)
        : _configs(configs), _bank(bank) {}
    std::vector<Notification> Create() const override;

private:
    const IDbContext& _configs;
    const BankItemController& _bank;
};

// The player has been away for long: four times in two days.
class ReturningNotificationsProvider : public INotificationsProvider {
public:
    std::vector<Notification> Create() const override;
};

} // namespace Client
