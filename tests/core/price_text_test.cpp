#include "core/text/culture.h"
#include "core/text/price_text.h"

#include <gtest/gtest.h>

using namespace Vantor;

TEST(PriceText, MultipliesTheNumberInside) {
    const struct {
        std::string_view Price, Doubled;
    } cases[] = {
        {"$4.99", "$9.98"},
        {"4,99 €", "9.98 €"},
        {"4,99\u00A0€", "9.98\u00A0€"},
        {"US$1,234.50", "US$2,469.00"},
        {"1\u00A0234,56 zł", "2,469.12 zł"},
        {"1\u202F234,56\u00A0€", "2,469.12\u00A0€"},
        {"CHF 1’234.50", "CHF 2,469.00"},
        {"1.234,56 €", "2,469.12 €"},
        {"1.234.567,50 €", "2,469,135.00 €"},
        {"Rp15.000", "Rp30,000.00"},
        {"from 0.125 to 9", "from 0.25 to 9"},
        {"¥500000", "¥1,000,000.00"},
        {"5 or 5", "10.00 or 10.00"},
        {"₩12,000", "₩24,000.00"},
        {"1,234,567", "2,469,134.00"},
        {"1,23,4", ""},
        {"free", ""},
        {"", ""},
    };
    for (const auto& [price, doubled] : cases) EXPECT_EQ(MakeFakePrice(price, 2), doubled) << price;
    EXPECT_EQ(MakeFakePrice("$9", 1e38f), ""); // more than can be written
}

TEST(PriceText, WritesNumbersAsTheCultureDoes) {
    CurrentCulture = {.DecimalSeparator = ",", .GroupSeparator = "\u00A0", .CurrencyDecimals = 1};
    EXPECT_EQ(MakeFakePrice("1234567.5 ₽", 2), "2\u00A0469\u00A0135,0 ₽");
    CurrentCulture = {};
}

TEST(PriceText, TellsWhatTheRealPriceSaves) {
    const std::pair<float, std::string_view> cases[] = {{2.f, "50"}, {4.f, "75"}, {1.5f, "33.33333"}, {3.f, "66.66666"},
        {1.f, "0"}, {0.5f, "-100"}, {0.f, ""}, {-2.f, ""}};
    for (const auto& [mult, percent] : cases) EXPECT_EQ(MakeFakeDiscountPercent(mult), percent) << mult;
}
