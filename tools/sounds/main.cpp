/*
 * Goes through a fixed table of recipes, makes each wanted sound and saves it in the folder before
 * it turns to the next. It returns 0 on success, 1 after an exception and 2 if the folder is
 * missing from the command line.
 */
#include "recipes.h"

#include <algorithm>
#include <iostream>
#include <string_view>

// make_sounds FOLDER [NAME...]: writes the sounds of the game, or those that are named, from their recipes.
int main(int count, char** arguments) {
    using namespace Sounds;
    struct Recipe {
        std::string_view Name;
        Mix (*Make)();
        int Channels = 1;
    };
    constexpr Recipe recipes[] = {{"Click", Click}, {"Hold", Hold}, {"Refusal", Refusal}, {"Window_In", WindowIn},
        {"Window_Out", WindowOut}, {"Coin", Coin}, {"Building_Opened", BuildingOpened}, {"Chest", Chest},
        {"Card", Card}, {"Bonus_Offer", BonusOffer}, {"Bonus_Taken", BonusTaken}, {"Order_Bell", OrderBell},
        {"Gulls", Gulls}, {"Surf", Surf, 2}, {"Main_Theme_1", MainTheme1, 2}, {"Main_Theme_2", MainTheme2, 2}};
    if (count < 2) {
        std::cerr << "make_sounds FOLDER [NAME...]\n";
        return 2;
    }
    try {
        const std::filesystem::path folder = arguments[1];
        for (const auto& [name, make, channels] : recipes) {
            // With a folder alone, count is 2 and every recipe is wanted. The name is a
            // string_view, so the arguments are compared by their characters and not as pointers.
            const bool isWanted = count == 2 || std::count(arguments + 2, arguments + count, name) > 0;
            if (isWanted) make().Save(folder / name, channels);
        }
        return 0;
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
