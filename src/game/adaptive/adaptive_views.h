#pragma once

#include "core/values/db_entity_id.h"
#include "engine/canvas/graphics/image.h"
#include "engine/canvas/graphics/localize.h"
#include "framework/state/location_components.h"

// A view lists its images and texts that follow the location. Whoever shows it says which location:
//
//     SetAdaptiveIcons(_items, view.Icons->Images, LocationItemsType::Event);
namespace Client {

class LocationAdaptiveItemsService;

// An image, and the item that it shows. An empty sprite changes nothing.
struct AdaptiveImageInfo {
    DbEntityId Id;
    Engine::Ref<Engine::Image> Image;

    void SetSprite(Engine::Asset<Engine::Sprite> sprite) const;
};

// A label, and the item that it says. An empty term or text changes nothing.
struct AdaptiveLocalization {
    DbEntityId Id;
    Engine::Ref<Engine::Label> Label;
    Engine::Ref<Engine::Localize> Localize;

    void SetTerm(std::string term) const;
    void SetText(std::string_view text) const;
};

class AdaptiveImage : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    std::vector<AdaptiveImageInfo> Images;
};

class AdaptiveTerm : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    std::vector<AdaptiveLocalization> AdaptiveLocalizations;
};

void SetAdaptiveIcons(
    const LocationAdaptiveItemsService& items, const std::vector<AdaptiveImageInfo>& images, LocationItemsType where);
void SetAdaptiveTerm(
    const LocationAdaptiveItemsService& items, const std::vector<AdaptiveLocalization>& texts, LocationItemsType where);

} // namespace Client
