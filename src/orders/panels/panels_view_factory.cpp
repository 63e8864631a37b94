/*
 * Builds the view models for the orders screen out of the entities and definitions, changing
 * neither. Goods are grouped by CountIntoLines for the warehouse and the orders alike, and
 * CreateOffer supplies the customer, title and rewards for every kind of order card. The progress
 * panel starts from such an offer and adds what is aboard. Entities the screen cannot do without
 * raise an exception when missing, while an order without variants merely yields no progress
 * panel.
 */
#include "orders/panels/panels_view_factory.h"

#include "buildings/model/building_queries.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "core/collections.h"
#include "economy/finance/finance_processor.h"
#include "ecs/components/timer.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "framework/text/time_extensions.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "game/world/settings/global_consts.h"
#include "game/world/settings/global_consts_definition.h"
#include "orders/logic/order_queries.h"

namespace Client {

using LocalizationHelper::GetTranslation;

namespace {

void CountIntoLines(GoodsLines& lines, const Units& units) {
    for (const ProductionResourceDefinition* unit : units) {
        const auto line = std::ranges::find(lines, unit, &ProductionResourceOrderViewModel::ResourceDefinition);
        // A new line starts at 0 and is raised to 1 at once. Two planks and a brick give a line of
        // 2 and a line of 1, in the order of first appearance.
        ++(line != lines.end() ? *line : lines.emplace_back(ProductionResourceOrderViewModel{unit})).MaxResValue;
    }
}

// Compares addresses, so it has to be given the storage entity itself. It throws when no
// transporter unloads there.
const Entity& FindVehicleThatFills(GameContext& game, const Entity& storage) {
    for (const Entity& vehicle : game.AllOf<CTransporter>()) {
        for (const Entity& output : vehicle.GetValue<CSourcesOutput>()) {
            if (&output == &storage) return vehicle;
        }
    }
    throw InvalidOperationError("Sources outputs for CTransporter are missing!");
}

} // namespace

// The warehouse

const Entity& PanelsViewFactory::Warehouse() const {
    // Throws instead of returning null, which lets the other methods use the result unchecked.
    if (const Entity* warehouse = GetWarehouse(_game)) return *warehouse;
    throw InvalidOperationError("Warehouses are missing!");
}

std::vector<DbEntityId> PanelsViewFactory::DetermineProductionResources() const {
    const Entity* bay = Warehouse().GetValue<CChildStorages>().First();
    if (!bay) throw InvalidOperationError("Warehouse storages are missing!");

    std::vector<DbEntityId> goods;
    // Works backwards from the first bay: the vehicle that fills it, the places that vehicle loads
    // from, and the buildings that own them. What these buildings put out is what the warehouse
    // can expect.
    for (const Entity& source : FindVehicleThatFills(_game, *bay).GetValue<CSourcesInput>()) {
        const Entity& building = *source.GetValue<COwner>();
        const ProductionResourceDefinition* good = building.GetValue<COutResource>();
        if (!good || !building.Has<COpened>() || source.Has<CBlockedForTransporters>()) continue;
        // Two buildings with the same product yield one entry.
        AddOnce(goods, good->Id);
    }
    return goods;
}

StoragePanelViewModel PanelsViewFactory::CreateStorageViewModel(const std::vector<DbEntityId>& expected) const {
    const Units stock = GetStock(Warehouse());
    const int weight = CalcTotalWeight(stock);
    int room = 0;
    for (const Entity& bay : Warehouse().GetValue<CChildStorages>()) room += bay.GetValue<CWeightCapacity>();

    StoragePanelViewModel panel;
    // Expected goods get their lines first, with a count of 0, so they are shown even when none is
    // in stock. Goods in stock that were not expected follow after them.
    for (const DbEntityId& id : expected) panel.Resources.push_back({_configs.Get<ProductionResourceDefinition>(id)});
    CountIntoLines(panel.Resources, stock);
    panel.StorageFill = CalcWeightPercent(Warehouse()) / 100;
    if (IsFull(Warehouse())) panel.NotEnoughResources = GetTranslation("Window/WarehouseUpgrade/WarehouseFull");

    const float unit = _configs.Unique<GlobalConstsDefinition>()->DefaultCubeWeight;
    // Weights are shown in cubes. The load keeps its fraction while the room is cut to a whole
    // number: a load of 25 and room for 105 at a cube weight of 10 read 2.5/10.
    panel.CurrentCapacity = GetTranslation("Window/WarehouseUpgrade/CurrentCapacityTerm",
        Text::Format("{0}/{1}", static_cast<float>(weight) / unit, static_cast<int>(static_cast<float>(room) / unit)));
    return panel;
}

// Orders

WaitOrderPanelViewModel PanelsViewFactory::CreateWaitOrderPanelViewModel(const Entity& order) const {
    const CTimer* timer = order.Get<CTimer>();
    // Without a timer the time text is left empty.
    return {.Title = GetTranslation("Window/Order/StorageWaitOrderTitle"),
        .TimeText = timer ? RichTag::Bold(ToShortLocalizedTime(timer->Current)) : ""};
}

SelectionOrderPanelViewModel PanelsViewFactory::CreateSelectionOrderPanelViewModel(const Entity& order) const {
    SelectionOrderPanelViewModel panel{{}, order.GetValue<CTradeOrderState>()};
    // Needs the variants to exist already; WaitForTurn sees to that for an order whose cooldown is
    // over.
    for (const auto& [size, variant] : order.GetValue<COrderGeneratedVariants>())
        panel.ViewModels.push_back(CreateOffer(order, size, variant));
    return panel;
}

SpecialOrderPanelViewModel PanelsViewFactory::CreateSpecialOrderPanelViewModel(const Entity& order) const {
    // The caller must make sure that the order has a variant, because the pointer is not checked
    // here.
    const auto& [size, variant] = *GetFirstVariant(order);
    return {CreateOffer(order, size, variant), order.GetValue<CTradeOrderState>()};
}

std::optional<OrderProgressPanelViewModel> PanelsViewFactory::CreateOrderProgressPanelViewModel(
    const Entity& order, const Entity& hold) const {
    if (!GetFirstVariant(order)) return {};
    const auto& [size, variant] = *GetFirstVariant(order);
    const TradeOrderState state = order.GetValue<CTradeOrderState>();
    // An order that has not been accepted has no goods to measure progress by, so asking for it is
    // treated as a mistake of the caller.
    if (!IsOrderActive(order)) {
        throw InvalidOperationError(
            Text::Format("Not correct state{0} in createProgressViewModel state", Enums::Name(state)));
    }

    // Before its turn the ship may still carry the order before; after it, it may have unloaded.
    const Units& ordered = order.GetValue<COrderResourcesCount>();
    const Units aboard = state == TradeOrderState::Queued       ? Units()
                         : state == TradeOrderState::Collecting ? hold.GetValue<CStoredResources>()
                                                                : ordered;
    OrderProgressPanelViewModel panel{CreateOffer(order, size, variant), 1, {}};
    // Replaces the variant's lines with those of the accepted goods, the same list that the gantry
    // and the hold were set up with.
    panel.Offer.Resources = GetGroupResources(ordered);
    for (ProductionResourceOrderViewModel& line : panel.Offer.Resources)
        line.NeedResValue = static_cast<int>(std::ranges::count(aboard, line.ResourceDefinition));
    // A finished order keeps the 1 it was created with, which the widget takes as delivered.
    // Otherwise the share goes by weight, not by number: 10 of 40 aboard gives 0.25. The lower
    // bound of 1 prevents a division by zero when the goods weigh nothing.
    if (state != TradeOrderState::RewardNotReceived) {
        panel.ProgressBarValue =
            static_cast<float>(CalcTotalWeight(aboard)) / static_cast<float>(std::max(1, CalcTotalWeight(ordered)));
    }
    // Left unset for a chest, which is different from false: false offers the doubling, unset
    // hides it.
    if (!variant.RewardHasChest) panel.RewardMultiplied = order.Has<COrderRewardMultiplied>();
    return panel;
}

GoodsLines PanelsViewFactory::GetGroupResources(const Units& units) {
    GoodsLines lines;
    CountIntoLines(lines, units);
    return lines;
}

ChooseOrderViewModel PanelsViewFactory::CreateOffer(
    const Entity& order, TradeOrderSize size, const GeneratedOrderModel& variant) const {
    ChooseOrderViewModel offer;
    if (const auto* customer = _configs.All<CustomerDefinition>().TryFind(variant.CustomerId)) { // a save may be older
        offer.IconSprite = _items.GetSprite(customer->IconName, LocationItemsType::Current);
        offer.BgSprite = _items.GetSprite(customer->BgName, LocationItemsType::Current);
    }
    // The size has to exist in the order's definition. Restore turns away saved orders for which
    // it does not.
    offer.TitleText = GetTranslation(order.GetValue<CTradeOrder>()->FindVariant(size)->VariantProgressTitleTerm);
    offer.Resources = GetGroupResources(variant.ResourceDefinitions);
    offer.TotalCost = RewardsText(variant);
    return offer;
}

std::string PanelsViewFactory::RewardsText(const GeneratedOrderModel& variant) const {
    using namespace GlobalConsts;
    std::string text;
    // The chest is drawn first and goes by the flag, not by a search through the rewards. Each
    // part brings its own space after it, so the text ends in one unless it is empty.
    if (variant.RewardHasChest) text = " " + RichTag::BigSprite(ChestSpriteName, ChestSize, ChestOffset) + " ";
    for (const RewardPtr& reward : variant.Rewards) text += _finance.GetLabel(reward) + " ";
    return text;
}

} // namespace Client
