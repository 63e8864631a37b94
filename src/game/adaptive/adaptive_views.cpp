/*
 * Brings the variants of a location from LocationAdaptiveItemsService to the views: the two free
 * functions walk a view's list, ask for each entry's id, and let the entry apply the answer. An
 * entry without its target is passed over.
 */
#include "game/adaptive/adaptive_views.h"

#include "game/adaptive/location_adaptive_items_service.h"

namespace Client {

void AdaptiveImageInfo::SetSprite(Engine::Asset<Engine::Sprite> sprite) const {
    if (sprite && Image) Image->SetSprite(std::move(sprite));
}

void AdaptiveLocalization::SetTerm(std::string term) const {
    if (!term.empty() && Localize) Localize->SetTerm(std::move(term));
}

void AdaptiveLocalization::SetText(std::string_view text) const {
    if (!text.empty() && Label) Label->SetText(text);
}

void SetAdaptiveIcons(
    const LocationAdaptiveItemsService& items, const std::vector<AdaptiveImageInfo>& images, LocationItemsType where) {
    // In the campaign an id whose row is not a sprite throws here, and the images after it keep
    // what they showed.
    for (const AdaptiveImageInfo& image : images) image.SetSprite(items.GetSprite(image.Id.Id(), where));
}

void SetAdaptiveTerm(const LocationAdaptiveItemsService& items, const std::vector<AdaptiveLocalization>& texts,
    LocationItemsType where) {
    for (const AdaptiveLocalization& text : texts) text.SetTerm(items.GetTerm(text.Id.Id(), where));
}

} // namespace Client
