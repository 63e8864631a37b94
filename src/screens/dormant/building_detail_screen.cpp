/*
 * Shows a building's managers and its automation, and either sells that automation or leads on to
 * the manager's own window. Refresh draws everything anew from the entities, and runs when a
 * building gains CAutomation, when soft currency changes and when the manager's window closes.
 * CanHire decides both what the button says and what a click does, so the two agree. HireAsync
 * pays first and adds CAutomation afterwards.
 */
#include "screens/dormant/building_detail_screen.h"

#include "buildings/managers/manager_queries.h"
#include "buildings/managers/managers_controller.h"
#include "buildings/model/children.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "framework/text/localization_helper.h"

namespace Client {

using LocalizationHelper::GetTranslation;

void BuildingDetailScreen::OnShow() {
    View().SetTitleTerm(Slot().Building()->NameTerm);
    // CanHire is asked at the click, not when the button was drawn. The second branch reads the
    // manager's Id without a check: with no automation manager Refresh passes an empty title, and
    // the view hides the button.
    Listen(View().UpgradeClick(), [this] {
        (CanHire() ? HireAsync(Arguments().Building, WhileShown()) : OpenManagerAsync(Slot().AutomationManager()->Id))
            .Forget();
    });
    Listen(_game.AllOf<CBuilding, CAutomation>().OnEntityAdded, [this](Entity&, AnyComponent) { Refresh(); });
    // That first call is what fills the window, as OnShow never calls Refresh itself.
    _coinsChanged = _wallet.AddResourceChanged( // which calls it at once
        GameResourceId::SoftCurrency, [this](const GameResourceId&, const BigInt&, const BigInt&) { Refresh(); });
}

void BuildingDetailScreen::Refresh() {
    const Entity& building = *Arguments().Building;
    RefreshManagers();
    View().SetTotalIncome(building.GetValue<CManagerMultiplier>(1));

    if (CanHire()) {
        // Without a price the title is empty, which hides the button, and the && keeps IsEnough
        // from being asked about a null price.
        const PricePtr& price = building.GetValue<CAutomationManagerPrice>();
        return View().SetAutomation(GetTranslation("Window/BuildingDetail/HireToAutomate"),
            price ? _finance.GetLabel(price) : "", price && _finance.IsEnough(price), false);
    }
    // Either the building runs by itself already, or its manager is missing or below the level. If
    // level 5 is required and the manager has 3, the text names 5 and the button leads to him; at
    // 5, a building without CAutomation takes the branch above.
    View().SetAutomation(building.Has<CAutomation>()
                             ? GetTranslation("Window/BuildingDetail/Automating")
                             : GetTranslation("Window/BuildingDetail/UpgradeToHire", Slot().RequireAutoManagerLevel),
        Slot().AutomationManager() ? GetTranslation("Window/BuildingDetail/Upgrade") : "", true, true);
}

void BuildingDetailScreen::RefreshManagers() {
    std::vector<ManagerItemViewModel> others;
    // Managers without an entity give no card, so those that follow move up and the view's places
    // fill without gaps.
    for (const ManagerDefinition* manager : Slot().OtherManagers())
        if (auto card = CardOf(manager)) others.push_back(std::move(*card));
    View().SetManagers(CardOf(Slot().AutomationManager()), others);
}

std::optional<ManagerItemViewModel> BuildingDetailScreen::CardOf(const ManagerDefinition* manager) {
    const Entity* entity = manager ? GetManager(_game, manager->Id) : nullptr;
    if (!entity) return {};
    ManagerItemViewModel card = _managers.ToViewModel(*entity);
    card.OnClick = [this, manager] { OpenManagerAsync(manager->Id).Forget(); };
    return card;
}

bool BuildingDetailScreen::CanHire() const {
    const ManagerDefinition* manager = Slot().AutomationManager();
    // The null check has to stand before GetManagerLevel, which is given the dereferenced
    // definition.
    return !Arguments().Building->Has<CAutomation>() && manager &&
           GetManagerLevel(_game, *manager) >= Slot().RequireAutoManagerLevel;
}

Task<> BuildingDetailScreen::HireAsync(EntityWeakRef building, CancellationToken token) {
    co_await _finance.ProcessAsync(building->GetValue<CAutomationManagerPrice>());
    // The building may have gone during the wait. The token guards only GoBack: a window hidden
    // meanwhile still gets the automation added and the triggers told.
    if (!building) co_return;
    building->Add<CAutomation>();
    TellAll(_hiredTriggers, &IManagerHiredTrigger::Trigger, ToText(GetBuildingSlotDef(*building)->Building()->Id));
    if (!token.IsCancelled()) GoBack();
}

Task<> BuildingDetailScreen::OpenManagerAsync(DbEntityId managerId) {
    co_await Screens().ShowAndWaitAsync<IManagerDetailScreen>(ManagerDetailArgs{.ManagerId = managerId}, WhileShown());
    // The manager may have gained levels there, and neither listener of OnShow watches levels.
    // This call turns the button from leading on to hiring.
    Refresh();
}

const MissionSlotDefinition& BuildingDetailScreen::Slot() const { return *GetBuildingSlotDef(*Arguments().Building); }

} // namespace Client
