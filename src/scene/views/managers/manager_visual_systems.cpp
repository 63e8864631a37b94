/*
 * Two systems keep the manager slots in step with the game. The first shows or hides the slots'
 * roots by one game tag. The second goes through the visuals of opened production buildings, finds
 * the manager of each slot, and sets figure and silhouette by his level and card count. Both redo
 * their whole pass on each event, so the handlers simply call Initialize.
 */
#include "scene/views/managers/manager_visual_systems.h"

#include "buildings/managers/manager_queries.h"
#include "buildings/model/children.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "scene/views/buildings/upgrading/building_markers.h"
#include "scene/views/managers/manager_slot.h"

namespace Client {

ManagerVisibilityVisualSystem::ManagerVisibilityVisualSystem(VisualContext& visuals, GameTagsModel& tags)
    : _slots(visuals.AllOf<VManagerSlot>()), _tags(tags) {}

void ManagerVisibilityVisualSystem::Subscribe() {
    OnAdded(_slots, [this] { Initialize(); });
    _tagsChanged = _tags.TagsChanged.Subscribe([this] { Initialize(); });
}

void ManagerVisibilityVisualSystem::Initialize() {
    for (const Entity& visual : _slots) {
        if (const auto& slot = visual.GetValue<VManagerSlot>())
            slot->SetVisible(_tags.Has(GameTags::Visibility::Managers));
    }
}

OpenAutomationManagerVisualSystem::OpenAutomationManagerVisualSystem(GameContext& game, VisualContext& visuals)
    : _game(game),
      _managers(game.AllOf<CCardCount, CManagerLevel>()),
      _opened(game.AllOf<CBuildingProdType, COpened>()),
      _welcoming(game.AllOf<CManagerNew>()),
      _slots(visuals.AllOf<VManagerSlot>()) {}

void OpenAutomationManagerVisualSystem::Subscribe() {
    for (Group* group : {&_managers, &_opened, &_slots}) OnAdded(*group, [this] { Initialize(); });
    // Removal counts too: once CManagerNew is gone from a building, this pass sets the figure that
    // was left alone until then.
    OnAddedOrRemoved(_welcoming, [this] { Initialize(); });
}

void OpenAutomationManagerVisualSystem::Initialize() {
    for (const Entity& building : _opened) {
        for (const Entity& visual : building.GetValue<CVisualERef>()) {
            const auto& place = visual.GetValue<VManagerSlot>();
            // A visual without a slot yields no manager and is skipped, its silhouette included.
            const Entity* manager = place ? GetManager(_game, place->ManagerId()) : nullptr;
            if (!manager) continue;
            const bool isHired = manager->GetValue<CManagerLevel>() > 0;
            if (!building.Has<CManagerNew>()) place->SetPurchased(isHired);
            // Level 0 with 3 cards shows the silhouette. Level 0 with no cards hides it, and so
            // does level 1 with 3.
            if (const auto& mark = visual.GetValue<VManagerSilhouetteView>())
                mark->SetSilhouetteActive(!isHired && manager->GetValue<CCardCount>() > 0);
        }
    }
}

} // namespace Client
