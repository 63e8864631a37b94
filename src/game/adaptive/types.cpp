/*
 * Describes the tables and views of adaptive items to the TypeRegistry, pairing C++ members with
 * the names they have in the data. DescribeAdaptiveItems is the way in: it describes the table's
 * records and then calls the Describe of both views, each of which also describes the entries in
 * its own list.
 */
#include "engine/scene/behaviour_type.h"
#include "game/adaptive/adaptive_views.h"
#include "game/adaptive/location_items_definition.h"
#include "game/floor.h"

using Engine::BehaviourType;

namespace Client {

void AdaptiveImage::Describe(TypeRegistry& types) {
    // CheckAdaptiveViews searches the template files for _dropdownId as text, so a new name here
    // must be given there too.
    types.Describe<AdaptiveImageInfo>("Vantor.Client.LocationAdaptiveItemSystem.Model.Data.AdaptiveImageInfo")
        .Member("_dropdownId", &AdaptiveImageInfo::Id)
        .Member("_image", &AdaptiveImageInfo::Image);
    BehaviourType<AdaptiveImage>(types, "Vantor.Client.LocationAdaptiveItemSystem.Components.AdaptiveImage")
        .Field("_images", &AdaptiveImage::Images);
}

void AdaptiveTerm::Describe(TypeRegistry& types) {
    // The label and the Localize are both optional, which is why SetText and SetTerm test for
    // them. Each Mark belongs to the member before it.
    types.Describe<AdaptiveLocalization>("Vantor.Client.LocationAdaptiveItemSystem.Model.Data.AdaptiveLocalization")
        .Member("_text", &AdaptiveLocalization::Label)
        .Mark(Engine::OptionalField())
        .Member("_locComponent", &AdaptiveLocalization::Localize)
        .Mark(Engine::OptionalField())
        .Member("_dropdownId", &AdaptiveLocalization::Id);
    BehaviourType<AdaptiveTerm>(types, "Vantor.Client.LocationAdaptiveItemSystem.Components.AdaptiveTerm")
        .Field("_adaptiveLocalizations", &AdaptiveTerm::AdaptiveLocalizations);
}

void DescribeAdaptiveItems(TypeRegistry& types) {
    const std::string space = "Vantor.Client.LocationAdaptiveItemSystem.";
    types.Describe<PrimaryKeyData>(space + "Model.Data.PrimaryKeyData")
        .Member("TermId", &PrimaryKeyData::TermId)
        .Member("Type", &PrimaryKeyData::Type);
    types.Describe<LocationItemDefinition>(space + "Definitions.LocationItemDefinition")
        .Member("LocationId", &LocationItemDefinition::LocationId)
        .Member("ItemsVariationNames", &LocationItemDefinition::ItemsVariationNames);
    // Id is not among the members: the constructor sets it to DbEntityId::Single(), and the
    // service asks for the table with Unique.
    types
        .Describe<LocationItemsDefinition>(
            space + "Definitions.LocationItemsDefinition", "c82f6c0d-cc9a-4c2f-b59b-61258f90b3f3")
        .Base<IDbEntity>()
        .Member("IconsDbId", &LocationItemsDefinition::IconsDbId)
        .Member("LocationItemDefinitions", &LocationItemsDefinition::LocationItemDefinitions);
    AdaptiveImage::Describe(types);
    AdaptiveTerm::Describe(types);
}

} // namespace Client
