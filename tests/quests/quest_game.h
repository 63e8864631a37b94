/*
 * Extends the full game harness with helpers that look quests up by id and buy what their targets
 * need. Purchases go through Works, which refills the coins first, while Open goes past the price
 * altogether. Tests thus reach a quest's goal in a few calls.
 */
#pragma once

#include "buildings/upgrades/building_upgrade_processor.h"
#include "data/definitions/db_context.h"
#include "data/save/player_profile_service.h"
#include "economy/finance/finance_model.h"
#include "harness/real_game.h"
#include "quests/quests_controller.h"
#include "quests/quests_model.h"

#include <gmock/gmock.h>

// The real game, with short words for what tests of quests do. Everything bought here is paid for by the test.
class QuestGame : public RealGame {
public:
    using RealGame::RealGame;

    Client::QuestsController& Quests() { return Get<Client::QuestsController>(); }
    Client::QuestsModel& Model() { return Get<Client::QuestsModel>(); }
    const Vantor::IDbContext& Configs() { return Get<const Vantor::IDbContext>(); }

    // A quest that is not running throws instead of giving null.
    Client::IQuestTask& Quest(const std::string& id) {
        for (Client::IQuestTask* task : Quests().AllTasks())
            if (task->Id().Id() == id) return *task;
        throw Vantor::KeyNotFoundError("No quest " + id + " is running");
    }
    Client::QuestTaskStatus Status(const std::string& id) { return Model().GetTaskStatus(Vantor::DbEntityId(id)); }
    std::string Label(const std::string& id) { return Quest(id).GetLabel().Value; }
    void Collect(const std::string& id) { RunUntil(Quests().FinishTaskAsync(Vantor::DbEntityId(id))); }

    void MakeRich() { Get<Client::FinanceModel>().Set(Client::GameResourceId::SoftCurrency, 1'000'000'000'000); }

    // Refills the purse on each call, so a series of purchases cannot run out of coins halfway.
    Client::BuildingUpgradeProcessor& Works() {
        MakeRich();
        return Get<Client::BuildingUpgradeProcessor>();
    }
    void Open(const std::string& slot) { // whosever turn it is
        Slot(slot).Remove<Client::CPurchasePrice>();
        Slot(slot).Add<Client::COpened>();
        Frames().Run(); // for the prices of its levels
    }
    void Upgrade(Client::BuildingUpgradeType type, const std::string& slot, int levels = 1) { // past gates, too
        Works().AddUpgrades(type, Slot(slot), levels);
    }
    void Buy(Client::ChildType type, const std::string& slot, int count = 1) {
        for (int i = 0; i < count; ++i) Works().PurchaseCheapestChild(type, Slot(slot));
    }
    // Buys until GetChildToBuy finds none, so it relies on each purchase succeeding; one that
    // failed would keep the loop going.
    void SetAllTraps(const std::string& sector) {
        while (GetChildToBuy(Client::ChildType::GPoint, Slot(sector))) Buy(Client::ChildType::GPoint, sector);
    }
};
