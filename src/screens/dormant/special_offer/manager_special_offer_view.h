#pragma once

#include "economy/catalogue/offer_definitions.h"
#include "screens/managers/cards/manager_item_view.h"
#include "shop/buttons/purchase_button_widget.h"
#include "ui/views/ui_popup_view.h"
#include "ui/views/view_manager.h"

namespace Client {

// A manager's card in the glow of its rarity, the levels that are offered, and their price beside a former one.
class ManagerSpecialOfferView : public UIPopupView {
public:
    static constexpr AddressableView Addressable{"ManagerSpecialOfferView", UIViewLayer::Main};
    static void Describe(TypeRegistry& types);

    void SetView(const ManagerItemViewModel& model, std::string_view levelCount);
    void SetFakePrice(std::string_view fakePrice, std::string_view discountText); // what is empty is hidden
    void SetBg(OfferBg color) { _bgPurple->SetActive(color == OfferBg::Purple); }

    Engine::Ref<PurchaseButtonWidget> BtBuy() const { return _btBuy; }

    struct VFXInfo {
        ManagerCardType Type = ManagerCardType::Low;
        Engine::Ref<Engine::SceneObject> Object;
    };

private:
    void ShowFx(ManagerCardType type);

    std::vector<VFXInfo> _vfxInfos;
    Engine::Ref<ManagerItemView> _managerItemView;
    Engine::Ref<PurchaseButtonWidget> _btBuy;
    Engine::Ref<Engine::Label> _txtFakePrice, _txtSale, _txtLevelCount;
    Engine::Ref<Engine::SceneObject> _saleBadge, _bgPurple;
};

} // namespace Client
