/*
 * Keeps a store's visible units in step with the goods it holds. UpdateView works out the
 * difference, frees places through Remove, fills them through Add, and tells the handover, which
 * shows units on their way between stores. LiftTopUnit may run ahead of this: it hides a unit by
 * switching its anchor off, and Remove later settles that place. Initialize has to come first,
 * since it makes the places and supplies the templates.
 */
#include "scene/views/stores/stored_res.h"

#include "base/log.h"
#include "buildings/storage/transfer_controller.h"
#include "engine/motion/tween.h"
#include "framework/assets/object_pool.h"
#include "framework/helpers/game_object_extensions.h"
#include "game/works/production_resource_definition.h"
#include "scene/views/stores/unit_handover.h"
#include "scene/views/visual_components.h"

#include <algorithm>

namespace Client {

using namespace Engine;

void StoredResEcsComponent::AddToEntity(Entity& visual) {
    visual.Set<VStoredResView>(*this);
    visual.Set<VStoredResVisualState>(Ref(*this));
}

void StoredResEcsComponent::Initialize(const UnitTemplates& resPrefabs, bool sortAfterRemove) {
    // Only the address is kept, so the templates must outlive this view.
    _resPrefabs = &resPrefabs;
    // Once switched on, sorting stays on, whatever later calls pass.
    _sortAfterRemove |= sortAfterRemove;
    _places.resize(_resRefs.size());
    _come.reserve(_resRefs.size());
    _gone.reserve(_resRefs.size());
}

// A bonus may heap more on a store than it has room for. Those units are seen as places come free.
void StoredResEcsComponent::UpdateView(const Units& resources, int capacity) {
    const auto shown = std::min(std::ssize(resources), std::ssize(_places));
    const auto buried = std::ssize(resources) - shown;
    // 12 units on 10 places are an error if the capacity is 12, as there should be a place for
    // each. With a capacity of 10 the other 2 are a bonus and count as buried.
    if (buried > 0 && shown < capacity && !_isHeap)
        return Log::Error("You try to set resources array with length {0} to view with only {1} refs", resources.size(),
            _places.size());

    // Each good already in place strikes one of its kind off the newcomers, and what finds no
    // match has gone. With A, A, B in place and A, B, B to show, one B comes and one A goes.
    _come.assign(resources.begin(), resources.begin() + shown);
    _gone.clear();
    for (const Place& place : _places) {
        if (place.Good && !RemoveUnit(_come, place.Good)) _gone.push_back(place.Good);
    }
    // Removing first frees the places that Add needs. As no more units are shown than there are
    // places, Add finds one for each.
    for (const ProductionResourceDefinition* good : _gone) Remove(good);
    for (const ProductionResourceDefinition* good : _come) Add(good);
    if (_sortAfterRemove && _gone.size() > _come.size()) CloseRanks();
    // Units that leave the buried part have no model of their own, so they set off from the top
    // one. When 5 buried become 2, three leave.
    for (const Ref<Transform> top = TopAnchor(); top && _buried > buried; --_buried) _handover->Leave(*top);
    _buried = buried;
    _isFirstUpdate = false;
}

void StoredResEcsComponent::Add(const ProductionResourceDefinition* good) {
    const auto model = _resPrefabs->find(good->Id);
    if (model == _resPrefabs->end()) throw KeyNotFoundError(Text::Format("There is no unit of {0}", good->Id));

    const auto index = std::ranges::find(_places, nullptr, &Place::Good) - _places.begin();
    const Ref<SceneObject> unit = ObjectPool::Spawn(model->second->Object(), _resRefs[index].Get());
    _places[index] = {good, unit};
    // What a store holds at its first update was there already and does not fly in.
    if (!_isFirstUpdate) _handover->Arrive(unit->Tm());
}

void StoredResEcsComponent::Remove(const ProductionResourceDefinition* good) {
    // A lifted unit of this good is preferred, because it has already been seen leaving; failing
    // that, the last one found is taken. The good must be in some place, which holds for those in
    // _gone.
    int index = -1;
    for (int i = 0; i < std::ssize(_places); ++i) {
        if (_places[i].Good != good) continue;
        index = i;
        if (IsLifted(i)) break;
    }
    const Ref<SceneObject> unit = std::exchange(_places[index], {}).Unit;
    // A unit still in sight goes to the handover. A lifted one had its departure announced by
    // LiftTopUnit, so it returns to the pool and its anchor is switched on for the next unit.
    if (!IsLifted(index)) return _handover->TakeBack(*unit);
    ObjectPool::Recycle(unit, 0, ObjectPool::ClearParent);
    _resRefs[index]->Object().SetActive(true);
}

// The last units slide into the gaps.
void StoredResEcsComponent::CloseRanks() {
    constexpr float seconds = 0.25f;
    // Works from both ends: A, gap, B, C becomes A, C, B, gap. The order of goods is not kept, and
    // lifted units stay where they are.
    for (int gap = 0, last = static_cast<int>(_places.size()) - 1; gap < last;) {
        if (_places[gap].Good) {
            ++gap;
        } else if (!_places[last].Good || IsLifted(last)) {
            --last;
        } else {
            _places[gap] = std::exchange(_places[last], {});
            Transform& unit = _places[gap].Unit->Tm();
            Tweens::KillTarget(unit); // it may still be on its way here
            // Taken before the change of parent, which resets the unit's position, and restored
            // after it, so the slide starts where the unit was seen.
            const Vec3 place = unit.Position();
            AddChildResetPRS(*_resRefs[gap], unit);
            unit.SetPosition(place);
            Tweens::MoveLocal(unit, {}, seconds);
        }
    }
}

Ref<Transform> StoredResEcsComponent::TopAnchor() const {
    for (int i = static_cast<int>(_places.size()) - 1; i >= 0; --i) {
        if (_places[i].Good && !IsLifted(i)) return _resRefs[i];
    }
    return {};
}

void StoredResEcsComponent::LiftTopUnit(Vec3 letGoAt, float seconds) {
    constexpr float grace = 0.2f; // the logic may be some frames later than the crane
    const Ref<Transform> anchor = TopAnchor();
    if (!anchor) return;
    // This hides the unit along with its anchor, and TopAnchor then skips the place, so a second
    // lift takes the next unit.
    anchor->Object().SetActive(false);
    _handover->LeaveLater(letGoAt, anchor->Rotation(), seconds);
    // The anchor comes back even if the logic never removes the unit, which is then seen again:
    // after 0.7 seconds for a lift of 0.5. The store may be gone by then, hence the check.
    Tweens::Call(seconds + grace, [anchor] {
        if (anchor) anchor->Object().SetActive(true);
    });
}

} // namespace Client
