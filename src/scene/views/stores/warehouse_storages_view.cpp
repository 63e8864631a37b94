/*
 * Draws a warehouse's capacity as lines on the floor. The component turns weights into numbers of
 * lines, fills the bays in list order and hands each its share. The bay then stretches two sprites
 * between its dividers, one over all closed lines and one over the buyable ones at their start.
 * Nothing is redrawn while both capacities stay the same.
 */
#include "scene/views/stores/warehouse_storages_view.h"

#include "scene/views/visual_components.h"

#include <glm/geometric.hpp>

#include <algorithm>

namespace Client {

using namespace Engine;

void WarehouseBayLines::Check() const {
    if (Count() < 1) throw FormatError("A line needs two _dividerRefs");
}

void WarehouseBayLines::Show(int opened, int buyable) {
    Cover(*_closedLines, opened, Count() - opened);
    Cover(*_canBeOpenedLines, opened, buyable);
}

// Each marking keeps its height above the floor.
void WarehouseBayLines::Cover(SpriteRenderer& marking, int firstLine, int lines) const {
    marking.Object().SetActive(lines > 0);
    if (lines == 0) return;
    // With five dividers, one open line and two to buy, the closed marking runs from divider 1 to
    // 4 and the buyable one from 1 to 3.
    const Vec3 start = _dividerRefs[firstLine]->Position(), end = _dividerRefs[firstLine + lines]->Position();
    const Vec3 middle = (start + end) / 2.f;
    marking.Tm().SetPosition({middle.x, marking.Tm().Position().y, middle.z});
    marking.SetSize({glm::distance(start, end), marking.Size().y});
}

void WarehouseStoragesViewEcsComponent::AddToEntity(Entity& visual) { visual.Set<VWarehouseStoragesView>(*this); }

int WarehouseStoragesViewEcsComponent::Room() const {
    int lines = 0;
    for (const Ref<WarehouseBayLines>& bay : _storageLayouts) lines += bay->Count();
    return lines * _weightPerLine;
}

void WarehouseStoragesViewEcsComponent::UpdateView(int currCapacity, int possibleCapacity) {
    if (currCapacity == _currCapacity && possibleCapacity == _possibleCapacity) return;
    _currCapacity = currCapacity;
    _possibleCapacity = possibleCapacity;

    // Whole lines only: with 10 to a line, a capacity of 25 opens 2.
    int opened = currCapacity / _weightPerLine, buyable = possibleCapacity / _weightPerLine;
    for (const Ref<WarehouseBayLines>& bay : _storageLayouts) {
        // Two bays of 4 lines, with 5 open and 2 buyable, get 4 and 0, then 1 and 2.
        const int openedHere = std::min(opened, bay->Count());
        const int buyableHere = std::min(buyable, bay->Count() - openedHere);
        bay->Show(openedHere, buyableHere);
        opened -= openedHere;
        buyable -= buyableHere;
    }
}

void WarehouseStoragesViewEcsComponent::Check() const {
    if (_weightPerLine < 1) throw FormatError("_weightPerLine must be at least 1");
}

} // namespace Client
