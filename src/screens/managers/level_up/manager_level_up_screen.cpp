/*
 * Plays the celebration of a new level on the island. PlayAnimationAsync first checks that there
 * is something to show, then creates a Stage, whose constructor saves and changes cameras, input
 * and sorting orders and whose destructor puts them back. The steps of the view object run one
 * after the other while the Stage lives. Cancelling throws out of a step, and the Stage is then
 * undone in the same way as after a full run.
 */
#include "screens/managers/level_up/manager_level_up_screen.h"

#include "base/tasks/waits.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_components.h"
#include "ecs/contexts/visual_context.h"
#include "engine/drawing/renderers/sorting_group.h"
#include "scene/camera/camera_move.h"
#include "scene/camera/camera_zoom.h"
#include "scene/views/buildings/building_slot.h"
#include "scene/views/managers/manager_slot.h"
#include "scene/views/visual_components.h"
#include "screens/managers/level_up/manager_level_up_view_object.h"

using namespace Engine;

namespace Client {

// Holds all that the presentation changes, for as long as it lives.
class ManagerLevelUpScreen::Stage {
public:
    static constexpr float CloseUpWidth = 7.6f; // how much of the island is seen: a plot with its store

    // The initializers save layers, zoom and pivot position before the body changes them, so new
    // saved values belong there too.
    Stage(ManagerLevelUpScreen& screen, Ref<ManagerLevelUpViewObject> view, const BuildingSlotEcsComponent& slot,
        CancellationToken window)
        : _screen(screen),
          _view(view),
          _window(std::move(window)),
          _layers(screen._mainCamera->Layers),
          _zoom(screen._cameraZoom.CurrentZoom()),
          _place(screen._pivot->Tm().Position()) {
        // Half the width divided by the aspect is half the height: at an aspect of 2, 3.8 becomes
        // 1.9. This comes before Show, which scales the view to the camera's size.
        _screen._cameraZoom.SetZoom(CloseUpWidth / 2 / _screen._mainCamera->Aspect());
        _screen._cameraMove.TargetByPositionWithTimeAsync(slot.RefPoint(), 0).Forget();
        _view->Show(*_screen._mainCamera, slot.RefPoint());
        _screen._mainCamera->Layers = {Layer::World};
        _screen._uiCamera->SetEnabled(false);
        _screen._touchInput->SetEnabled(false);

        // The manager's place is part of the slot.
        for (const Ref<SortingGroup>& group : slot.Object().FindBelow<SortingGroup>()) {
            _lifted.emplace_back(group, group->Order());
            // Adding the old order keeps the parts of the building in their order among
            // themselves: 0 and 2 become 1001 and 1003.
            group->SetOrder(ManagerLevelUpViewObject::LiftedOrder + group->Order());
        }
    }

    // Runs on every way out of the coroutine, also when objects have been destroyed meanwhile,
    // hence the checks. The windows' camera is restored before the return for a missing view, as
    // it does not depend on the island.
    ~Stage() {
        for (const auto& [group, order] : _lifted)
            if (group) group->SetOrder(order);
        if (_screen._uiCamera) _screen._uiCamera->SetEnabled(true);
        if (!_view) return; // the island has gone

        _view->Hide();
        _screen._touchInput->SetEnabled(true);
        _screen._cameraZoom.SetZoom(_zoom);
        _screen._cameraMove.SetTarget(_place);
        if (!_window.IsCancelled()) _screen._mainCamera->Layers = _layers; // else its going has set them anew
    }

    Stage(const Stage&) = delete;

private:
    ManagerLevelUpScreen& _screen;
    const Ref<ManagerLevelUpViewObject> _view;
    const CancellationToken _window;
    const std::vector<Layer> _layers;
    const float _zoom;
    const Vec3 _place;                                      // of the camera's pivot
    std::vector<std::pair<Ref<SortingGroup>, int>> _lifted; // with the orders that they had
};

Task<> ManagerLevelUpScreen::PlayAnimationAsync(Args args, CancellationToken token) {
    token.ThrowIfCancelled();
    const auto slot = VisualContext::FirstOrDefaultView<VBuildingSlot>(*args.Building);
    const auto views = _mainCamera->Object().FindBelow<ManagerLevelUpViewObject>();
    // Left before the Stage exists, so there is nothing to undo.
    if (!args.Building->Has<COpened>() || !slot || views.empty()) co_return;

    const Ref<ManagerLevelUpViewObject> view = views.front();
    // It must be a named local: a temporary would undo everything before the first step.
    const Stage stage(*this, view, *slot, token);
    const Ref<ManagerSlotEcsComponent> place = FindPlaceOf(*args.Manager, *args.Building);
    // The level has been raised already, so one who was just hired has level 1 here.
    if (place && args.Manager->GetValue<CManagerLevel>() <= 1) {
        co_await RealDelay(0.2f, token);
        // The place may have gone during the delay.
        if (place) {
            place->SetPurchased(true);
            place->PlayOpenAnimation();
        }
        co_await RealDelay(0.4f, token);
    }
    co_await view->LightUpAsync(token);
    co_await view->ShowMultipliersAsync(args.OldMult, args.NewMult, token);
    co_await view->FadeOutAsync(token);
}

} // namespace Client
