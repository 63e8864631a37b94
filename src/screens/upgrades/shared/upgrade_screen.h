#pragma once

#include "base/time/interval.h"
#include "buildings/model/children.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/prices/resource_prices.h"
#include "ecs/contexts/game_context.h"
#include "ecs/contexts/visual_context.h"
#include "framework/text/localization_helper.h"
#include "game/missions/tutorial_object.h"
#include "scene/effects/scene_fx_controller.h"
#include "scene/views/buildings/building_windows.h"
#include "scene/views/visual_components.h"
#include "screens/upgrades/shared/upgrade_camera.h"
#include "screens/upgrades/shared/upgrade_widget.h"
#include "ui/screens/ui_window.h"

namespace Client {

// What every upgrade window works with.
struct UpgradeSetting {
    GameContext& Game;
    FinanceModel& Wallet;
    const FinanceProcessor& Finance;
    BuildingUpgradeProcessor& Upgrades;
    SceneFxController& Effects;
    UpgradeCamera& Camera;
};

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
    explicit UpgradeScreen(const UpgradeSetting& setting)
        : _game(setting.Game), _upgrades(setting.Upgrades), _camera(setting.Camera), _setting(setting) {}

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

    // These two last until the window closes. Coins are watched anyway. `buy` is called only while the model's button
    // is active at that moment, whatever the widget still shows.
    void Watch(Group& group) {
        for (auto* event : {&group.OnEntityAdded, &group.OnEntityRemoved})
            this->Listen(*event, [this](Entity&, AnyComponent) { _isStale = true; });
    }
    void Sell(UpgradeWidget& widget, std::function<UpgradeViewModel()> model, std::function<void()> buy) {
        _forSale.push_back({&widget, model});
        this->Listen(widget.Click(), [this, &widget, model = std::move(model), buy = std::move(buy)] {
            if (!_building || !model().ActiveButton) return;
            widget.Pulse();
            buy();
            _isStale = true;
        });
    }

    // For the models
    static int CountOpened(const EntityList& children) {
        int count = 0;
        for (const Entity& child : children) count += child.Has<COpened>();
        return count;
    }
    static std::string LevelText(int level) {
        return LocalizationHelper::GetTranslation("Window/BuildingUpgrade/LvlTerm", level);
    }
    void SetPrice(UpgradeViewModel& model, const PricePtr& price) const {
        const bool isFree = CostOf(price) == 0;
        model.Cost = isFree ? LocalizationHelper::GetTranslation("Finance/Free") : _setting.Finance.GetLabel(price);
        model.ActiveButton = _setting.Finance.IsEnough(price);
    }
    void SetPriceOfLevel(UpgradeViewModel& model, BuildingUpgradeType type) const { // none at the last one
        if (!HasNextLevel(type, Building())) return;
        SetPrice(model, GetUpgradePrice(type, Building()));
        model.ActiveButton = CanBuyLevel(_game, _setting.Finance, type, Building());
    }

    void FlyWindFrom(UpgradeWidget& widget) const {
        _setting.Effects.PlayFxAsync(GameResourceId::ActivityCurrency, {}, widget.GetButtonTransform()).Forget();
    }

    Task<> LookAtBuildingAsync(std::optional<float> longest = {}) { // in seconds; as long as it takes without
        const auto middle = VisualContext::FirstOrDefaultView<VTutorialObjectRefPoint>(Building());
        return _camera.LookAtAsync(middle, *this->View().Window(), this->WhileShown(), longest);
    }

    GameContext& _game;
    BuildingUpgradeProcessor& _upgrades;
    UpgradeCamera& _camera;

private:
    void OnShow() final {
        const UpgradeArgs& args = this->Arguments();
        _building = args.IsBuilding ? args.Building : args.Building->GetValue<COwner>();
        _coinsChanged = _setting.Wallet.AddResourceChanged(GameResourceId::SoftCurrency,
            [this](const GameResourceId&, const BigInt&, const BigInt&) { _isStale = true; });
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
    const UpgradeSetting& _setting;
    std::vector<Line> _forSale;
    EntityWeakRef _building;
    Subscription _coinsChanged;
    bool _isStale = false;
    Interval _sinceRefresh{0.1}; // numbers that change faster, as under a held button, cannot be read
};

} // namespace Client
