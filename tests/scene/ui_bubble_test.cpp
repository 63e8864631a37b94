/*
 * Loads a bubble from a small layout, shows it, and checks that a tap on its button hands
 * BubbleClick the type it was shown with.
 */
#include "scene/bubbles/ui_bubble.h"
#include "ui/controls_fixture.h"

using namespace Client;
using namespace Engine;

TEST_F(ControlsTest, ABubbleTellsWhatItShowedWhenItWasTapped) {
    // The type has to be described before Load, which finds it by its name in the layout.
    UIBubble::Describe(Types);
    Load(R"({"name": "Bubble", "with": [{"type": "UIBubble", "_button": "_pbRoot"}], "children": [
        {"name": "_pbRoot", "with": [{"type": "Image"}, {"type": "Button"}], "children": [{"name": "_text", "with": [{"type": "Label"}]}]}]})");
    const auto bubble = Find<UIBubble>("Bubble");
    EXPECT_FALSE(IsShown("_pbRoot"));
    bubble->ShowBubble(UIBubble::BubbleType::WarehouseFull, "Full", UIBubble::BubbleColor::Red);
    Frames.Run();
    // This tap must do no harm and must not be kept for later: the list below holds one entry,
    // from the second tap.
    Hand.Tap("_pbRoot"); // nobody listens yet
    std::vector<UIBubble::BubbleType> tapped;
    bubble->BubbleClick = [&](auto type) { tapped.push_back(type); };
    Hand.Tap("_pbRoot");
    EXPECT_EQ(tapped, std::vector{UIBubble::BubbleType::WarehouseFull});
    EXPECT_EQ(ToText(Find<Label>("_text")->Color()), "#E90000");
}
