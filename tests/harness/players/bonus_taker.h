#pragma once

#include "harness/players/player.h"

// Somebody who lets no bonus pass. They watch each video that is offered, double what orders and time away have earned,
// and keep the ladder at its top. While they save they skip time for pearls.
class BonusTaker : public Player {
public:
    using Player::Player;

private:
    void ActOnIsland() override;
    bool ActInWindow() override;
    bool OpenOffer(); // of the side panel, or above a manager

    bool IsSaving() const; // for something that raises the income
    bool IsLadderWanted() const override;
    const Client::BankItemDefinition* WantedInShop() const override;
};
