#pragma once

#include "screens/upgrades/shared/upgrade_widget.h"
#include "ui/views/ui_popup_view.h"

namespace Client {

struct SectorInfoViewModel {
    Engine::Asset<Engine::Sprite> SectorImage;
    std::string Title, Income;
    std::string ClearPercent, DirtyPercent;
    float ClearShare = 0;
};

// How much of a sector is clear water.
class SectorInfoWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void ShowWidget(bool isShown) { Object().SetActive(isShown); }
    void SetInfo(const SectorInfoViewModel& model) {
        _sectorImage->SetSprite(model.SectorImage);
        _title->SetText(model.Title);
        _txIncome->SetText(model.Income);
        _txClearAreaPercent->SetText(model.ClearPercent);
        _txDirtyAreaPercent->SetText(model.DirtyPercent);
        _clearBar->SetValue(model.ClearShare, IsActive());
    }

private:
    Engine::Ref<Engine::Image> _sectorImage;
    Engine::Ref<Engine::Label> _title, _txIncome, _txClearAreaPercent, _txDirtyAreaPercent;
    Engine::Ref<UIProgressBar> _clearBar;
};

// A sector: its water, one more trap, and better ones.
class OceanSectorView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);

    void SetBottleneck(bool isBottleneck) { _worksWait->SetActive(isBottleneck); }
    // Empty while all that is caught comes in. What can be cured stands in red, and a tap leads there.
    void SetHeldUp(std::string_view text, bool hasCure) {
        _heldUp->Object().SetActive(!text.empty() && hasCure);
        _txHeldUp->SetText(text);
        _isEnough->SetActive(!text.empty() && !hasCure);
        _txEnough->SetText(text);
    }
    Event<>& HeldUpClick() const { return _heldUp->Click; }

    SectorInfoWidget& Info() const { return *_sectorInfoWidget; }
    UpgradeWidget& BuyTrap() const { return *_buyTrapWidget; }
    UpgradeWidget& UpgradeTrap() const { return *_upgradeTrapWidget; }

private:
    Engine::Ref<SectorInfoWidget> _sectorInfoWidget;
    Engine::Ref<Engine::SceneObject> _worksWait, _isEnough;
    Engine::Ref<UIButton> _heldUp;
    Engine::Ref<Engine::Label> _txHeldUp, _txEnough;
    Engine::Ref<UpgradeWidget> _buyTrapWidget, _upgradeTrapWidget;
};

} // namespace Client
