/*
 * Looks up terms in small language files that the tests write themselves, and in the last test
 * compares the game's own files with one another. The chosen language is static state that
 * outlives a test, so the fixture puts English back. Where a choice of language is restored or
 * guessed, constructing a LanguageChoice does it, so files and environment must be ready before
 * that.
 */
#include "base/files/data_folder.h"
#include "base/files/files.h"
#include "base/files/preferences.h"
#include "core/json/json_parser.h"
#include "engine/assets.h"
#include "engine/text/texts.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/manual_frames.h"
#include "harness/surroundings/test_content.h"

#include <SDL.h>
#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include <regex>
#include <set>

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Optional;

namespace {

class TextsTest : public testing::Test {
protected:
    // Runs before _content is destroyed, so the files of the test are still there when the
    // language changes back.
    ~TextsTest() override { Texts::SetLanguage("English"); }
    TestContent _content;
};

TEST_F(TextsTest, FindTermsInTheChosenLanguageAndInOthers) {
    _content.Add("texts/English.json", R"({"Good/Rope": "Rope", "Good/Lanterns": "Lanterns"})");
    _content.Add("texts/Russian.json", R"({"Good/Rope": "Канат"})");
    int changes = 0;
    const Subscription counting = Texts::LanguageChanged.Subscribe([&] { ++changes; });

    EXPECT_THAT(Texts::Languages(), ElementsAre("English", "Russian"));
    EXPECT_THAT(Texts::Find("Good/Rope"), Optional(std::string("Rope")));
    Texts::SetLanguage("Russian");
    // Choosing the language already in use tells nobody, which is why changes ends at 1 and not 2.
    Texts::SetLanguage("Russian");
    EXPECT_THAT(Texts::Find("Good/Rope"), Optional(std::string("Канат")));
    EXPECT_THAT(Texts::Find("Good/Rope", "English"), Optional(std::string("Rope")));
    // A term that the chosen language lacks is not borrowed from English.
    EXPECT_EQ(Texts::Find("Good/Lanterns"), std::nullopt);
    EXPECT_EQ(Texts::Find("Good/Rope", "Norwegian"), std::nullopt);
    EXPECT_EQ(changes, 1);
}

TEST_F(TextsTest, BrokenOnesLeaveTheRestAsItIs) {
    _content.Add("texts/English.json", R"({"Good/Rope": 5, "Good/Lanterns": "Lanterns"})");
    _content.Add("texts/Russian.json", R"({"Good/Rope": "Кан)");
    const LogLines errors;
    // The second round repeats the lookups that failed, yet the log holds only one line for each
    // fault. A term that is not a string costs only itself, while a file that cannot be parsed
    // costs its whole language.
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(Texts::Find("Good/Rope"), std::nullopt);
        EXPECT_THAT(Texts::Find("Good/Lanterns"), Optional(std::string("Lanterns")));
        EXPECT_EQ(Texts::Find("Good/Rope", "Russian"), std::nullopt);
    }
    EXPECT_THAT(
        errors.Lines, ElementsAre("English: 'Good/Rope' is not a text", HasSubstr("reading the texts of Russian")));
}

TEST_F(TextsTest, BindTheWordsThatALanguageNames) {
    _content.Add("texts/English.json", R"({"Good/Rope": "Rope in a coil"})");
    // The listed words are separated by spaces, and the space after each of them becomes a
    // no-break space. A bracket before the word does not hide it, while the "с" that ends "Вес" is
    // no word of its own, so its space stays plain. English lists no words and keeps its spaces.
    _content.Add("texts/Russian.json", R"({"Language/BindingWords": "в с", "Good/Rope": "Вес (в с грузом) всё"})");
    EXPECT_THAT(Texts::Find("Good/Rope"), Optional(std::string("Rope in a coil")));
    EXPECT_THAT(Texts::Find("Good/Rope", "Russian"), Optional(std::string("Вес (в\u00A0с\u00A0грузом) всё")));
}

TEST_F(TextsTest, TheChoiceOutlivesTheProgram) {
    _content.Add("texts/English.json", "{}");
    _content.Add("texts/Russian.json", "{}");
    const TestFolder folder;
    const ManualFrames frames;
    {
        Preferences preferences{DataFolder(folder.Path)};
        const LanguageChoice choice(preferences);
        Texts::SetLanguage("Russian");
        preferences.Save();
    }
    // Without this the static choice would still be Russian and the last check would pass with
    // nothing read. The first LanguageChoice is gone by now, so the saved file keeps Russian.
    Texts::SetLanguage("English");
    Preferences preferences{DataFolder(folder.Path)};
    const LanguageChoice choice(preferences);
    EXPECT_EQ(Texts::Language(), "Russian");
}

TEST_F(TextsTest, OnlyANewPlayerBeginsInTheLanguageOfTheSystem) {
    _content.Add("texts/English.json", R"({"Language/Code": "en"})");
    _content.Add("texts/Russian.json", R"({"Language/Code": "ru"})");
    const TestFolder folder;
    const ManualFrames frames;
    // Returns the language that a start of the game ends up with. English is set first, so it also
    // stands for "nothing was changed".
    const auto begin = [&](const char* system, const char* settings) {
        SDL_setenv("LANG", system, 1); // SDL may read a copy of the environment
        Files::Write(folder / "preferences.txt", settings);
        Texts::SetLanguage("English");
        Preferences preferences{DataFolder(folder.Path)};
        const LanguageChoice choice(preferences);
        return Texts::Language();
    };
    EXPECT_EQ(begin("ru_RU.UTF-8", ""), "Russian");
    // One saved setting, even one that has nothing to do with language, marks a player who is not
    // new.
    EXPECT_EQ(begin("ru_RU.UTF-8", "Volume=1\n"), "English");
    // Neither file has the code "no", so the language stays as it was.
    EXPECT_EQ(begin("no_NO.UTF-8", ""), "English");
    SDL_setenv("LANG", "", 1);
}

// "{0}" and "{1:00}" of a text, in any order
std::set<std::string> Placeholders(const std::string& text) {
    // A digit must follow the brace, so "{name}" does not count. The result is a set, so a
    // translation may use "{0}" twice where English has it once.
    static const std::regex pattern(R"(\{\d[^}]*\})");
    return {std::sregex_token_iterator(text.begin(), text.end(), pattern), {}};
}

TEST(GameTexts, AreCompleteInEveryLanguage) {
    const auto read = [](const std::string& language) {
        return ParseJson(Assets::File("texts", language).Read()).get<std::map<std::string, std::string>>();
    };
    const auto english = read("English");
    for (const std::string& language : Texts::Languages()) {
        const auto texts = read(language);
        for (const auto& [term, text] : english) {
            // Stops the test here, since at() below would throw for a term that is lacking.
            ASSERT_TRUE(texts.contains(term)) << language << " lacks " << term;
            EXPECT_EQ(Placeholders(texts.at(term)), Placeholders(text)) << language << ": " << term;
        }
        // All English terms were found above, so equal sizes mean equal sets of terms.
        EXPECT_EQ(texts.size(), english.size()) << language << " has texts that English lacks";
    }
}

} // namespace
