#pragma once

#include "base/event.h"
#include "base/services/service_hooks.h"
#include "engine/scene/template.h"
#include "framework/flow/async_initializable.h"
#include "ui/tooltips/tooltip.h"

#include <map>

namespace Vantor {

class AssetProvider;
class ScreenManager;

// Shows a small bubble at something that the player has tapped, one at a time. It closes at the next touch, and when a
// screen comes or goes.
class TooltipManager : public IAsyncInitializable, public ILateTickable, public IDisposable {
public:
    static constexpr auto TooltipLabel = "Tooltip";

    // The root stands on a canvas and holds nothing but the tooltip.
    TooltipManager(Engine::Ref<Engine::Transform> root, AssetProvider& assets, ScreenManager& screens);

    // The anchor is on a canvas or on the island. A tap on the anchor of the open tooltip only closes it.
    void ShowTooltip(const ITooltipViewModel& model, const Engine::Transform& anchor);
    void HideAll();

    Task<> InitializeAsync(CancellationToken token) override;
    void LateTick() override;
    void Dispose() override { _beforeShown = {}, _beforeHidden = {}; }

private:
    Engine::Ref<Engine::Transform> _root;
    AssetProvider& _assets;
    Subscription _beforeShown, _beforeHidden;
    std::map<TooltipType, Engine::Asset<Engine::Template>> _layouts;

    int _lastAnchor = 0; // its id; kept until the finger that has closed the tooltip lifts, which may be a click on it
    bool _isNew = false; // the touch that has opened it must not close it
};

} // namespace Vantor
