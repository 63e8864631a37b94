/*
 * Checks that a group of graphics can be given a grey material and get its own back. The fixture
 * loads a card with a nested tree, and Grey lists the names of all graphics without saturation,
 * inactive ones included, so one string shows who was replaced. The tests switch the replacement
 * on and off, force it, and change the tree in between.
 */
#include "ui/controls_fixture.h"
#include "ui/effects/ui_material_replace.h"

using namespace Engine;

namespace {

class MaterialReplaceTest : public ControlsTest {
protected:
    MaterialReplaceTest() {
        // The root is listed without its children, so Shade stays as it is. Face brings its
        // children except Badge, and Icon is reached twice, through Face and by itself.
        Load(R"({"name": "Card", "with": [{"type": "Image"}, {"type": "UIMaterialReplace",
                "_objects": [{"root": "."}, {"root": "Face", "includeChildren": true}, {"root": "Face/Icon"}],
                "_excludeObjects": ["Face/Badge"], "_material": "greyed-out", "_textMaterial": "greyed-out"}],
            "children": [{"name": "Shade", "with": [{"type": "Image"}]},
                {"name": "Face", "with": [{"type": "Image"}], "children": [
                    {"name": "Badge", "with": [{"type": "Image"}]},
                    {"name": "Icon", "active": false, "with": [{"type": "Image"}], "children": [
                        {"name": "Price", "with": [{"type": "Label", "_material": "text-over-scene"}]}]}]}]})");
        Card = Find<UIMaterialReplace>("Card");
    }

    static std::string Grey() {
        std::string names;
        for (const auto& graphic : Scenes::FindAll<Graphic>()) {
            if (graphic->Material()->NumberOf("_Saturation") == 0) names += graphic->Object().Name() + " ";
        }
        return names;
    }

    Ref<UIMaterialReplace> Card;
};

TEST_F(MaterialReplaceTest, WhatWasThereComesBackAndCopiesAreFreed) {
    const auto price = Find<Label>("Price");
    const auto own = price->Material();
    Card->SetReplaced(true);
    // A weak pointer does not keep the copy alive, so it can show at the end that the copy was
    // freed.
    const std::weak_ptr<const Material> copy = price->Material();
    Card->SetReplaced(true);
    EXPECT_EQ(Grey(), "Card Face Icon Price ");
    EXPECT_EQ(price->Material(), copy.lock()); // not made anew
    // The grey material for a text takes over the edge width of the material it replaces.
    EXPECT_EQ(price->Material()->NumberOf("_EdgeWidth"), own->NumberOf("_EdgeWidth"));

    Card->SetReplaced(false);
    EXPECT_EQ(Grey(), "");
    EXPECT_EQ(price->Material(), own);
    EXPECT_TRUE(copy.expired());
}

TEST_F(MaterialReplaceTest, TheLastWishCountsWhenTheForceIsLifted) {
    for (const bool wish : {true, false}) {
        Card->EnableForceReplaced();
        // While forced, the wish changes nothing to be seen; it is remembered and takes effect
        // when the force is lifted.
        Card->SetReplaced(wish);
        EXPECT_TRUE(Card->IsReplaced());
        Card->DisableForceReplaced();
        EXPECT_EQ(Card->IsReplaced(), wish);
    }
}

TEST_F(MaterialReplaceTest, ObjectsMayBeSparedOrGoMeanwhile) {
    Card->SetReplaced(true);
    // Sparing Icon also spares Price below it.
    Card->SetObjectExcluded(RectOf("Icon").Object(), true);
    EXPECT_EQ(Grey(), "Card Face ");
    Card->SetObjectExcluded(RectOf("Icon").Object(), false);
    EXPECT_EQ(Grey(), "Card Face Icon Price ");
    // The replacement still covers Icon when it is destroyed, so switching back has to pass over
    // objects that are gone.
    DestroyNow(RectOf("Icon").Object());
    Card->SetReplaced(false);
    EXPECT_EQ(Grey(), "");
}

} // namespace
