/*
 * Checks that GetTranslation fills in arguments and picks word forms, and that it returns a text
 * even when the key or an argument is missing.
 */
#include "framework/text/localization_helper.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/test_content.h"

#include <gmock/gmock.h>

using Vantor::LocalizationHelper::GetTranslation;

TEST(LocalizationHelper, FillsATextAndNeverFails) {
    TestContent content;
    content.Add("texts/English.json", R"({"Count": "{0} of {1}"})");
    const LogLines errors;
    EXPECT_EQ(GetTranslation("Count", 3, "seven"), "3 of seven");
    // An unknown key gives an empty text and logs nothing.
    EXPECT_EQ(GetTranslation("Unknown", 3), "");
    EXPECT_THAT(errors.Lines, testing::IsEmpty());
    // With too few arguments the raw text comes back, and one error is logged.
    EXPECT_EQ(GetTranslation("Count", 3), "{0} of {1}");
    EXPECT_THAT(errors.Lines, testing::ElementsAre(testing::StartsWith("GetTranslation : Count = {0} of {1}\n")));
}

TEST(LocalizationHelper, FitsWordsToTheNumberBefore) {
    TestContent content;
    // Only brackets with a bar offer forms; [] and [or] stay as they are written.
    content.Add("texts/English.json", R"({"Chests": "{0} [chest|chests]", "Days": "[] {0} [день|дня|дней] [or]"})");
    // The last two digits decide the Russian form: 12 takes the third despite its final 2, while
    // 1222 ends in 22 and takes the second.
    const struct {
        int Count;
        const char *Chests, *Days;
    } cases[] = {
        {0, "0 chests", "[] 0 дней [or]"},
        {1, "1 chest", "[] 1 день [or]"},
        {3, "3 chests", "[] 3 дня [or]"},
        {10, "10 chests", "[] 10 дней [or]"},
        {12, "12 chests", "[] 12 дней [or]"},
        {101, "101 chests", "[] 101 день [or]"},
        {1222, "1222 chests", "[] 1222 дня [or]"},
    };
    for (const auto& [count, chests, days] : cases) {
        EXPECT_EQ(GetTranslation("Chests", count), chests);
        EXPECT_EQ(GetTranslation("Days", count), days);
    }
}
