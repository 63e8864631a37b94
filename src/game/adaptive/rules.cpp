/*
 * Checks the table of adaptive items and the layouts that use it, adding a line to the faults for
 * each thing wrong and going on to the next. CheckAdaptiveItems runs both checks for each
 * LocationItemsDefinition: first the table itself and the variations that campaign skins name,
 * then the ids held by AdaptiveImage and AdaptiveTerm views in the templates.
 */
#include "base/text/format.h"
#include "data/definitions/db_context.h"
#include "data/definitions/record_visit.h"
#include "engine/drawing/surfaces/sprite.h"
#include "engine/scene/template.h"
#include "engine/text/texts.h"
#include "game/adaptive/adaptive_views.h"
#include "game/adaptive/location_items_definition.h"
#include "game/floor.h"
#include "game/world/skin_definition.h"

#include <algorithm>
#include <set>

using namespace Engine;

namespace Client {

namespace {

void CheckVariations(
    const IDbContext& configs, const LocationItemsDefinition& items, std::vector<std::string>& faults) {
    const auto fault = [&](std::string_view text, const DbEntityId& id) {
        faults.push_back(DescribeFault(items, {}, Text::Format(text, id)));
    };
    std::set<DbEntityId> ids, variations;
    for (const PrimaryKeyData& item : items.IconsDbId) {
        // An id that stands three times is reported twice, once for each repeat.
        if (!ids.insert(item.TermId).second) fault("The item '{0}' stands twice", item.TermId);
    }
    for (const LocationItemDefinition& variation : items.LocationItemDefinitions) {
        variations.insert(variation.LocationId);
        // Fewer names are allowed, since an item without one falls back on its id; more would make
        // at() throw in InitAllLocationAdaptiveData.
        if (variation.ItemsVariationNames.size() > items.IconsDbId.size())
            fault("The variation '{0}' has more names than there are items", variation.LocationId);
    }
    for (const SkinDefinition* skin : configs.All<SkinDefinition>()) {
        if (skin->LocationType == LocationType::Campaign && !variations.contains(skin->ResourceVariationId))
            fault("The campaign's variation '{0}' is missing", skin->ResourceVariationId);
    }
}

// What a layout shows by location is an item, or else the sprite or term of that name.
void CheckAdaptiveViews(const LocationItemsDefinition& items, std::vector<std::string>& faults) {
    for (const std::string& address : Assets::Addresses<Template>()) {
        // Searching the file's text first spares loading layouts that have no adaptive entries.
        // The string must stay the member name given in the views' Describe methods, or their
        // layouts would be skipped.
        if (Assets::File(Template::Folders, address).Read().find("_dropdownId") == std::string::npos) continue;
        const auto require = [&](const DbEntityId& id, LocationItemType type, bool exists) {
            const auto item = std::ranges::find(items.IconsDbId, id, &PrimaryKeyData::TermId);
            // A listed item must be of the right kind, even if a sprite or term of that name
            // exists; an unlisted id must exist itself. So a Term row used by an AdaptiveImage is
            // a fault, while an unlisted id that has a sprite is none.
            if (item == items.IconsDbId.end() ? !exists : item->Type != type)
                faults.push_back(Text::Format("{0}: _dropdownId: '{1}' is not a {2}", address, id, Enums::Name(type)));
        };
        const Asset<Template> layout = Assets::Get<Template>(address);
        for (const Ref<AdaptiveImage>& view : layout->Object().FindBelow<AdaptiveImage>()) {
            for (const AdaptiveImageInfo& image : view->Images)
                require(image.Id, LocationItemType::Sprite, Assets::Has<Sprite>(image.Id.Id()));
        }
        for (const Ref<AdaptiveTerm>& view : layout->Object().FindBelow<AdaptiveTerm>()) {
            for (const AdaptiveLocalization& text : view->AdaptiveLocalizations)
                require(text.Id, LocationItemType::Term, Texts::Find(text.Id.Id()).has_value());
        }
    }
}

} // namespace

void CheckAdaptiveItems(const IDbContext& configs, std::vector<std::string>& faults) {
    for (const LocationItemsDefinition* items : configs.All<LocationItemsDefinition>()) {
        CheckVariations(configs, *items, faults);
        CheckAdaptiveViews(*items, faults);
    }
}

} // namespace Client
