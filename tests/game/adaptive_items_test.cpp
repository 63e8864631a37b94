/*
 * Checks how an item id is swapped for the variant that belongs to a location, as a sprite, a text
 * term or a template, and how the views on a layout are filled that way. The fixture writes a
 * definition with four ids and one list of variants for the Campaign, then starts the game.
 */
#include "engine/scene/template.h"
#include "game/adaptive/adaptive_views.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "game/world_test.h"

using namespace Client;
using namespace Engine;
using enum LocationItemsType;

namespace {

class AdaptiveItems : public WorldTest {
protected:
    AdaptiveItems() {
        // Ids and variants are paired by place: money with soft, Building/Boats with
        // Building/Carts, Cargo with Unit - Bales. Building/Rope is the fourth and has no partner,
        // so it stands for itself.
        Game.AddContent("definitions/LocationItemsDefinition.json", R"({
            "typeName": "Vantor.Client.LocationAdaptiveItemSystem.Definitions.LocationItemsDefinition", "items": [{
            "$type": "Vantor.Client.LocationAdaptiveItemSystem.Definitions.LocationItemsDefinition",
            "iconsDbId": [{"termId": "money"}, {"termId": "Building/Boats", "type": "Term"},
                {"termId": "Cargo", "type": "PrefabName"}, {"termId": "Building/Rope", "type": "Term"}],
            "locationItemDefinitions": [
                {"locationId": "Campaign", "itemsVariationNames": ["soft", "Building/Carts", "Unit - Bales"]}]}]})");
        Game.AddContent("layouts/Sign.json", R"({"object": {"rect": {}, "with": [
            {"type": "AdaptiveImage", "_images": [{"_dropdownId": "money", "_image": "Icon"}]},
            {"type": "AdaptiveTerm", "_adaptiveLocalizations": [{"_dropdownId": "Building/Boats", "_locComponent": "Name"}]}],
            "children": [{"name": "Icon", "rect": {}, "with": [{"type": "Image"}]},
                {"name": "Name", "rect": {}, "with": [{"type": "Label"}, {"type": "Localize"}]}]}})");
        Game.Start();
    }
    LocationAdaptiveItemsService& Items() { return Game.Get<LocationAdaptiveItemsService>(); }
};

} // namespace

TEST_F(AdaptiveItems, AnItemIsItsVariantOrElseItself) {
    EXPECT_EQ(Items().GetSprite("money", Current).Address(), "soft");
    EXPECT_EQ(Items().GetSprite("pearl", Current).Address(), "pearl");
    EXPECT_EQ(Items().GetTranslationTerm("Building/Boats", Current), "Carts");
    // Event locations have no list here, so the id comes back unchanged.
    EXPECT_EQ(Items().GetTerm("Building/Boats", LocationItemsType::Event), "Building/Boats");
    EXPECT_EQ(Items().GetTerm("Building/Rope", Current), "Building/Rope");
    // money is in the definition, but not as a Term, and asking for the wrong kind throws.
    EXPECT_THROW(Items().GetTerm("money", Current), InvalidOperationError);

    // The player is now in the Regatta, so Current finds no list, while the Campaign asked for by
    // name still has one.
    Core().ChangeMission(Id("r1"));
    EXPECT_EQ(Items().GetTerm("Building/Boats", Current), "Building/Boats");
    EXPECT_EQ(Items().GetTerm("Building/Boats", Campaign), "Building/Carts");
}

TEST_F(AdaptiveItems, ATemplateThatFailsIsLoggedAndEmpty) {
    EXPECT_EQ(Game.RunUntil(Items().GetPrefab("Cargo", Current)).Address(), "Unit - Bales");
    // An empty id, an unknown one and one of another kind end alike: an empty handle and a logged
    // error, no throw.
    for (const char* id : {"", "Nothing", "money"}) {
        EXPECT_FALSE(Game.RunUntil(Items().GetPrefab(id, Current))) << id;
        EXPECT_FALSE(Game.TakeErrors().empty()) << id;
    }
}

TEST_F(AdaptiveItems, AViewListsWhatFollowsTheLocation) {
    const Ref<SceneObject> sign = Copy(Assets::Get<Template>("Sign"));
    SetAdaptiveIcons(Items(), sign->Find<AdaptiveImage>()->Images, Current);
    SetAdaptiveTerm(Items(), sign->Find<AdaptiveTerm>()->AdaptiveLocalizations, Current);
    EXPECT_EQ(sign->FindBelow<Image>().at(0)->Sprite().Address(), "soft");
    EXPECT_EQ(sign->FindBelow<Localize>().at(0)->Term(), "Building/Carts");
}
