#pragma once

#include "framework/helpers/ui_extensions.h"
#include "screens/upgrades/shared/building_icon_widget.h"
#include "screens/upgrades/shared/upgrade_widget.h"
#include "ui/views/ui_popup_view.h"

namespace Client {

// A carrier: its route, one more vehicle, and better ones.
class TransportUpgradeView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);

    // Without both ends there is no route to show.
    void SetRoute(std::string sourceTerm, std::string targetTerm) {
        _route->SetActive(!sourceTerm.empty() && !targetTerm.empty());
        _sourceProdLoc->SetTerm(std::move(sourceTerm));
        _targetProdLoc->SetTerm(std::move(targetTerm));
    }

    void SetThroughput(std::string_view text) { UIExtensions::SetText(*_txThroughput, text); }
    void SetWhoWaits(bool works, bool bringsToWorks) {
        _worksWait->SetActive(works && bringsToWorks);
        _worksAreFull->SetActive(works && !bringsToWorks);
    }

    // What can be bought one by one. A carrier with room for a single one sells none.
    void SetFleet(std::string_view name, int most) {
        _fleetName->SetText(name);
        _buy->Object().SetActive(most > 1);
    }

    BuildingIconWidget& Picture() const { return *_picture; }
    UpgradeWidget& Buy() const { return *_buy; }
    UpgradeWidget& Upgrade() const { return *_upgrade; }

private:
    Engine::Ref<BuildingIconWidget> _picture;
    Engine::Ref<Engine::SceneObject> _route;
    Engine::Ref<Engine::Localize> _sourceProdLoc, _targetProdLoc;
    Engine::Ref<Engine::Label> _txThroughput, _fleetName;
    Engine::Ref<Engine::SceneObject> _worksWait, _worksAreFull;
    Engine::Ref<UpgradeWidget> _buy, _upgrade;
};

} // namespace Client
