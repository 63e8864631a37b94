#pragma once

#include "data/definitions/db_context.h"

#include <string>

namespace Client {

// Video bonuses are offered through channels. Their records stand this low because the island shows some offers, in a
// bubble above the building that they are for.

enum class BonusType {
    GetSoft,
    NewOrders,
    AddRes,
    ProductionSpeed,
    DoubleIncome,
    ExtraIncome,
    BonusGold,
    ManagerCards,
    CycleReduction,
    SectorCycleReduction
};

struct BonusInfoDefinition : IDbEntity {
    std::string IconPanel; // sprite
};

struct BonusBaseDefinition {
    virtual ~BonusBaseDefinition() = default;

    BonusType Type = BonusType::GetSoft;
    const BonusInfoDefinition* Info = nullptr;
};

// These two are for one building.
struct ExtraIncomeBonusDefinition : BonusBaseDefinition {
    float Multiplier = 1; // of its income
};
struct CycleReductionBonusDefinition : BonusBaseDefinition {
    float Multiplier = 1; // of the length of its cycles
};

enum class ViewType { RightPanel, Bubble };

struct ChannelDefinition : IDbEntity {
    Client::ViewType ViewType = ViewType::RightPanel;
};

} // namespace Client
