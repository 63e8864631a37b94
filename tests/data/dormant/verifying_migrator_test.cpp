/*
 * Runs a versioned migration on JSON and checks that the result has exactly the members of the
 * described class. The single step here renames "boxes" to "crates".
 */
#include "data/dormant/verifying_json_data_migrator.h"
#include "harness/checks/error_of.h"

#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

using namespace Vantor;
using testing::EndsWith;

TEST(VerifyingJsonDataMigrator, FindsWhatAStepHasForgotten) {
    struct Hold {
        int Crates = 0;
        std::vector<int> Decks;
    };
    const auto countCrates = [](Json& hold) {
        // A missing "boxes" counts as 0, so "crates" is there after the step in any case.
        hold["crates"] = hold.value("boxes", 0);
        hold.erase("boxes");
    };
    TypeRegistry types;
    types.Describe<Hold>("Hold")
        .Mark(Migratable("Hold", {countCrates}))
        .Member("Crates", &Hold::Crates)
        .Member("Decks", &Hold::Decks);
    const VerifyingJsonDataMigrator migrator(types);

    // The second hold already has version 1, so it is left alone and its unknown "rats" goes
    // unreported.
    Json holds = Json::parse(R"([{"boxes": 0, "decks": []}, {"ClassVersion": 1, "rats": 2}])");
    EXPECT_TRUE(migrator.TryMigrate<Hold>(holds));
    EXPECT_EQ(holds[0].dump(), R"({"decks":[],"crates":0,"ClassVersion":1})");
    // Both holds are now at version 1, so nothing is left to migrate.
    EXPECT_FALSE(migrator.TryMigrate<Hold>(holds));

    const auto faultOf = [&](const char* text) {
        Json hold = Json::parse(text);
        return ErrorOf([&] { migrator.TryMigrate<Hold>(hold); });
    };
    EXPECT_THAT(faultOf(R"({"rats": 2, "cats": 1})"), EndsWith("because they don't exist in type Hold: rats, cats"));
    // The step adds "crates" even to an empty object, which leaves only "decks" missing.
    EXPECT_THAT(faultOf("{}"), EndsWith("because they exist in type Hold: decks"));
}
