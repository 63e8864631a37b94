#pragma once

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
    void SetOneMore(std::string_view text) { _txTransportIcon->SetText(text); }

    BuildingIconWidget& Picture() const { return *_picture; }
    UpgradeWidget& Buy() const { return *_buy; }
    UpgradeWidget& Upgrade() const { return *_upgrade; }

private:
    Engine::Ref<BuildingIconWidget> _picture;
    Engine::Ref<Engine::SceneObject> _route;
    Engine::Ref<Engine::Localize> _sourceProdLoc, _targetProdLoc;
    Engine::Ref<Engine::Label> _txTransportIcon; // on the button
    Engine::Ref<UpgradeWidget> _buy, _upgrade;
};

} // namespace Client
