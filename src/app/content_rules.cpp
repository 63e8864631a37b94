#include "app/content_rules.h"

#include "economy/catalogue/rules.h"
#include "economy/chests/rules.h"
#include "economy/finance/rules.h"
#include "game/works/rules.h"
#include "game/world/rules.h"
#include "ui/rules.h"

namespace Client {

std::vector<ContentRule> ContentRules() {
    std::vector<ContentRule> rules; // one line for each feature, in any order
    rules.push_back(CheckUpdateDialogs);
    rules.push_back(CheckResources);
    rules.push_back(CheckPricesAndRewards);
    rules.push_back(CheckCatalogue);
    rules.push_back(CheckChests);
    rules.push_back(CheckWorld);
    rules.push_back(CheckWorks);
    return rules;
}

} // namespace Client
