#pragma once

#include "base/time/interval.h"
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

// A window in which a part of the works is upgraded while the island goes on above it. However much changes, its view
// is filled ten times a second at most. The island, a floor below, opens it by its `Mark`.
template <class ItsView, class Mark>
class UpgradeScreen : public UIWindow<ItsView, UpgradeArgs>, public Mark, public ITutorialObject, public ILateTickable {
public:
    using Args = UpgradeArgs;

    ScreenStyle Style() const override {
        return Enums::With(ScreenStyle::Default, ScreenStyle::DisableWorldCamera, false);
    }

    void LateTick() final {
        if (_isStale && _sinceRefresh.HasPassed()) RefreshNow();
    }

protected:
    UpgradeScreen(UpgradeCashier& cashier, UpgradeCamera& camera, GameContext& game, BuildingUpgradeProcessor& upgrades)
        : _cashier(cashier), _camera(camera), _game(game), _upgrades(upgrades) {}

    virtual void OnOpen() = 0;  // says what it watches and what it sells
    virtual void Refresh() = 0; // fills the view, beside what it sells
    virtual void Focus() { LookAtBuildingAsync().Forget(); }

    // The one that was tapped, or the owner of the vehicle.
    Entity& Building() const { return *_building; }
    const MissionSlotDefinition& Slot() const { return *GetBuildingSlotDef(Building()); }
    void SwitchTo(Entity& building) {
        _building = building;
        RefreshNow();
        Focus();
    }

    // What a held button leaves in the purse. It may spend all on what pays for itself.
    enum class Hold { LeavesHalf, SpendsAll };

    // These two last until the window closes. Coins are watched anyway. `buy` is called only while the model's offer is
    // open at that moment, whatever the widget still shows.
    void Watch(Group& group) {
        for (auto* event : {&group.OnEntityAdded, &group.OnEntityRemoved})
            this->Listen(*event, [this](Entity&, AnyComponent) { _isStale = true; });
    }
    void Sell(UpgradeWidget& widget, std::function<UpgradeViewModel()> model, std::function<void()> buy,
        Hold hold = Hold::LeavesHalf) {
        _forSale.push_back({&widget, model});
        this->Listen(widget.Click(), [this, &widget, model = std::move(model), buy = std::move(buy), hold] {
            const std::optional<UpgradeOffer> offer = _building ? model().Offer : std::nullopt;
            if (offer && offer->LeadOn) return offer->LeadOn();
            if (!offer || !offer->IsOpen()) return;
            if (hold == Hold::LeavesHalf && !_cashier.MayGoOn(widget.IsRepeating(), offer->Coins))
                return widget.ResetButton();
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
        _forSale.clear();
        OnOpen();
        RefreshNow();
    }
    void OnHide() final {
        _building = {};
        _coinsChanged.End();
        _camera.Release();
    }
    void RefreshNow() {
        _isStale = false;
        _sinceRefresh.Restart();
        if (!_building) return;
        Refresh();
        for (const Line& line : _forSale) line.Widget->SetInfo(line.Model());
    }

    struct Line {
        UpgradeWidget* Widget;
        std::function<UpgradeViewModel()> Model;
    };
    std::vector<Line> _forSale;
    EntityWeakRef _building;
    Subscription _coinsChanged;
    bool _isStale = false;
    Interval _sinceRefresh{0.1}; // numbers that change faster, as under a held button, cannot be read
};

} // namespace Client
