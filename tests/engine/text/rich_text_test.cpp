/*
 * Lays out text with tags and checks the characters that come of it: which are kept, how they
 * look, where lines break and where they stand. Written makes the layout, and Lines turns it back
 * into plain strings for comparison. The room for a line is mostly measured from a sample text
 * instead of being written as a number, so those cases do not depend on the exact widths of the
 * font.
 */
#include "engine/text/rich_text.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/test_content.h"

#include <gmock/gmock.h>

#include <algorithm>

using namespace Engine;
using testing::ElementsAre;
using testing::ElementsAreArray;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

RichText Written(std::string_view text, const TextStyle& style = {}) {
    RichText written;
    written.Write(text, style);
    return written;
}

// What the player reads, line by line; a picture is a '*'.
std::vector<std::string> Lines(const RichText& text) {
    std::vector<std::string> lines;
    for (const auto& [first, count, baseline, width] : text.Lines()) {
        std::string& line = lines.emplace_back();
        // Cut down to one byte, so the result can be compared for ASCII text alone.
        for (const auto& character : std::span(text.Characters()).subspan(first, count))
            line += character.Letter ? static_cast<char>(character.Letter->Character) : '*';
    }
    return lines;
}

TEST(RichText, LeavesTheDecimalPointItsRoom) {
    EXPECT_NEAR(Written("9.7").Size().x, Written("9").Size().x + Written(".").Size().x + Written("7").Size().x, 0.01);
}

TEST(RichText, ReadsTagsAndLeavesTheRestAsItIs) {
    const LogLines errors;
    // What is not a known tag stays as text, while closing tags without an opening one are
    // dropped. In the last case the unfinished colour stays, but the bold tag inside it is still
    // read.
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"<10 left, 5>3", "<10 left, 5>3"},
        {"<i>a</i> <sizes=4> <size 4> <color>", "<i>a</i> <sizes=4> <size 4> <color>"},
        {"a <b>b</b> <size=50%>c</size> <style=\"Title\">d</style>", "a b c d"},
        {"</color></b>a<size=20", "a<size=20"},
        {"<color=<b>a", "<color=a"},
    };
    for (const auto& [text, read] : cases) EXPECT_THAT(Lines(Written(text)), ElementsAre(read)) << text;
    EXPECT_THAT(errors.Lines, IsEmpty());
}

TEST(RichText, WhatCannotBeShownIsLeftOutAndLoggedOnce) {
    const LogLines errors;
    // The second round meets the same faults and must add no log lines.
    for (int i = 0; i < 2; ++i) {
        EXPECT_THAT(
            Lines(Written("a<color=mauve>b</color><size=nan>c<sprite name=ghost>d\xE4\xB8\x80")), ElementsAre("abcd"));
    }
    EXPECT_THAT(
        errors.Lines, ElementsAre(HasSubstr("'mauve'"), HasSubstr("'nan'"), HasSubstr("'ghost'"), HasSubstr("U+4E00")));
    // A character cut short by the next one or by the end, and bytes that are none
    for (const std::string_view text : {"\xD0.", ".\xE2\x82", "\xFF\x80."}) {
        const RichText written = Written(text);
        // Broken bytes must not swallow the full stop next to them.
        EXPECT_EQ(std::ranges::count(Lines(written).at(0), '.'), 1);
    }
}

TEST(RichText, TagsNestAndHoldToTheEnd) {
    // Size and colour end independently of each other: d is back at 40 but still blue, because the
    // size is closed while the blue part is open.
    const auto text = Written("a<color=red><size=200%>b<color=\"#0000FF\">c</size>d</color>e</color>f<size=10><b>g",
        {.Size = 40, .Color = {1, 1, 1, 0.5f}});
    std::vector<std::string> looks;
    for (const auto& character : text.Characters()) {
        looks.push_back(
            ToText(Color::FromBytes(character.Color)) + " " + std::to_string(static_cast<int>(character.Size)));
        EXPECT_EQ(character.Color[3], 128); // tags keep the text as visible as it is
    }
    EXPECT_THAT(looks,
        ElementsAre("#FFFFFF 40", "#D94B3D 80", "#0000FF 80", "#0000FF 40", "#D94B3D 40", "#FFFFFF 40", "#FFFFFF 10"));
    EXPECT_GT(text.Characters().back().Weight, 0);
}

