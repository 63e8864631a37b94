#pragma once

#include "bonuses/video/channels/channel_queries.h"
#include "bonuses/video/channels/channel_state_controller.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/weights.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "ecs/components/timer.h"
#include "orders/test_orders.h"
#include "scene/camera/camera_move.h"
#include "ui/screens/screen_manager.h"

namespace Client {

// The video bonuses of the real game, in the hands of a test.
class TestBonuses {
public:
    explicit TestBonuses(RealGame& game) : _game(game) {}

    Entity& Channel(const std::string& id) { return *GetChannel(_game.Mission(), DbEntityId(id)); }
    ChannelStateController& States() { return _game.Get<ChannelStateController>(); }

    // Afterwards every bonus can be offered: the shredder has a manager, and the warehouse is somewhat over half full.
    // There is no trap, so boats and carts stand still.
    void BuildUp() {
        for (const Entity& channel : _game.Mission().AllOf<CChannel>()) {
            for (const auto& row : channel.GetValue<CChannel>()->VideoBonuses) {
                auto& bonus = const_cast<BonusBaseDefinition&>(*row);
                bonus.OnlyOnLevels.clear();
                bonus.Location = LocationType::None;
            }
        }
        _game.Get<BuildingUpgradeProcessor>().OpenBuilding(_game.Slot("Shredder_01"));
        GetManager(_game.Mission(), DbEntityId("Wren"))->Set<CManagerLevel>(1);
        TestOrders(_game).StockWarehouse("Shredded", CalcFreeWeight(_game.Storage("Warehouse@0")) * 3 / 5);
        _game.Get<CameraMove>().SetTarget(ByName::One("Shredder_01").Tm().Position());
        _game.Run(0.5);
    }

    // Lets its channel draw until it offers that bonus, or the one whose infoId is the name of that type; further
    // gifts have others. Null if it never does.
    Entity* Offer(const BonusBaseDefinition& bonus) {
        return OfferOne([&](const auto& offered) { return &*offered == &bonus; });
    }
    Entity* Offer(BonusType type) {
        for (const Entity& channel : _game.Mission().AllOf<CChannel>())
            for (const auto& bonus : channel.GetValue<CChannel>()->VideoBonuses)
                if (bonus->InfoId.Id() == Enums::Name(type)) return Offer(*bonus);
        return nullptr;
    }

    // By taps
    void Open(const Entity& channel) {
        _game.Run(0.5); // its button pops up
        const ChannelDefinition& definition = *channel.GetValue<CChannel>();
        Tap(definition.ViewType == ViewType::Bubble ? "Shredder_01/../Bubble/../_button"
                                                    : definition.Id.Id() + "/_btClick");
    }
    void Watch() { Tap("VideoBonusView/../_btWatch/_btWatchAds"); }
    void Buy() { Tap("VideoBonusView/../_btPay/../_btBuy"); }
    void Continue() { Tap("VideoBonusFeedbackNoticeView/../_btContinue"); }
    void Tap(const std::string& name) { _game.TapSoon(name, 15); }

private:
    Entity* OfferOne(const auto& isWanted) {
        for (Entity& channel : _game.Mission().AllOf<CChannel>()) {
            if (std::ranges::none_of(channel.GetValue<CChannel>()->VideoBonuses, isWanted)) continue;
            for (int draw = 0; draw < 200; ++draw) {
                States().SetStateWaitNextOffer(channel);
                States().TrySetWaitCurrentOfferState(channel, true);
                if (States().GetChannelState(channel) == ChannelState::WaitCurrentOffer &&
                    isWanted(channel.GetValue<CBonus>()))
                    return &channel;
            }
        }
        return nullptr;
    }

    RealGame& _game;
};

} // namespace Client
