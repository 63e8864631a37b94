#pragma once

#include "buildings/model/children.h"
#include "ecs/contexts/game_context.h"
#include "ecs/contexts/visual_context.h"
#include "game/missions/tutorial_object.h"
#include "scene/views/buildings/building_windows.h"
#include "scene/views/visual_components.h"
#include "screens/upgrades/shared/upgrade_camera.h"
#include "screens/upgrades/shared/upgrade_cashier.h"
#include "screens/upgrades/shared/upgrade_widget.h"
#include "ui/screens/ui_window.h"

namespace Vantor {
class IDbContext;
}

namespace Client {

class BuildingUpgradeProcessor;

// A window in which a part of the works is upgraded while the island goes on above it. However much changes within a
// frame, its view is filled once. The island, a floor below, opens it by its `Mark`.
template <class ItsView, class Mark>
class UpgradeScreen : public UIWindow<ItsView, UpgradeArgs>, public Mark, public ITutorialObject, public ILateTickable {
public:
    using Args = UpgradeArgs;

    ScreenStyle Style() const override {
        return Enums::With(ScreenStyle::Default, ScreenStyle::DisableWorldCamera, false);
    }

    void LateTick() final { RefreshIfStale(); }

protected:
    UpgradeScreen(UpgradeCashier& cashier, UpgradeCamera& camera, GameContext& game, BuildingUpgradeProcessor& upgrades)
        : _cashier(cashier), _camera(camera), _game(game), _upgrades(upgrades) {}

    virtual void OnOpen() = 0;  // says what it watches and what it sells
    virtual void Refresh() = 0; // fills the view
    virtual void Focus() { LookAtBuildingAsync().Forget(); }

    // The one that was tapped, or the owner of the vehicle.
    Entity& Building() const { return *_building; }
    const MissionSlotDefinition& Slot() const { return *GetBuildingSlotDef(Building()); }
    void SwitchTo(Entity& building) {
        _building = building;
        _isStale = true;
        Focus();
    }

    // These two hold until the window closes. Coins are watched anyway. `buy` is called only while the offer is open,
    // however often the button repeats within a frame. What pays for itself may be held until the purse is empty.
    enum class Hold { LeavesHalf, SpendsAll };
    void Watch(Group& group) {
        for (auto* event : {&group.OnEntityAdded, &group.OnEntityRemoved})
            this->Listen(*event, [this](Entity&, AnyComponent) { _isStale = true; });
    }
    void Sell(UpgradeWidget& widget, std::function<void()> buy, Hold hold = Hold::LeavesHalf) {
        this->Listen(widget.Click(), [this, &widget, buy = std::move(buy), hold] {
            RefreshIfStale();
            if (!widget.CanBuy() || !_building) return;
            if (hold == Hold::LeavesHalf && !_cashier.MayGoOn(widget)) return widget.ResetButton();
            widget.Pulse();
            buy();
            _isStale = true;
        });
    }

    // Before the level after this one is bought. If that is a leap, a held button stops, so that the player sees what
    // they have reached.
    void CelebrateLeap(UpgradeWidget& widget, int level) const {
        const BuildingStepDefinition* step = FindStep(Slot().Multiplier->Steps, level + 1);
        if (!step || step->Level <= level) return;
        widget.ResetButton();
        widget.Celebrate();
    }

    static int CountOpened(const EntityList& children) {
        int count = 0;
        for (const Entity& child : children) count += child.Has<COpened>();
        return count;
    }

    Task<> LookAtBuildingAsync() {
        const auto middle = VisualContext::FirstOrDefaultView<VTutorialObjectRefPoint>(Building());
        return _camera.LookAtAsync(middle, *this->View().Window(), this->WhileShown());
    }

    UpgradeCashier& _cashier;
    UpgradeCamera& _camera;
    GameContext& _game;
    BuildingUpgradeProcessor& _upgrades;

private:
    void OnShow() final {
        const UpgradeArgs& args = this->Arguments();
        _building = args.IsBuilding ? args.Building : args.Building->GetValue<COwner>();
        _coinsChanged = _cashier.OnCoinsChanged([this] { _isStale = true; });
        this->Listen(this->View().OnShown, [this](UIShowFlags) { Focus(); }); // by then the window has its height
        this->Listen(this->Screens().AfterScreenHidden, [this](const UIScreen&) {
            if (this->Screens().TopScreen() == this) Focus(); // the one that has gone may have had the camera
        });
        OnOpen();
        _isStale = true;
        RefreshIfStale();
    }
    void OnHide() final {
        _building = {};
        _coinsChanged.End();
        _camera.Release();
    }
    void RefreshIfStale() {
        if (std::exchange(_isStale, false) && _building) Refresh();
    }

    EntityWeakRef _building;
    Subscription _coinsChanged;
    bool _isStale = false;
};

} // namespace Client
