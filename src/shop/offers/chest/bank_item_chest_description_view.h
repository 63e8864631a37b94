/*
 * Holds the parts of the chest window. One call fills in the title, the picture and the contents,
 * while the purchase button and the adaptive images are handed out for the screen to set up.
 */
#pragma once

#include "game/adaptive/adaptive_views.h"
#include "shop/buttons/purchase_button_widget.h"
#include "shop/offers/chest/chest_info_widget.h"
#include "ui/views/ui_popup_view.h"
#include "ui/views/view_manager.h"

namespace Client {

// A chest, what is sure to be in it, and perhaps its price.
class BankItemChestDescriptionView : public UIPopupView {
public:
    static constexpr AddressableView Addressable{"BankItemChestDescriptionView", UIViewLayer::Main};
    static void Describe(TypeRegistry& types);

    void Set(std::string_view title, Engine::Asset<Engine::Sprite> icon, const ChestInfoViewModel& contents) {
        SetTitleText(title);
        _imMain->SetSprite(std::move(icon));
        _chestInfo->SetInfo(contents);
    }

    Engine::Ref<PurchaseButtonWidget> BtMain() const { return _btMain; }
    // This refers to the list inside _adaptiveImage and is no copy, so it is good only as long as
    // that component lives.
    const std::vector<AdaptiveImageInfo>& AdaptiveImages() const { return _adaptiveImage->Images; }

private:
    Engine::Ref<PurchaseButtonWidget> _btMain;
    Engine::Ref<Engine::Image> _imMain;
    Engine::Ref<ChestInfoWidget> _chestInfo;
    Engine::Ref<AdaptiveImage> _adaptiveImage;
};

} // namespace Client
