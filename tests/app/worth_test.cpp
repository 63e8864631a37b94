// Is everything that is sold for coins worth them? Somebody stays on an island and buys whatever is cheapest. Then they
// stay again and never buy one kind of it. Is there room for the goods while they do something else than serve orders?
// And do bonuses help whoever lacks what they bring? SEED=17 plays it with other luck.
#include "bonuses/video/channels/channel_queries.h"
#include "bonuses/video/components.h"
#include "bonuses/video/delivery_controller.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/managers/managers_controller.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/building_queries.h"
#include "buildings/model/child_components.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/weights.h"
#include "data/definitions/db_context.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "ecs/components/timer.h"
#include "game/world/mission_definition.h"
#include "harness/players/buyer.h"
#include "harness/real_game.h"
#include "harness/shipped.h"
#include "orders/logic/order_queries.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

#include <cstdlib>
#include <map>
#include <random>

using namespace Client;

namespace {

constexpr int FramesPerSecond = 10;
constexpr int UsualStay[] = {50, 57, 60};  // minutes on each island
constexpr int PurchasesPerSecond = 20;     // with a finger on the button
constexpr double OrderPays = 240;          // seconds of income. A third of the orders bring no coins, but 360 or none
constexpr double MostWithoutOneKind = 0.9; // would be luck. The numbers aim at 0.85
constexpr double LeastShare = 0.9;         // of the income shown, in any two minutes after the first two
constexpr int SoonFull = 15 * 60;          // seconds, for a warehouse that never grows and from which nobody takes
static_assert(std::size(UsualStay) == std::size(Shipped::Islands), "each island needs its UsualStay");

std::uint64_t Seed() { return std::getenv("SEED") ? std::stoull(std::getenv("SEED")) : 1; }

// "machine time level", "field trap", "Carts vehicle"
std::string KindOf(const Buyer::Purchase& it) {
    if (it.Building->Has<CBuildingProdType>()) return "machine " + it.What;
    if (it.Building->Has<CBuildingSectorType>()) return "field " + it.What;
    return GetBuildingSlotDef(*it.Building)->SlotId.Id() + " " + it.What;
}

// Without these there is no game.
bool IsIndispensable(const std::string& kind) {
    return kind == "machine opening" || kind == "machine level" || kind == "field trap";
}

// At leisure is 45 to 90 seconds after they could take an order, or its reward, and any size.
enum class Service { AtOnce, AtLeisure, Never };

struct Stay {
    double Earned = 0; // coins
    double Orders = 0;
    double Came = 0, Shown = 0;        // coins: from machines and traps, and by the stated income
    int FirstFull = 0, Full = 0;       // seconds: when the warehouse was first full, and for how long in all
    double WorstShare = 1;             // of the income shown, in two minutes
    std::map<std::string, int> Bought; // by kind, also those of which there was none
};

class Resident {
public:
    Resident(int island, std::string never, Service service = Service::AtOnce, bool takesHelp = false)
        : _island(island), _never(std::move(never)), _service(service) {
        StartForBuyer(_game, island);
        const Subscription earning = _game.Mission().AllOf<CIncomeVfxSum>().OnEntityAdded.Subscribe(
            [this](Entity& earner, QEcs::AnyComponent) { _came += earner.GetValue<CIncomeVfxSum>().ToDouble(); });
        for (_second = 1;; ++_second) {
            const BigInt before = _game.Coins();
            _game.Frames().Run(FramesPerSecond, 1.0 / FramesPerSecond);
            Notes.Earned += (_game.Coins() - before).ToDouble();
            _shown += _game.Mission().GetValue<CSummaryIncomePerSec>();
            if (_second % 120 == 0) NoteShare();
            NoteWarehouse();
            if (_second == UsualStay[island - 1] * 60) break;

            BringWhatQuestsBring();
            ServeOrder();
            if (takesHelp) TakeHelp();
            for (int i = 0; i < PurchasesPerSecond && BuyBest(); ++i) {
            }
        }
        CountNextOrder();
    }

