#include "scene/views/managers/manager_visual_systems.h"

#include "buildings/managers/manager_queries.h"
#include "buildings/model/children.h"
#include "buildings/production/building_queries.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "scene/views/buildings/upgrading/building_markers.h"
#include "scene/views/managers/manager_slot.h"

#include <algorithm>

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
      _withManager(game.GetGroup(Matcher().AllOf<CBuilding, COpened, CManagerPurchased>().NoneOf<CManagerNew>())),
      _slots(visuals.AllOf<VManagerSlot>()),
      _silhouettes(visuals.AllOf<VManagerSilhouetteView>()) {}

void OpenAutomationManagerVisualSystem::Subscribe() {
    OnAdded(_withManager, [this] { ShowFigures(); });
    OnAdded(_slots, [this] { ShowFigures(); });
    OnAddedOrRemoved(_managers, [this] { ShowSilhouettes(); });
    OnAdded(_opened, [this] { ShowSilhouettes(); });
    OnAdded(_silhouettes, [this] { ShowSilhouettes(); });
}

void OpenAutomationManagerVisualSystem::Initialize() {
    ShowFigures();
    ShowSilhouettes();
}

void OpenAutomationManagerVisualSystem::ShowFigures() const {
    for (const Entity& building : _withManager) {
        for (const auto& slot : VisualContext::EnumerateViewsFor<VManagerSlot>(building)) slot->SetPurchased(true);
    }
}

void OpenAutomationManagerVisualSystem::ShowSilhouettes() const {
    const auto canBeHired = [this](const ManagerDefinition* definition) {
        const Entity* manager = GetManager(_game, definition->Id);
        return manager && manager->GetInt<CManagerLevel>() == 0 && manager->GetInt<CCardCount>() > 0;
    };
    for (const Entity& building : _opened) {
        const bool isWanted = std::ranges::any_of(GetBuildingSlotDef(building)->Managers(), canBeHired);
        for (const auto& view : VisualContext::EnumerateViewsFor<VManagerSilhouetteView>(building))
            view->SetSilhouetteActive(isWanted);
    }
}

} // namespace Client
