#pragma once

#include "base/math/big_int.h"
#include "base/services/container.h"
#include "economy/finance/resources/game_resource_id.h"
#include "ecs/contexts/game_context.h"
#include "harness/test_run.h"

#include <string>

// What a test looks up and hands out in the loaded mission, past the player: the same in a RealGame and a WorksGame.
// Entities do not outlast a restart or a voyage.
class MissionRun : public TestRun {
public:
    // Those of the mission, else the project's.
    virtual Vantor::Container& Services() = 0;
    template <class T> T& Get() { return Services().Get<T>(); }
    QEcs::GameContext& Mission() { return Get<QEcs::GameContext>(); }

    // These throw for what the island does not have.
    QEcs::Entity& Slot(const std::string& id);    // "Shredder_01"
    QEcs::Entity& Storage(const std::string& id); // "Shredder_01@0"
    QEcs::Entity& Vehicle(const std::string& id); // "Boats@0"
    QEcs::Entity& Manager(const std::string& id); // "Wren"

    Vantor::BigInt Amount(const Client::GameResourceId& resource);
    Vantor::BigInt Coins() { return Amount(Client::GameResourceId::SoftCurrency); }
    void Give(const Client::GameResourceId& resource, const Vantor::BigInt& amount); // without a notice
    void Stock(const std::string& storage, const std::string& good, int units);      // beside what lies there

    // Seconds from one order that the player chooses to the next, as the content has it. A newcomer's first takes as
    // long, and holds back the lessons behind it. So whoever waits for one adds this to their patience.
    double OrderPause();

protected:
    using TestRun::TestRun;
    ~MissionRun() = default;
};