    Stay Notes;

private:
    // It is under way. Without its share it would be luck whether the last one has just paid.
    void CountNextOrder() {
        if (Notes.Orders == 0) return;
        const double share = std::min(1.0, (_second - _lastReward) * Notes.Orders / _lastReward);
        Notes.Orders += share;
        Notes.Earned += share * OrderPays * _game.Mission().GetValue<CSummaryIncomePerSecIgnoreBonus>();
    }

    void NoteShare() {
        if (_second > 120) Notes.WorstShare = std::min(Notes.WorstShare, _came / _shown);
        Notes.Came += std::exchange(_came, 0);
        Notes.Shown += std::exchange(_shown, 0);
    }

    void NoteWarehouse() {
        if (IsFull(_game.Slot("Warehouse")) && Notes.Full++ == 0) Notes.FirstFull = _second;
    }

    // Those whom they know come along with all that they have learnt. And from the third island on quests lead to the
    // ladder.
    void BringWhatQuestsBring() {
        GameContext& works = _game.Mission();
        for (Entity& manager : works.AllOf<CManager>()) {
            const Entity* building = GetSlot(works, GetManagerDef(manager)->Slot->Id);
            if (!building || !building->Has<COpened>()) continue;
            if (GetBuildingSlotDef(*building)->Managers().front() != GetManagerDef(manager)) continue;
            const int opened = _opened.try_emplace(building, _second).first->second;
            const int met = IslandOf(*building);
            const int level = met < _island ? 2 + _island - met : 1 + (_second - opened) / 600;
            if (const int missing = level - manager.GetValue<CManagerLevel>(); missing > 0)
                ManagersController::UpgradeManager(manager, false, missing);
        }
        if (_island < 3 || _second != 12 * 60) return;
        const auto* ladder = _game.Get<const IDbContext>().Get<ProductionBonusDefinition>(DbEntityId("ladder_x4"));
        works.Set<CProductionBonus>(ladder);
        AddTimer(*works.GetSingleEntity<CProductionBonus>(), ladder->Duration);
    }

    // The first that has it.
    int IslandOf(const Entity& building) {
        for (const MissionDefinition* mission : _game.Get<const IDbContext>().All<MissionDefinition>()) {
            if (std::ranges::count(
                    mission->Slots, GetBuildingSlotDef(building)->SlotId, &MissionSlotDefinition::SlotId))
                return mission->Index + 1;
        }
        return _island;
    }

    void ServeOrder() {
        Entity* order = FindOrder(_game.Mission().AllOf<CTradeOrder>(), TradeOrderType::Manual);
        const TradeOrderState state = order ? order->GetValue<CTradeOrderState>() : TradeOrderState::Cooldown;
        if (std::exchange(_order, state) != state) {
            _orderSince = _second;
            _comesRound = _second + _leisure(_luck);
        }
        if (_service == Service::Never || (_service == Service::AtLeisure && _second < _comesRound)) return;
        if (state == TradeOrderState::RewardNotReceived) {
            ++Notes.Orders;
            _lastReward = _second;
            auto [size, offer] = *GetFirstVariant(*order);
            const double income = _game.Mission().GetValue<CSummaryIncomePerSecIgnoreBonus>();
            offer.Rewards = {GameResourceReward::Soft(OrderPays * income)};
            order->Change<COrderGeneratedVariants>()->Value.Set(size, std::move(offer));
        }
        Buyer().ServeOrder(
            TradeOrderType::Manual, _service == Service::AtOnce ? TradeOrderSize::Big : TradeOrderSize(_size(_luck)));
    }

    // Faster traps or waste, whenever they are offered. Nothing else is in their channel.
    void TakeHelp() {
        Entity* channel = GetChannel(_game.Mission(), DbEntityId("panel_3"));
        if (channel->GetValue<CChannelState>() != ChannelState::WaitCurrentOffer) return;
        NoticeCollector untold;
        _game.Get<VideoBonusRewardDeliveryController>().TakeBonus(*channel, false, untold);
    }

