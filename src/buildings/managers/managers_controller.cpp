/*
 * Raises managers' levels and puts together what their cards show. UpgradeManager sets the level
 * and makes the notice; UpgradeManagerAsync calls it and passes the notice on to the notice
 * controller. ToViewModel changes nothing: it joins the definition, the translated name and the
 * sprite with the manager's present state.
 */
#include "buildings/managers/managers_controller.h"

#include "buildings/managers/manager_queries.h"
#include "economy/notices/notice_controller.h"
#include "framework/text/localization_helper.h"
#include "game/adaptive/location_adaptive_items_service.h"

#include <algorithm>

namespace Client {

namespace {

// Nothing for a level without a record, such as one past the last, so that each caller picks its
// own fallback.
std::optional<std::int64_t> ManagerMultiplierAt(const ManagerDefinition& manager, int level) {
    const ManagerLevelDefinition* record = manager.GetLevel(level, false);
    return record ? std::optional(record->Multiplier) : std::nullopt;
}

} // namespace

NoticePtr ManagersController::UpgradeManager(Entity& manager, bool enableNotify, int levelCount) {
    const ManagerDefinition& definition = *GetManagerDef(manager);
    const int before = manager.GetValue<CManagerLevel>();
    // The gain is held between 0 and the levels that are left: at level 3 of 5, a count of 4 leads
    // to 5, and a count of -1 leaves 3.
    const int after = before + std::max(0, std::min(levelCount, definition.MaxLevel() - before));
    if (after != before) manager.Set<CManagerLevel>(after); // every setting counts as a level gained
    // The level is already set by now, so switching notices off does not hold back the upgrade.
    if (!enableNotify) return nullptr;

    auto notice = std::make_shared<ManagerNotice>();
    notice->Manager = manager;
    // This goes by the level before the change, since the entity already holds the new one.
    notice->IsNew = before == 0;
    notice->PreviousMultiplier = ManagerMultiplierAt(definition, before).value_or(1);
    notice->CurrentMultiplier = ManagerMultiplierAt(definition, after).value_or(1);
    return notice;
}

Task<> ManagersController::UpgradeManagerAsync(Entity& manager, bool enableNotify, int levelCount) {
    NoticePtr notice = UpgradeManager(manager, enableNotify, levelCount);
    // With no notice there is nothing to present, and an empty task is returned.
    return notice ? _notices.NotifyAsync(std::move(notice)) : Task<>();
}

ManagerItemViewModel ManagersController::ToViewModel(const Entity& manager, std::optional<int> forceLevel) const {
    const ManagerDefinition& definition = *GetManagerDef(manager);
    // A forced level changes the level, the cards for the next one and both multipliers. The card
    // count and the slot stay as they really are.
    const int level = forceLevel.value_or(manager.GetValue<CManagerLevel>());
    return {.Id = definition.Id,
        .Name = LocalizationHelper::GetTranslation(definition.NameTerm),
        .Icon = _items.GetSprite(definition.IconName.Id(), LocationItemsType::Current),
        .CardType = definition.CardType,
        .CardColorType = definition.CardColorType,
        .SlotOpened = IsManagerSlotOpened(_game, manager),
        .Level = level,
        .CurrentCardCount = manager.GetValue<CCardCount>(),
        .NextCardCount = GetRequiredCardCount(manager, level),
        .CurrentMultiplier = level > 0 ? ManagerMultiplierAt(definition, level).value_or(1) : 1,
        .NextMultiplier = ManagerMultiplierAt(definition, level + 1)};
}

} // namespace Client
