/*
 * Lists the managers in groups by building and opens the detail window of the one that is pressed.
 * Refresh turns the entities into view models and hands them to the view in one go; it runs on
 * show and when the entity group reports an addition.
 */
#include "screens/managers/list/managers_list_screen.h"

#include "base/log.h"
#include "buildings/managers/manager_queries.h"
#include "framework/text/localization_helper.h"
#include "game/works/building_definition.h"
#include "game/works/slot_params_definition.h"
#include "scene/views/buildings/building_windows.h"
#include "shop/bank/bank_screen.h"

using namespace Engine;

namespace Client {

ManagersListScreen::ManagersListScreen(GameContext& game, const ManagersController& managers)
    : _managers(managers), _managersGroup(game.AllOf<CManager, CManagerLevel, CCardCount>()) {}

void ManagersListScreen::OnShow() {
    Refresh();
    // Only on show; a Refresh while the list is open does not ask for it.
    View().ScrollToStart();
    Listen(_managersGroup.OnEntityAdded, [this](Entity&, AnyComponent) { Refresh(); });
    Listen(View().ButtonClick(),
        [this] { Screens().ShowAsync<BankScreen>({ShopType::Resources, BankScreen::Chests}).Forget(); });
}

void ManagersListScreen::Refresh() {
    std::vector<ManagerGroupViewModel> groups;
    const BuildingDefinition* building = nullptr;
    for (Entity& manager : _managersGroup) {
        const ManagerDefinition& definition = *GetManagerDef(manager);
        // The exchange stores this building and returns the previous one, so a group starts
        // wherever the two differ. Managers of one building must therefore follow each other: A,
        // A, B, A would make three groups. The null at the start gives the first manager a group,
        // which back() below needs.
        if (std::exchange(building, definition.Slot->Building) != definition.Slot->Building)
            groups.push_back({LocalizationHelper::GetTranslation(building->NameTerm)});

        ManagerItemViewModel& card = groups.back().Views.emplace_back(_managers.ToViewModel(manager));
        // A manager of another status keeps the card but gets no click handler here.
        if (definition.Status != ManagerStatus::Unlock) continue;
        // The arguments are captured as a copy, because the handler runs long after this loop.
        card.OnClick = [this, args = ManagerDetailArgs{.Manager = manager}] {
            Screens().ShowAsync<IManagerDetailScreen>(args).Forget();
        };
    }
    View().RefreshList(groups);
}

Ref<Transform> ManagersListScreen::GetObject(TutorialObject anchor, std::optional<int>) const {
    if (anchor != TutorialObject::FirstManager) return {};
    if (const Ref<ManagerGroupView> group = View().FirstGroup()) return Ref(group->GetFirstManagerTm());
    Log::Error("Can't find ManagerGroupView");
    return {};
}

} // namespace Client
