/*
 * Shows one manager in a window and keeps it current while it is open. OnShow finds the manager
 * and starts listening, and a replaced component of that manager runs Refresh, which rebuilds the
 * view from a new model. The button starts the upgrade flow, which gets the window's token. What
 * the button says is settled last in Refresh, since it depends on the slot, the next level and the
 * player's means.
 */
#include "screens/managers/detail/manager_detail_screen.h"

#include "buildings/managers/manager_queries.h"
#include "buildings/model/slot_names.h"
#include "economy/finance/finance_processor.h"
#include "framework/assets/asset_provider.h"
#include "framework/text/localization_helper.h"
#include "game/works/slot_params_definition.h"
#include "screens/managers/detail/manager_upgrade_flow.h"

using namespace Engine;

namespace Client {

void ManagerDetailScreen::OnShow() {
    // A manager given directly wins over an id; the id is looked up only without one.
    _manager = Arguments().Manager ? Arguments().Manager.Get() : GetManager(_game, Arguments().ManagerId);
    if (!_manager) throw KeyNotFoundError("There is no manager " + Arguments().ManagerId.Id() + " in this location");

    Refresh();
    Listen(_manager->Events().OnComponentReplaced, [this](Entity&, AnyComponent) { Refresh(); });
    Listen(View().UpgradeClick(), [this] { _upgrade.RunAsync(_manager, Ref(View()), WhileShown()).Forget(); });
}

void ManagerDetailScreen::OnHide() {
    _enoughChanged.End();
    _manager = {};
    View().StopUpgradeVFX();
}

void ManagerDetailScreen::Refresh() {
    const ManagerDefinition& manager = *GetManagerDef(*_manager);
    const ManagerItemViewModel model = _managers.ToViewModel(*_manager);
    View().UpdateView(model);

    const VisualStepDefinition* look = GetVisualStep(_game, *_manager);
    View().SetBuilding(LocalizationHelper::GetTranslation(manager.Slot->Building->NameTerm),
        look ? _assets.GetSprite(look->IconName) : Asset<Sprite>(),
        look ? look->IconOutlineColor : BuildingOutlineColorType::White);

    // The old subscription ends before the early returns below. Otherwise it could still write the
    // former price on the button of a closed slot or of the last level.
    _enoughChanged.End();
    if (!model.SlotOpened) return View().SetSlotRestrictionTerm(GetSlotNameTermWithIndex(_configs, manager.SlotId));
    const ManagerLevelDefinition* next = manager.GetLevel(model.Level + 1, false);
    if (!next) return;
    const std::string label = model.Level == 0 ? LocalizationHelper::GetTranslation(ManagerDetailView::HireTerm)
                                               : _finance.GetLabel(next->Price);
    const bool hasCards = HasCardsForNextLevel(*_manager);
    // The label and hasCards are captured as copies, so new cards or a new level reach the button
    // only through another Refresh, which subscribes again.
    _enoughChanged = _finance.SubscribeEnoughChanged(
        next->Price, [=, this](bool isEnough) { View().SetPriceLabel(label, hasCards && isEnough); });
}

Ref<Transform> ManagerDetailScreen::GetObject(TutorialObject anchor, std::optional<int>) const {
    return anchor == TutorialObject::UnlockOrUpgradeManagerButton ? Ref(View().GetButtonTransform()) : Ref<Transform>();
}

} // namespace Client
