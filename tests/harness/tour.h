#pragma once

#include "economy/finance/resources/game_resource_id.h"
#include "harness/real_game.h"
#include "harness/shipped.h"

// One of the phones on which the tour is made.
struct TourPhone {
    const char* Language;
    int Height; // of a screen that is 1080 wide

    // The shortest and the longest, in each language.
    static std::vector<TourPhone> All() {
        std::vector<TourPhone> phones;
        for (const char* language : Shipped::Languages)
            phones.insert(phones.end(), {{language, 1920}, {language, 2340}});
        return phones;
    }

    std::string Name() const { return Language + ("_" + std::to_string(Height)); }
    friend void PrintTo(const TourPhone& phone, std::ostream* out) { *out << phone.Name(); }
};

// The tour through all screens of the real game: in every language, on the shortest and the longest phone. A feature
// adds its stop in a tour_test.cpp of its own, and gets there by taps:
//
//     TEST_P(Tour, Warehouse) {
//         Game.Start();
//         Give(GameResourceId::SoftCurrency, 5000);
//         TapOnIsland("Warehouse/../_clickHandlerInfo");
//         Look("warehouse", "WarehouseUpgradeView");
//     }
class Tour : public testing::TestWithParam<TourPhone> {
protected:
    Tour();

    // Lets things come to rest and takes the picture. The test fails for an error line, for a term that was asked for
    // in vain, for a view that is not shown, for all that view_faults.h finds in it, and for what sign_faults.h finds
    // on the island.
    void Look(const std::string& picture, const std::string& view);

    void Give(const Client::GameResourceId& id, std::int64_t amount); // without a notice
    void Tap(const std::string& name);                                // as soon as no window comes or goes
    void TapOnIsland(const std::string& name);                        // the same, with the camera brought there
    void LookFromAfar();                                              // as a player who has just arrived

    LogLines Warnings{Vantor::LogLevel::Warning};
    RealGame Game;

private:
    void WaitForWindows();
    bool IsMoneyOnItsWay();
};
