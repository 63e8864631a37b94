#pragma once

#include "harness/players/player.h"
#include "harness/players/quest_wish.h"

// Somebody who does not know the works. They see what earns, and save for the next building. At boats, belts, carts,
// the gantry and the warehouse they find no sign, and so buy there only what a quest on show asks for. And they come
// round to an order, and to its reward, a minute late.
class QuestFollower : public Player {
public:
    using Player::Player;

protected:
    bool ThinksOf(const Buyer::Purchase& purchase) const override;
    virtual bool SavesFor(const Buyer::Purchase& purchase) const { return purchase.What == "opening"; }

private:
    void ActOnIsland() override;
    std::optional<Buyer::Purchase> NextPurchase(const std::string& atHand) const override;

    double _noOrderAt = 0; // when last none has waited for them
};

// They do first what quests say, whatever else is cheap.
class DutifulPlayer : public QuestFollower {
public:
    using QuestFollower::QuestFollower;

private:
    bool SavesFor(const Buyer::Purchase& purchase) const override {
        return QuestFollower::SavesFor(purchase) || IsAskedFor(_game, purchase);
    }
};

// They overlook one of the machines, and at none do they think of its speed, unless a quest asks for it.
class OverlookingPlayer : public QuestFollower {
public:
    explicit OverlookingPlayer(RealGame& game);

private:
    bool ThinksOf(const Buyer::Purchase& purchase) const override;

    const std::string _overlooked; // its slot
};
