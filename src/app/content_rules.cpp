/*
 * Gathers the checks that the features have for their definitions into one list. Nothing is
 * checked here: whoever calls a rule hands it the configs and a place for the faults. The rules go
 * in as they stand, except the one for crews, which also needs a way to let frames pass.
 */
#include "app/content_rules.h"

#include "activities/floor.h"
#include "animation/floor.h"
#include "bonuses/floor.h"
#include "buildings/floor.h"
#include "data/floor.h"
#include "economy/floor.h"
#include "framework/floor.h"
#include "game/floor.h"
#include "orders/floor.h"
#include "quests/floor.h"
#include "scene/floor.h"
#include "screens/floor.h"
#include "shop/floor.h"
#include "tutorial/floor.h"
#include "ui/floor.h"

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
    // Gives the check its third argument, so that the rule takes two like the others. The capture
    // is a copy, since the rule is called when this function has returned and its parameter is
    // gone.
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
