#include "guides/pointing/tutorial_arrow_view.h"

namespace Client {

void TutorialArrowView::Show(Vec2 tip, TutorialArrowSide side, TutorialArrowLayer layer) {
    Tm().SetAsLastSibling();
    _canvas->SetOrder(layer == TutorialArrowLayer::OverUI ? _fgSortingIndex : _bgSortingIndex);
    for (int index = 0; const auto& look : _sideView) look->SetActive(index++ == static_cast<int>(side));
    _arrowRoot->SetLocalPosition({Vec2(_arrowRoot->Parent()->ToLocal({tip, 0})), 0});
    _arrowRoot->Object().SetActive(true);
}

} // namespace Client
