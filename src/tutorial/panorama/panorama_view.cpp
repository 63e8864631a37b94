/*
 * Fills in both texts before the caption becomes active, so old words never show.
 */
#include "tutorial/panorama/panorama_view.h"

#include "framework/helpers/ui_extensions.h"

namespace Client {

void PanoramaView::ShowCaption(std::string_view title, std::string_view text) {
    _lbTitle->SetText(title);
    UIExtensions::SetText(*_lbText, text);
    _caption->SetActive(true);
}

} // namespace Client
