/*
 * Lets a sector's window be filled piece by piece. The view holds no data: it hands out an info
 * widget for the sector's picture and water, and two upgrade widgets for selling. The info widget
 * copies a model into its image and labels, so numbers must be turned into text beforehand.
 */
#pragma once

#include "screens/upgrades/shared/upgrade_widget.h"
#include "ui/views/ui_popup_view.h"

namespace Client {

struct SectorInfoViewModel {
    Engine::Asset<Engine::Sprite> SectorImage;
    // Finished texts, shown as they come; the widget does not check that the two shares add up.
    std::string Title, ClearPercent, DirtyPercent;
};

// How much of a sector is clear water.
class SectorInfoWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void ShowWidget(bool isShown) { Object().SetActive(isShown); }
    void SetInfo(const SectorInfoViewModel& model) {
        _sectorImage->SetSprite(model.SectorImage);
        _title->SetText(model.Title);
        _txClearAreaPercent->SetText(model.ClearPercent);
        _txDirtyAreaPercent->SetText(model.DirtyPercent);
    }

private:
    Engine::Ref<Engine::Image> _sectorImage;
    Engine::Ref<Engine::Label> _title, _txClearAreaPercent, _txDirtyAreaPercent;
};

// A sector: its water, one more trap, and better ones.
class OceanSectorView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);

    SectorInfoWidget& Info() const { return *_sectorInfoWidget; }
    UpgradeWidget& BuyTrap() const { return *_buyTrapWidget; }
    UpgradeWidget& UpgradeTrap() const { return *_upgradeTrapWidget; }

private:
    Engine::Ref<SectorInfoWidget> _sectorInfoWidget;
    Engine::Ref<UpgradeWidget> _buyTrapWidget, _upgradeTrapWidget;
};

} // namespace Client
