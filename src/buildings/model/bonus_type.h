#pragma once

namespace Client {

// The kinds of video bonus. Each is a class in bonuses/video/kinds.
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

} // namespace Client
