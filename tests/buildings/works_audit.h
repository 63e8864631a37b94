#pragma once

#include "base/event.h"
#include "base/math/big_int.h"
#include "ecs/contexts/game_context.h"

#include <map>
#include <string>
#include <vector>

namespace Client {
struct IReward;
}

// No storage or vehicle holds more than fits, and a storage is reserved exactly while one vehicle is heading for it.
void ExpectSoundStorages(QEcs::GameContext& game);

// All that a restart has to keep, a line for each thing: amounts, levels, what is open, stock, managers and orders.
std::vector<std::string> ListPossessions();

// Keeps books of its own on the loaded mission, and fails the test when the game departs from them: a unit comes only
// from a trap, changes only in a finished cycle and goes only with the ship; coins come only from these and from
// rewards; an order pays once, for all its goods.
class WorksAudit {
public:
    // Begins before the first frame of the works, and again after each restart. The books carry over.
    void Open();
    void Close();

    void BookFrame();                                           // after every one
    void Book(const Vantor::BigInt& coins) { _coins += coins; } // what the test has given, or spent
    void Check() const;

    int OrdersPaid() const { return _paid; }

private:
    using Goods = std::map<std::string, int>;

    void BookLoads();
    void BookCycles();
    void BookOrders();
    void BookReward(const Client::IReward& reward);
    Goods CountGoods() const;

    QEcs::GameContext* _game = nullptr;
    Vantor::Subscription _rewards;

    Vantor::BigInt _coins;
    Goods _goods;              // that should be somewhere between trap and ship
    Goods _ordered, _shipped;  // so far
    int _begun = 0, _paid = 0; // orders

    // As the frame before has left them
    std::map<const QEcs::Entity*, bool> _isTrapFull;
    std::map<const QEcs::Entity*, std::int64_t> _cycles;
    bool _isCollecting = false;
    Goods _aboard;
    std::size_t _unitsAboard = 0;
};
