#pragma once

#include "engine/canvas/input/scroll_view.h"
#include "game/adaptive/adaptive_views.h"
#include "shop/bank/bank_category_widget.h"
#include "shop/bank/bank_shop_type_widget.h"
#include "ui/views/ui_popup_view.h"

#include <optional>

namespace Client {

// The shop's window: tabs over one long list of sections. Which there are is up to its layout.
class BankView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);

    const std::vector<AdaptiveLocalization>& AdaptiveTerms() const { return _adaptiveTerm->AdaptiveLocalizations; }

    const std::vector<Engine::Ref<BankShopTypeWidget>>& ShopTypes() const { return _shopTypes; }
    void SetTabBarActive(bool isActive) { _pTabs->SetActive(isActive); }

    const std::vector<Engine::Ref<BankCategoryWidget>>& Categories() const { return _categories; }
    Engine::Ref<BankCategoryWidget> FindCategory(const BankCategory& category) const; // null when it has none
    void SetSoldOut(bool isSoldOut) { _pSoldOut->SetActive(isSoldOut); }              // says that the page is empty

    // Bring a section to the top of the list: at once, or in ScrollSpeed seconds. In the place of one that is not shown
    // they take the first that is.
    void ScrollToView(const std::optional<BankCategory>& category) { ScrollTo(category, 0); }
    void ScrollToViewAnim(const std::optional<BankCategory>& category) { ScrollTo(category, _scrollSpeed); }
    float ScrollSpeed() const { return _scrollSpeed; }
    void ResetScroll();

    // Brings a card down that has been scrolled over the list's upper edge, and tells whether it had.
    bool RevealTop(Engine::RectTransform& card);

private:
    void InitializeView() override;
    void ScrollTo(const std::optional<BankCategory>& category, float seconds);

    Engine::Ref<Engine::SceneObject> _pTabs, _pSoldOut;
    Engine::Ref<Engine::ScrollView> _scrollView;
    float _scrollSpeed = 0.3f;
    Engine::Ref<AdaptiveTerm> _adaptiveTerm;

    std::vector<Engine::Ref<BankCategoryWidget>> _categories;
    std::vector<Engine::Ref<BankShopTypeWidget>> _shopTypes;
};

} // namespace Client
