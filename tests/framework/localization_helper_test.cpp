#include "framework/text/localization_helper.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/content.h"

#include <gmock/gmock.h>

using Vantor::LocalizationHelper::GetTranslation;

TEST(LocalizationHelper, FillsATextAndNeverFails) {
    TestContent content;
    content.Add("texts/English.json", R"({"Count": "{0} of {1}"})");
    const LogLines errors;
    EXPECT_EQ(GetTranslation("Count", 3, "seven"), "3 of seven");
    EXPECT_EQ(GetTranslation("Unknown", 3), "");
    EXPECT_THAT(errors.Lines, testing::IsEmpty());
    EXPECT_EQ(GetTranslation("Count", 3), "{0} of {1}");
    EXPECT_THAT(errors.Lines, testing::ElementsAre(testing::StartsWith("GetTranslation : Count = {0} of {1}\n")));
}
