/*
 * Checks that a label follows its term through changes of language and of the term itself, and
 * that it is left alone while Localize is off.
 */
#include "engine/canvas/graphics/localize.h"
#include "engine/text/texts.h"
#include "harness/screen_test.h"

using namespace Engine;

namespace {

class LocalizeTest : public ScreenTest {
protected:
    // The language is shared by the whole program, so it must not stay changed for later tests.
    ~LocalizeTest() override { Texts::SetLanguage("English"); }
};

TEST_F(LocalizeTest, KeepsALabelOnItsTerm) {
    Content.Add("texts/English.json", R"({"Good/Rope": "Rope", "Good/Ingots": "Ingots"})");
    Content.Add("texts/Russian.json", R"({"Good/Rope": "Канат", "Good/Ingots": "Слитки"})");
    Load(R"({"name": "title", "with": [{"type": "Label"}, {"type": "Localize", "_term": "Good/Rope"}]})");
    const Ref<Label> title = Find<Label>("title");
    const Ref<Localize> term = Find<Localize>("title");
    EXPECT_EQ(title->Text(), "Rope");
    Texts::SetLanguage("Russian");
    EXPECT_EQ(title->Text(), "Канат");
    term->SetTerm("Good/Ingots");
    EXPECT_EQ(title->Text(), "Слитки");

    term->SetEnabled(false);
    title->SetText("250");
    Texts::SetLanguage("English");
    EXPECT_EQ(title->Text(), "250");
    // Switched on again, it replaces the text set meanwhile and uses the language that holds now.
    term->SetEnabled(true);
    EXPECT_EQ(title->Text(), "Ingots");
}

} // namespace
