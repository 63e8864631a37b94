#pragma once

#include "base/math/big_int.h"
#include "buildings/managers/manager_item_view_model.h"
#include "economy/catalogue/bank_category.h"

namespace Client {

enum class ResultPurchaseManagerTypes { SkipWindow = 0, OpenNextWindow = 1 };

// What the player lacks, and where the shop has it. The texts are translated.
struct PurchaseArgs {
    BigInt Amount;
    std::string Description;
    std::string Label; // of the button
    Client::BankCategory BankCategory;

    ResultPurchaseManagerTypes Result = ResultPurchaseManagerTypes::SkipWindow; // the window's answer
};

struct PurchaseManagerArgs : PurchaseArgs {
    ManagerItemViewModel Model;
};

struct PurchaseResourceArgs : PurchaseArgs {
    Engine::Asset<Engine::Sprite> Preview;
};

} // namespace Client
