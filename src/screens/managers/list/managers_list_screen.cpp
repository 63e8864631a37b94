#include "screens/managers/list/managers_list_screen.h"

#include "base/log.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_components.h"
#include "buildings/model/children.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "framework/text/localization_helper.h"
#include "game/works/mission_slot_definition.h"
#include "scene/views/buildings/building_windows.h"
#include "shop/bank/bank_screen.h"

using namespace Engine;

namespace Client {

ManagersListScreen::ManagersListScreen(
    GameContext& game, const ManagersController& managers, const FinanceProcessor& finance)
    : _managers(managers),
      _finance(finance),
      _managersGroup(game.AllOf<CManager, CManagerLevel, CCardCount>()),
      _machinesForSale(game.GetGroup(Matcher().AllOf<CBuildingProdType, CPurchasePrice>().NoneOf<COpened>())) {}

void ManagersListScreen::OnShow() {
    Refresh();
    View().ScrollToStart();
    Listen(_managersGroup.OnEntityAdded, [this](Entity&, AnyComponent) { Refresh(); });
    Listen(Screens().AfterScreenHidden, [this](const UIScreen&) {
        if (Screens().TopScreen() == this) Refresh(); // cogs may have come
    });

    Listen(View().ButtonClick(),
        [this] { Screens().ShowAsync<BankScreen>({ShopType::Resources, BankScreen::Chests}).Forget(); });
}

void ManagersListScreen::Refresh() {
    std::vector<ManagerGroupViewModel> groups;
    const BuildingDefinition* building = nullptr;
    const Entity* nextMachine = FindNextMachine();
    for (Entity& manager : _managersGroup) {
        const ManagerDefinition& definition = *GetManagerDef(manager);
        if (std::exchange(building, definition.Slot->Building) != definition.Slot->Building)
            groups.push_back({LocalizationHelper::GetTranslation(building->NameTerm)});

        ManagerItemViewModel& card = groups.back().Views.emplace_back(_managers.ToViewModel(manager));
        if (nextMachine && GetBuildingSlotDef(*nextMachine)->Building() == building)
            card.NoBuilding = LocalizationHelper::GetTranslation(
                "Window/ManagersList/Next", _finance.GetLabel(nextMachine->GetValue<CPurchasePrice>()));
        if (definition.Status != ManagerStatus::Unlock) continue;
        card.OnClick = [this, args = ManagerDetailArgs{.Manager = manager}] {
            Screens().ShowAsync<IManagerDetailScreen>(args).Forget();
        };
    }
    View().RefreshList(groups);
}

// The cheapest of those that are not built yet: its manager is the next whom the player can hire.
const Entity* ManagersListScreen::FindNextMachine() const {
    const auto cost = [](const Entity& machine) { return CostOf(machine.GetValue<CPurchasePrice>()); };
    const Entity* next = nullptr;
    for (const Entity& machine : _machinesForSale)
        if (!next || cost(machine) < cost(*next)) next = &machine;
    return next;
}

Ref<Transform> ManagersListScreen::GetObject(TutorialObject anchor, std::optional<int>) const {
    if (anchor != TutorialObject::FirstManager) return {};
    if (const Ref<ManagerGroupView> group = View().FirstGroup()) return Ref(group->GetFirstManagerTm());
    Log::Error("Can't find ManagerGroupView");
    return {};
}

} // namespace Client
