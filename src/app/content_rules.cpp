#include "app/content_rules.h"

#include "activities/rules.h"
#include "animation/rules.h"
#include "bonuses/daily/rules.h"
#include "bonuses/ladder/rules.h"
#include "bonuses/offline/rules.h"
#include "bonuses/video/rules.h"
#include "buildings/managers/rules.h"
#include "data/definitions/record_visit.h"
#include "economy/catalogue/rules.h"
#include "economy/chests/rules.h"
#include "economy/finance/rules.h"
#include "framework/sound/rules.h"
#include "framework/text/rules.h"
#include "game/adaptive/rules.h"
#include "game/events/rules.h"
#include "game/works/rules.h"
#include "game/world/rules.h"
#include "orders/rules.h"
#include "quests/rules.h"
#include "scene/bubbles/rules.h"
#include "scene/rules.h"
#include "scene/views/buildings/rules.h"
#include "screens/map/rules.h"
#include "shop/offers/rules.h"
#include "shop/rules.h"
#include "tutorial/rules.h"
#include "ui/rules.h"

namespace Client {

std::vector<ContentRule> ContentRules(std::function<void()> playFrame) {
    std::vector<ContentRule> rules; // one line for each feature, in any order
    rules.push_back(CheckNoneIsNegative);
    rules.push_back(CheckTexts);
    rules.push_back(CheckMusic);
    rules.push_back(CheckUpdateDialogs);
    rules.push_back(CheckResources);
    rules.push_back(CheckPricesAndRewards);
    rules.push_back(CheckCatalogue);
    rules.push_back(CheckChests);
    rules.push_back(CheckShop);
    rules.push_back(CheckOffers);
    rules.push_back(CheckWorld);
    rules.push_back(CheckAdaptiveItems);
    rules.push_back(CheckEvents);
    rules.push_back(CheckWorks);
    rules.push_back(CheckManagerCards);
    rules.push_back(CheckOrders);
    rules.push_back(CheckQuests);
    rules.push_back(CheckActivities);
    rules.push_back([=](const IDbContext& configs, auto& faults) { CheckCrews(configs, playFrame, faults); });
    rules.push_back(CheckWorksTemplates);
    rules.push_back(CheckInteractions);
    rules.push_back(CheckMissionScenes);
    rules.push_back(CheckMap);
    rules.push_back(CheckVideoBonuses);
    rules.push_back(CheckTutorial);
    rules.push_back(CheckProductionBonuses);
    rules.push_back(CheckDailyBonus);
    rules.push_back(CheckOfflineBonuses);
    return rules;
}

} // namespace Client
