/*
 * Checks that what adaptive images and texts in the layouts refer to can be found, as a sprite or
 * a term. Each mismatch becomes a line in the caller's list, and the check goes on.
 */
#include "framework/adaptive/rules.h"

#include "base/text/format.h"
#include "engine/drawing/surfaces/sprite.h"
#include "engine/scene/template.h"
#include "engine/text/texts.h"
#include "framework/adaptive/adaptive_views.h"
#include "framework/adaptive/location_items_definition.h"

#include <algorithm>

using namespace Engine;

namespace Vantor {

static void CheckLayouts(const LocationItemsDefinition& items, std::vector<std::string>& faults) {
    for (const std::string& address : Assets::Addresses<Template>()) {
        // A search in the raw text spares loading the layouts that have no such field.
        if (Assets::File(Template::Folders, address).Read().find("_dropdownId") == std::string::npos) continue;
        const auto require = [&](const DbEntityId& id, LocationItemType type, bool exists) {
            const auto item = std::ranges::find(items.IconsDbId, id, &PrimaryKeyData::TermId);
            // An id in the table must have the right type there; whether a sprite or text bears
            // its name then does not count. Only an id missing from the table may name one
            // directly.
            if (item == items.IconsDbId.end() ? !exists : item->Type != type)
                faults.push_back(Text::Format("{0}: _dropdownId: '{1}' is no {2}", address, id, Enums::Name(type)));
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

// Every definition is held against all layouts, so one bad id can be reported once for each
// definition.
void CheckAdaptiveViews(const IDbContext& configs, std::vector<std::string>& faults) {
    for (const LocationItemsDefinition* items : configs.All<LocationItemsDefinition>()) CheckLayouts(*items, faults);
}

} // namespace Vantor