    bool BuyBest() {
        const Buyer buyer;
        const std::vector<Buyer::Purchase> onSale = buyer.OnSale();
        const Buyer::Purchase* best = nullptr;
        for (const Buyer::Purchase& it : onSale) {
            const std::string kind = KindOf(it);
            Notes.Bought.try_emplace(kind);
            if (kind != _never && IsUseful(it) && (!best || it.FeltPrice() < best->FeltPrice())) best = &it;
        }
        if (!best || !buyer.CanAfford(*best)) return false;
        ++Notes.Bought[KindOf(*best)];
        best->Make();
        return true;
    }

    // While a raft is full, the boats have enough.
    static bool IsUseful(const Buyer::Purchase& it) {
        return !it.Building->Has<CBuildingSectorType>() || it.What == "opening" ||
               CalcFreeWeight(*it.Building->GetValue<CChildStorages>().First()) > 0;
    }

    RealGame _game{{.Seed = Seed()}};
    const int _island;
    const std::string _never;
    const Service _service;
    std::mt19937_64 _luck{Seed()};
    std::uniform_int_distribution<> _leisure{45, 90}, _size{0, 2};
    TradeOrderState _order = TradeOrderState::Cooldown;
    int _second = 0, _orderSince = 0, _comesRound = 0, _lastReward = 0;
    double _came = 0, _shown = 0; // coins: from machines and traps, and by the stated income
    std::map<const Entity*, int> _opened;
};

class Worth : public testing::TestWithParam<int> {};

TEST_P(Worth, OfEverythingOnSale) {
    const Stay all = Resident(GetParam(), "").Notes;
    fmt::print("seed {:2} island {}: {:.2g} coins, {:.0f} orders, came {:.0f} % at least\n", Seed(), GetParam(),
        all.Earned, all.Orders, 100 * all.WorstShare);
    EXPECT_GE(all.WorstShare, LeastShare);

    for (const auto& [kind, bought] : all.Bought) {
        if (IsIndispensable(kind)) continue;
        const Stay without = Resident(GetParam(), kind).Notes;
        const double coins = without.Earned / all.Earned, orders = without.Orders / all.Orders;
        fmt::print("seed {:2} island {} without {:23}: {:3.0f} % of the coins, {:3.0f} % of the orders; {:3} bought\n",
            Seed(), GetParam(), kind, 100 * coins, 100 * orders, bought);
        EXPECT_LE(std::min(coins, orders), MostWithoutOneKind) << "Nobody needs this: " << kind;
    }
}

TEST_P(Worth, IsThereWithoutHurryingToTheShip) {
    const Stay calm = Resident(GetParam(), "", Service::AtLeisure).Notes;
    const Stay idle = Resident(GetParam(), "Warehouse level", Service::Never).Notes;
    fmt::print(
        "seed {:2} island {} at leisure: {:.0f} orders, came {:.0f} %, warehouse full for {} s | without orders and "
        "more room: came {:.0f} %, full after {:.1f} min\n",
        Seed(), GetParam(), calm.Orders, 100 * calm.Came / calm.Shown, calm.Full, 100 * idle.Came / idle.Shown,
        idle.FirstFull / 60.0);
    EXPECT_GE(calm.Came / calm.Shown, LeastShare);
    EXPECT_EQ(calm.Full, 0);
    EXPECT_GT(idle.Full, 0);
    EXPECT_LE(idle.FirstFull, SoonFull);
}

TEST_P(Worth, OfBonusesForWhoLacksWhatTheyBring) {
    const struct {
        int Island; // where they are offered
        const char *Lacking, *Bonus;
        double Least; // times the coins that come without it
    } cases[] = {{2, "field trap", "faster traps", 1.2}, {3, "Boats vehicle", "waste", 1.05}};
    for (const auto& [island, lacking, bonus, least] : cases) {
        if (island != GetParam()) continue;
        const double plain = Resident(island, lacking).Notes.Earned;
        const double helped = Resident(island, lacking, Service::AtOnce, true).Notes.Earned;
        fmt::print("seed {:2} island {} without {}: {:.4g} coins, {:.4g} with all {} on offer\n", Seed(), island,
            lacking, plain, helped, bonus);
        EXPECT_GT(helped, plain * least);
    }
}

INSTANTIATE_TEST_SUITE_P(Islands, Worth, testing::ValuesIn(Shipped::Islands), testing::PrintToStringParamName());

} // namespace
