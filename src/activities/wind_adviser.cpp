/*
 * Gathers what the player could do for wind at this moment and picks the step with the best ratio
 * of wind to effort. FindBest sets a budget in coins, lets AddBuilding, AddManagers and AddOrders
 * append to one list, and compares the entries by Worth. To make them comparable, Cost is a share
 * of that budget for things paid in coins, and minutes for a wait. Nothing is kept between calls,
 * so each one reads the game anew.
 */
#include "activities/wind_adviser.h"

#include "activities/activity_kinds.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_queries.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/slot_names.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "economy/ads/components.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/prices/resource_prices.h"
#include "ecs/components/timer.h"
#include "framework/state/game_tags_model.h"
#include "framework/text/localization_helper.h"
#include "game/world/game_tags.h"
#include "orders/logic/order_queries.h"

namespace Client {

using LocalizationHelper::GetTranslation;

namespace {

// Those still for sale, cheapest first.
std::vector<double> GetTrapPrices(const Entity& sector) {
    std::vector<double> prices;
    for (const Entity& trap : sector.GetValue<CSectorGPoints>())
        if (!trap.Has<COpened>()) prices.push_back(CostOf(trap.GetValue<CPurchasePrice>()).ToDouble());
    // AddBuilding adds these up and stops at the first that goes too far, which needs them in
    // ascending order.
    std::ranges::sort(prices);
    return prices;
}

} // namespace

// The quarter keeps a free step from dividing by zero: 10 wind for nothing is worth 40, and at a
// cost of 1 it is worth 8.
double WindStep::Worth() const {
    constexpr double trouble = 0.25; // what is free takes a moment, too
    return static_cast<double>(Wind) / (trouble + Cost);
}

std::optional<WindStep> WindAdviser::FindBest() const {
    constexpr double secondsAhead = 60;
    // A balance of 400 and an income of 10 a second make a budget of 1000. It is at least 1, as
    // prices are divided by it.
    const double coins = std::max(1.,
        _amounts.Get(GameResourceId::SoftCurrency).ToDouble() + _game.GetValue<CSummaryIncomePerSec>() * secondsAhead);
    Steps steps;
    for (Entity& building : _game.AllOf<CBuilding>()) AddBuilding(steps, building, coins);
    AddManagers(steps);
    AddOrders(steps);
    // Of equals the first wins, so buildings go before managers and managers before orders. An
    // empty list gives end, which is tested before best is read.
    const auto best = std::ranges::max_element(steps, {}, &WindStep::Worth);
    return best != steps.end() && best->Wind > 0 ? std::optional(*best) : std::nullopt;
}

void WindAdviser::AddBuilding(Steps& steps, Entity& building, double coins) const {
    using enum BuildingUpgradeType;
    const std::string name = GetSlotNameTerm(_configs, GetBuildingSlotDef(building)->Params->Id);
    const auto addLevels = [&](BuildingUpgradeType type, const char* term, TutorialObject button) {
        if (!IsNextLevelOpen(_game, type, building)) return;
        const auto canPay = [coins](double price) { return price <= coins; };
        const int from = GetUpgradeLevel(type, building);
        // The level is raised first, as the first price belongs to the level after the present
        // one. From level 4, three prices give steps to 5, 6 and 7, each with the wind of the
        // whole climb from 4.
        for (int level = from; const double price : GetReachablePrices(_game, type, building, canPay)) {
            ++level;
            steps.push_back({{building, button}, GetTranslation(term, name, level),
                WindForLevels(_configs, type, building, from, level), price / coins});
        }
    };
    if (!building.Has<COpened>()) {
        const auto* price = building.Get<CPurchasePrice>();
        // A closed building without a price gets 0 here, but the test of price below turns it
        // away.
        const double share = price ? CostOf(price->Value).ToDouble() / coins : 0;
        if (price && share <= 1 && IsItsTurn(_game, building))
            steps.push_back(
                {{building}, GetTranslation(building.Has<CBuildingSectorType>() ? "Wind/Open" : "Wind/Build", name),
                    WindFor<OpenBuildingActivityDefinition>(_configs), share});
    } else if (building.Has<CBuildingProdType>()) {
        addLevels(Income, "Wind/Level", TutorialObject::BuildingUpgradeIncomeButton);
        addLevels(Time, "Wind/Speed", TutorialObject::BuildingUpgradeTimeButton);
    } else if (building.Has<CBuildingSectorType>()) {
        addLevels(Time, "Wind/Level", TutorialObject::UpgradeTrapButton);
        int traps = 0;
        double spent = 0;
        for (const double price : GetTrapPrices(building)) {
            // With 500 coins and prices of 100, 200 and 600, one trap costs 0.2 and two cost 0.6;
            // the third would bring the sum to 900 and ends the loop.
            if ((spent += price) > coins) break;
            steps.push_back({{building, TutorialObject::BuyTrapButton}, GetTranslation("Wind/Traps", name),
                WindFor<OpenTrapsActivityDefinition>(_configs, ++traps), spent / coins});
        }
    } else if (building.Has<CBuildingWarehouseType>()) {
        addLevels(WarehouseCapacity, "Wind/Level", TutorialObject::UpgradeWarehouseButton);
    }
}

void WindAdviser::AddManagers(Steps& steps) const {
    for (Entity& manager : _game.AllOf<CManager, CManagerLevel>()) {
        if (!CanBuyManagerLevel(_game, manager, _finance)) continue;
        const char* term = manager.GetValue<CManagerLevel>() == 0 ? "Wind/Hire" : "Wind/Train";
        // Cost stays 0, as no coins are weighed here, so the worth is four times the wind.
        steps.push_back({{manager}, GetTranslation(term, GetTranslation(GetManagerDef(manager)->NameTerm)),
            WindFor<UpgradeManagerActivityDefinition>(_configs)});
    }
}

// One that is awaited counts in its last minute, too: there may be nothing else but a dear level.
void WindAdviser::AddOrders(Steps& steps) const {
    if (!_tags.Has(GameTags::Visibility::Orders)) return;
    const Group& orders = _game.AllOf<CTradeOrder, CTradeOrderState>();
    for (const Entity& order : orders) {
        const bool isSpecial = GetOrderType(order) == TradeOrderType::Special;
        // The wait goes in as Cost, so a whole minute weighs as much as the entire coin budget.
        const auto add = [&](const char* term, double minutes = 0) {
            steps.push_back({{GetTradeBuilding(_game)}, GetTranslation(term),
                isSpecial ? WindFor<CompleteSpecialOrderActivityDefinition>(_configs)
                          : WindFor<CompleteManualOrderActivityDefinition>(_configs),
                minutes});
        };
        const TradeOrderState state = order.GetValue<CTradeOrderState>();
        const double minutesLeft = ToStorage(order.Get<CTimer>()).Current / 60;
        // The order of the branches counts: a special order not yet started is caught here at a
        // cost of 1, but with CNoAdsPurchased it falls through to the next branch and costs 0.
        if (state == TradeOrderState::NotStarted && isSpecial && !_game.Has<CNoAdsPurchased>())
            add("Wind/RushOrder", 1); // with its video
        else if (state == TradeOrderState::NotStarted || state == TradeOrderState::RewardNotReceived)
            add("Wind/Order");
        else if (state == TradeOrderState::Cooldown && !isSpecial && !IsAnyOrderActive(orders) && minutesLeft <= 1)
            add("Wind/NextOrder", minutesLeft);
    }
}

} // namespace Client
