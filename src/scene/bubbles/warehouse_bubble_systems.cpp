/*
 * Works out whether each warehouse is empty or full, and shows the result in its bubble. The first
 * system counts what lies in the bays and sets or clears two flags on the warehouse; the second
 * listens for those flags coming and going and updates the bubbles. The flags are the link between
 * the two. Both go through every warehouse on each event instead of tracking which one changed.
 */
#include "scene/bubbles/warehouse_bubble_systems.h"

#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "buildings/model/weights.h"
#include "core/text/strings.h"
#include "game/world/core_model.h"
#include "scene/bubbles/components.h"
#include "scene/bubbles/ui_bubble.h"
#include "scene/views/buildings/building_slot.h"
#include "scene/views/visual_components.h"

namespace Client {

// Without the definition, or with a trigger value that is no number, the limit is 0. A count of
// units is never below that, so no warehouse is then marked as empty.
static int EmptyBelow(const IDbContext& configs) {
    const InteractionsDefinition* empty = FindInteraction(configs, "Warehouse", "CWarehouseEmpty");
    return empty ? Text::ParseNumber<int>(empty->TriggerValue).value_or(0) : 0;
}

// With a limit of 5 and an icon named box the text is "<5 <sprite name=box>": the first bracket is
// a plain less-than sign, the second opens the sprite tag.
static std::string EmptyText(const IDbContext& configs) {
    const InteractionsDefinition* empty = FindInteraction(configs, "Warehouse", "CWarehouseEmpty");
    if (!empty || !empty->InteractableType) return {};
    return Text::Format("<{0} <sprite name={1}>", EmptyBelow(configs), empty->InteractableType->BubbleIcon);
}

WarehouseBubbleSystem::WarehouseBubbleSystem(GameContext& game, const IDbContext& configs, const CoreModel& core)
    : _storages(game.AllOf<CWarehouseChildStorage, CStoredResources, CWeightCapacity>()),
      _capacities(game.AllOf<CLevelWarehouseCapacity>()),
      _warehouses(game.AllOf<CBuildingWarehouseType>()),
      _core(core),
      _emptyBelow(EmptyBelow(configs)) {}

void WarehouseBubbleSystem::Subscribe() {
    OnAdded(_capacities, [this] { Initialize(); });
    OnAdded(_storages, [this] { Initialize(); });
}

void WarehouseBubbleSystem::Initialize() {
    for (Entity& warehouse : _warehouses) {
        // A unit is one entry in a bay's CStoredResources; weight plays no part in this count.
        int units = 0;
        for (const Entity& bay : warehouse.GetValue<CChildStorages>())
            units += static_cast<int>(bay.GetValue<CStoredResources>().size());
        // The limit itself is not empty: with 5, four units set the flag and five clear it. In the
        // mission with index 0 it stays off.
        warehouse.SetFlag<CWarehouseEmpty>(units < _emptyBelow && _core.CurrentMissionDef()->Index > 0);
        warehouse.SetFlag<CWarehouseFull>(IsFull(warehouse));
    }
}

WarehouseBubbleVisualSystem::WarehouseBubbleVisualSystem(GameContext& game, const IDbContext& configs)
    : _empty(game.AllOf<CWarehouseEmpty>()),
      _full(game.AllOf<CWarehouseFull>()),
      _warehouses(game.AllOf<CBuildingWarehouseType>()),
      _emptyText(EmptyText(configs)),
      _fullText(GetBubbleIcon(FindInteraction(configs, "Warehouse", "CWarehouseFull"))) {}

void WarehouseBubbleVisualSystem::Subscribe() {
    OnAddedOrRemoved(_empty, [this] { Initialize(); });
    OnAddedOrRemoved(_full, [this] { Initialize(); });
}

void WarehouseBubbleVisualSystem::Initialize() {
    using enum UIBubble::BubbleType;
    for (const Entity& warehouse : _warehouses) {
        const Engine::Ref<UIBubble> bubble = BubbleOf(VisualContext::FirstOrDefaultView<VBuildingSlot>(warehouse));
        // A warehouse without a slot view, or whose view has no bubble below it, is passed over.
        if (!bubble) continue;
        if (warehouse.Has<CWarehouseEmpty>())
            bubble->ShowBubble(WarehouseEmpty, _emptyText, UIBubble::BubbleColor::Red);
        else if (warehouse.Has<CWarehouseFull>())
            bubble->ShowBubble(WarehouseFull, _fullText, UIBubble::BubbleColor::Red);
        else
            bubble->HideBubble();
    }
}

} // namespace Client
