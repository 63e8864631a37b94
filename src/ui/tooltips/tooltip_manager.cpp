/*
 * Shows a tooltip as a pooled copy of the layout that matches the model's kind, placed under one
 * root. InitializeAsync has to fill the map of layouts before ShowTooltip can find one.
 * ShowTooltip, LateTick and the two screen subscriptions meet in HideAll, which empties the root,
 * while _lastAnchor and _isNew carry what a tap has done over to the ticks after it.
 */
#include "ui/tooltips/tooltip_manager.h"

#include "engine/input/touch.h"
#include "framework/assets/asset_provider.h"
#include "framework/assets/object_pool.h"
#include "framework/helpers/ui_extensions.h"
#include "ui/input/ui_input_extensions.h"
#include "ui/screens/screen_manager.h"

#include <algorithm>

using namespace Engine;

namespace Vantor {

TooltipManager::TooltipManager(Ref<Transform> root, AssetProvider& assets, ScreenManager& screens)
    : _root(root),
      _assets(assets),
      _beforeShown(screens.BeforeScreenShown.Subscribe([this](const UIScreen&) { HideAll(); })),
      _beforeHidden(screens.BeforeScreenHidden.Subscribe([this](const UIScreen&) { HideAll(); })) {}

Task<> TooltipManager::InitializeAsync(CancellationToken) {
    for (const Asset<Template>& layout : co_await _assets.LoadByLabelAsync<Template>(TooltipLabel)) {
        const TooltipType type = layout->Object().Find<ITooltip>()->Type();
        // emplace keeps the first layout of a kind and reports false for a second, which makes the
        // initialization fail.
        if (!_layouts.emplace(type, layout).second)
            throw InvalidOperationError("There are two tooltips of the kind " + Enums::Name(type));
    }
}

void TooltipManager::ShowTooltip(const ITooltipViewModel& model, const Transform& anchor) {
    HideAll();
    // The exchange forgets the anchor in either case. With 7 remembered, a tap on 7 stops here and
    // leaves 0, so the tap after that opens the tooltip again.
    if (std::exchange(_lastAnchor, 0) == anchor.Id()) return;
    const auto layout = _layouts.find(model.Type());
    if (layout == _layouts.end()) return Log::Error("There is no tooltip of the kind {0}", Enums::Name(model.Type()));
    _lastAnchor = anchor.Id();
    _isNew = true;

    using namespace UIExtensions;
    const Vec3 seen = ConvertWorldPosition(anchor.Position(), CameraOf(anchor.Object()), CameraOf(_root->Object()));
    const Vec3 place(Vec2(_root->ToLocal(seen)), 0);
    ObjectPool::Spawn(layout->second->Object(), _root.Get(), place)->Find<ITooltip>()->SetInfo(model);
}

void TooltipManager::HideAll() { ObjectPool::Clear(*_root); }

void TooltipManager::LateTick() {
    // The exchange stands first so that the flag is cleared in this tick whether or not a finger
    // is down.
    if (!std::exchange(_isNew, false) && UiInputExtensions::IsUserAnytherePressed()) HideAll();

    const auto isDown = [](const Finger& finger) { return finger.Phase != FingerPhase::Ended; };
    if (_root->ChildCount() == 0 && std::ranges::none_of(Touch::Fingers(), isDown)) _lastAnchor = 0;
}

} // namespace Vantor
