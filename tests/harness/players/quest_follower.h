#pragma once

#include "harness/players/player.h"

// Somebody who does not know the works. They see what earns, and save for the next building. At boats, belts, carts,
// the gantry and the warehouse they find no sign, and so buy there only what a quest on show asks for. And they come
// round to an order, and to its reward, a minute late.
class QuestFollower : public Player {
public:
    using Player::Player;

private:
    void ActOnIsland() override;
    std::optional<Buyer::Purchase> NextPurchase(const std::string& atHand) const override;
    bool ThinksOf(const Buyer::Purchase& purchase) const override;

    double _noOrderAt = 0; // when last none has waited for them
};
