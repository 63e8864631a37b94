/*
 * Turns one step of an offer into an analytics event, joining the item's ids and the place it was
 * shown with the player's current mission. The item comes from the arguments passed in, so a
 * caller can report a showing that has already ended.
 */
#include "shop/offers/window/offer_reporter.h"

#include "analytics/analytics_manager.h"
#include "analytics/event_names.h"
#include "analytics/parameters.h"
#include "economy/catalogue/bank_item_definition.h"
#include "game/world/core_model.h"
#include "game/world/level_name.h"

namespace Client {

void OfferReporter::Report(OfferOpenStatus status, const IScreenArgsWithBankItem& showing) const {
    const BankItemDefinition& item = *showing.Definition;
    _analytics.LogEvent(AnalyticsTriggers::OfferInteract,
        {ParameterOf<"status", OfferOpenStatus>(status), ParameterOf<"offer_id">(item.MainReward()->AnalyticsId),
            SkuParameter(item.Id.Id()), ParameterOf<"sku_group">(item.ViewId), PlacementParameter(showing.RootWindow),
            LevelParameter(_core.CurMissionNumber()), LevelNameOf(_core.CurrentMissionDef())});
}

} // namespace Client
