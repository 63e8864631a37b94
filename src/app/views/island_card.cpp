/*
 * Describes the card's fields to the engine and fills the card when it is constructed: the title
 * there and then, the two amounts from a callback on resource changes. The subscription is kept in
 * a member, which ties the callback to the card.
 */
#include "app/views/island_card.h"

#include "economy/finance/finance_model.h"
#include "engine/scene/behaviour_type.h"
#include "framework/text/scientific_notation.h"
#include "game/world/core_model.h"
#include "game/world/mission_definition.h"

namespace Client {

void IslandCard::Describe(TypeRegistry& types) {
    Engine::BehaviourType<IslandCard>(types, "Client.Mission.IslandCard")
        .Field("_lbTitle", &IslandCard::_lbTitle)
        .Field("_lbCoins", &IslandCard::_lbCoins)
        .Field("_lbPearls", &IslandCard::_lbPearls)
        .Inject(&IslandCard::Construct);
}

void IslandCard::Construct(const CoreModel& core, FinanceModel& finance) {
    _lbTitle->SetTerm(core.CurrentMissionDef()->TitleTerm);
    _amountsChanged =
        finance.AddResourceChanged([coins = _lbCoins, pearls = _lbPearls, &finance](const RewardViewOptions*) {
            using ScientificNotation::ToShortString;
            // The label references are copied into the callback, so a missing label can be noticed
            // without touching the card.
            if (!coins) return;
            coins->SetText(ToShortString(finance.Get(GameResourceId::SoftCurrency)));
            pearls->SetText(ToShortString(finance.Get(GameResourceId::HardCurrency)));
        });
}

} // namespace Client
