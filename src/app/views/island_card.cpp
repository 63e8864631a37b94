#include "app/views/island_card.h"

#include "base/text/format.h"
#include "economy/finance/finance_model.h"
#include "engine/scene/behaviour_type.h"
#include "framework/text/scientific_notation.h"
#include "game/world/core_model.h"
#include "game/world/mission_definition.h"

namespace Client {

void IslandCard::Describe(TypeRegistry& types) {
    Engine::BehaviourType<IslandCard>(types, "Client.Mission.IslandCard")
        .Field("_lbTitle", &IslandCard::_lbTitle)
        .Field("_lbMoney", &IslandCard::_lbMoney)
        .Inject(&IslandCard::Construct);
}

void IslandCard::Construct(const CoreModel& core, FinanceModel& finance) {
    _lbTitle->SetTerm(core.CurrentMissionDef()->TitleTerm);
    _amountsChanged = finance.AddResourceChanged([label = _lbMoney, &finance](const RewardViewOptions*) {
        using ScientificNotation::ToShortString;
        if (!label) return;
        label->SetText(Text::Format("<sprite name=soft> {0}     <sprite name=pearl> {1}",
            ToShortString(finance.Get(GameResourceId::SoftCurrency)),
            ToShortString(finance.Get(GameResourceId::HardCurrency))));
    });
}

} // namespace Client
