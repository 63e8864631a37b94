/*
 * Turns a quest's reward into the picture and two lines of text on its journal card. The kind of
 * reward, found by dynamic_cast, picks the path: a chest, a manager's levels, or else a pack or
 * single reward that is added up as parts. Nothing is paid out here. The results are only texts
 * and an icon id, which stays empty where there is no picture.
 */
#include "quests/screens/quest_reward_preview.h"

#include "buildings/managers/manager_cards.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/managers/managers_card_chest_conditional.h"
#include "buildings/model/production_components.h"
#include "data/definitions/db_context.h"
#include "economy/chests/basic_conditionals.h"
#include "economy/chests/chest_reward.h"
#include "economy/chests/chest_reward_controller.h"
#include "economy/finance/finance_processor.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "screens/managers/rewards/manager_notice_processor.h"

#include <algorithm>

namespace Client {

namespace {

// Null for a rule that is none of these currencies, which the caller passes over.
RewardPtr CurrencyOfChestRule(const ChestConditional* rule, double amount, double incomePerSecond) {
    if (dynamic_cast<const HardCurrencyChestConditional*>(rule)) return GameResourceReward::Hard(amount);
    if (dynamic_cast<const SoftCurrencyChestConditional*>(rule)) return GameResourceReward::Soft(amount);
    if (dynamic_cast<const UpgradeCurrencyChestConditional*>(rule)) return GameResourceReward::Upgrade(amount);
    // This rule counts seconds of income: an amount of 600 at 2.5 per second becomes 1500 soft
    // currency.
    if (dynamic_cast<const IncomeTimeChestConditional*>(rule))
        return GameResourceReward::Soft(amount * incomePerSecond);
    return nullptr;
}

QuestRewardPreview PreviewLevels(const ManagersLevelReward& reward, const IDbContext& configs, GameContext& game) {
    using LocalizationHelper::GetTranslation;
    const ManagerDefinition& manager = *configs.Get<ManagerDefinition>(reward.Id);
    const std::string name = GetTranslation(manager.NameTerm);
    // Level 0 stands for a manager not hired yet, who gets the bare name. From level 3, a reward
    // of 2 levels announces level 5.
    const int level = GetManagerLevel(game, manager);
    const std::string caption =
        level == 0 ? name : GetTranslation(ManagerNoticeProcessor::UpgManagerTitleTerm, name, level + reward.LvlCount);
    return {manager.IconName.Id(), {RichTag::RelScale(80, caption)}}; // names are long
}

QuestRewardPreview PreviewParts(const std::vector<RewardPtr>& parts, const FinanceProcessor& finance) {
    int cards = 0;
    std::vector<GameResourceBigReward> sums;
    for (const RewardPtr& part : parts) {
        // A part that is neither cards nor a resource adds nothing to either line.
        if (const auto* card = dynamic_cast<const ManagersCardReward*>(part.get())) cards += card->Amount;
        const auto* resource = dynamic_cast<const IResourceReward*>(part.get());
        if (!resource) continue;
        // One sum for each resource, in the order of first appearance: parts of 100 and 50 of the
        // same one give a single 150.
        const auto sum = std::ranges::find(sums, resource->Id, &GameResourceBigReward::Id);
        if (sum != sums.end())
            sum->Amount += resource->Gain();
        else
            sums.emplace_back(resource->Id, resource->Gain());
    }
    std::string currencies;
    for (const GameResourceBigReward& sum : sums)
        currencies += (currencies.empty() ? "" : " ") + finance.GetLabel(std::make_shared<GameResourceBigReward>(sum));
    // Without cards the first line stays empty and the currencies keep to the second.
    return {{}, {cards > 0 ? RichTag::Sprite("cards") + std::to_string(cards) : "", currencies}};
}

} // namespace

QuestRewardPreview PreviewQuestReward(
    const RewardPtr& reward, const IDbContext& configs, const FinanceProcessor& finance, GameContext& game) {
    if (const auto* chest = dynamic_cast<const ChestReward*>(reward.get()))
        return PreviewQuestChest(
            *configs.Get<ChestDefinition>(chest->ChestId), finance, game.GetValue<CSummaryIncomePerSecIgnoreBonus>());
    if (const auto* levels = dynamic_cast<const ManagersLevelReward*>(reward.get()))
        return PreviewLevels(*levels, configs, game);
    const auto* pack = dynamic_cast<const PackReward*>(reward.get());
    // A single reward is treated as a pack of one.
    return PreviewParts(pack ? pack->Rewards : std::vector{reward}, finance);
}

QuestRewardPreview PreviewQuestChest(
    const ChestDefinition& chest, const FinanceProcessor& finance, double incomePerSecond) {
    const auto givesCards = [](const auto& rule) {
        return dynamic_cast<const ManagersCardChestConditional*>(rule.get()) != nullptr;
    };
    // One card rule is enough: the icon then stands alone, without amounts.
    if (std::ranges::any_of(chest.Conditionals, givesCards)) return {chest.IconId, {}};

    QuestRewardPreview preview;
    auto line = preview.Lines.begin();
    for (const auto& [rule, least] : ChestRewardController::GetChestConditionalsMinCount(chest)) {
        // The plus marks a minimum, as the chest may give more. Only a currency uses up a line.
        if (const RewardPtr currency = CurrencyOfChestRule(rule, least, incomePerSecond))
            *line++ = finance.GetLabel(currency) + "+";
        // Checked after each rule, so that a third currency is never written past the two lines.
        if (line == preview.Lines.end()) break;
    }
    return preview;
}

} // namespace Client