TEST(RichText, BreaksLinesWhereTheRoomEnds) {
    struct {
        std::string_view Text, Room; // as wide as that
        std::vector<std::string> Lines;
    } const cases[] = {
        {"one two three", "one two", {"one two ", "three"}},
        {"one two  three", "three", {"one ", "two  ", "three"}},
        {"nnnnn", "nnn", {"nnn", "nn"}},
        {"a nnnnn b", "nnn", {"a ", "nnn", "nn ", "b"}},
        {"one\n\ntwo\n", "one two", {"one", "", "two", ""}},
        {"a", "", {"a"}},
        {"", "a", {}},
    };
    for (const auto& [text, room, lines] : cases) {
        // Blanks at the end of a line take no room, so "one two " fits where "one two" does. A
        // letter wider than the room is still set, which is why the width is not compared when the
        // room is empty.
        const float width = Written(room).Size().x + 0.01f;
        const RichText written = Written(text, {.Width = width});
        EXPECT_THAT(Lines(written), ElementsAreArray(lines)) << text;
        if (!room.empty()) EXPECT_LE(written.Size().x, width) << text;
        EXPECT_FLOAT_EQ(written.Size().y, 40 * Font::LineHeight * static_cast<float>(lines.size()));
    }
    EXPECT_THAT(Lines(Written("one two", {.Width = 10, .Wraps = false})), ElementsAre("one two"));
}

TEST(RichText, ABlankThatBindsEndsALineOnlyWhereAWordWouldBeParted) {
    const auto firstLine = [](std::string_view text, std::string_view room) {
        return Written(text, {.Width = Written(room).Size().x + 0.01f}).Lines().at(0).Count;
    };
    // The room ends within "boats". A break at the binding blank would part the two words, so it
    // goes back to the blank after "carts", 6 characters in.
    EXPECT_EQ(firstLine("carts and\u00A0boats", "carts and boa"), 6u);
    // There is no other blank to go back to, so the binding one gives way after 4 characters and
    // the word stays whole.
    EXPECT_EQ(firstLine("and\u00A0boats", "boats"), 4u);
    EXPECT_EQ(firstLine("need 70.0 a", "need 70.0 "), 5u) << "a number stays with its unit";
    EXPECT_EQ(firstLine("70.0 a", "70.0"), 5u);
}

TEST(RichText, StandsWhereItsAlignmentAndTagsSay) {
    const float width = Written("line").Size().x;
    const std::pair<TextAlignment, float> starts[] = {
        {TextAlignment::Left, 0}, {TextAlignment::Center, -width / 2}, {TextAlignment::Right, -width}};
    // The first line has 13 characters with its blanks, and the line break is none, so index 13 is
    // the first letter of the second line.
    for (const auto& [alignment, start] : starts)
        EXPECT_FLOAT_EQ(Written("longer line  \nline", {.Alignment = alignment}).Characters()[13].Place.x, start);

    const TextStyle left{.Size = 100, .Width = 400, .Alignment = TextAlignment::Left};
    // An indent of 50% is half the width of 400, and 0.2em is 20 at size 100. 7em would be 700 but
    // is held to 50.
    const RichText text = Written("a<indent=50%>b<indent=-10>c<voffset=0.2em>d<voffset=7em>e", left);
    const auto place = [&](int index) { return text.Characters()[index].Place - text.Characters()[0].Place; };
    EXPECT_EQ(place(1), Vec2(200, 0));
    EXPECT_EQ(place(2), Vec2(-10, 0));
    EXPECT_FLOAT_EQ(place(3).y, 20);
    EXPECT_FLOAT_EQ(place(4).y, 50);

    // The next line begins at the same distance, and nothing is broken off that would stand no better there.
    const RichText hanging = Written("a<indent=300>nnnn nn", left);
    EXPECT_THAT(Lines(hanging), ElementsAre("an", "n", "n", "n ", "n", "n"));
    EXPECT_EQ(hanging.Characters()[2].Place.x, 300);
}

TEST(RichText, RussianSmallLettersAreAllOfOneHeight) {
    const auto top = [](char32_t letter) { return Font::Find(letter)->Max.y + Font::Find(letter)->Weight; };
    for (const char32_t letter : {U'г', U'д', U'и', U'п', U'т', U'ш'}) EXPECT_NEAR(top(letter), top(U'н'), 0.02f);
}

TEST(RichText, PicturesAreCentredOnTheLetters) {
    TestContent content;
    content.Add("sprites/signs/flag.svg",
        R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 32"><rect width="64" height="32"/></svg>)");
    // Kept for as long as the text is laid out, because the style takes a plain pointer to the
    // atlas.
    const Asset<SpriteAtlas> signs = Assets::Get<SpriteAtlas>("signs");
    const RichText text = Written(
        "a<voffset=-10em><size=200%><sprite name=flag></size></voffset>b", {.Size = 50, .Sprites = signs.Get()});
    const auto& letter = text.Characters()[0];
    const auto& picture = text.Characters()[1];
    // Twice the size of 50 makes it 100 high, and the drawing's 64 to 32 makes it 200 wide. The
    // offset of -10em must not move it from the middle of the letters.
    EXPECT_EQ(Vec2(picture.Width, picture.Size), Vec2(200, 100));
    EXPECT_FLOAT_EQ(picture.Place.y + picture.Size / 2, letter.Place.y + letter.Size * Font::CapitalHeight / 2);
    EXPECT_FLOAT_EQ(picture.Place.y + picture.Size / 2, -text.Size().y / 2);
    EXPECT_GT(text.Characters()[2].Place.x, picture.Place.x + picture.Width) << "a letter does not touch it";
}

} // namespace
