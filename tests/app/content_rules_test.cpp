// The check of the build, on the game's own content with many faults at once. These are the rules that the tests of
// their features do not try.
#include "app/content_rules.h"
#include "app/types.h"
#include "base/files/files.h"
#include "base/time/manual_time.h"
#include "core/json/json_parser.h"
#include "core/types/types.h"
#include "engine/scene/scenes.h"
#include "harness/surroundings/test_content.h"

#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include <map>

using namespace Client;
using namespace Vantor;
using testing::Contains;
using testing::HasSubstr;

namespace {

class SpoiledContent : public testing::Test {
protected:
    SpoiledContent() {
        _content.Borrow();
        for (const auto& table : Files::List(_sources / "definitions", "*.json")) Table(table.stem());
    }

    // A file as people have written it, to be changed.
    Json& File(const std::string& name) {
        if (!_files.contains(name)) _files[name] = ParseJson(Files::ReadText(_sources / name).value());
        return _files[name];
    }
    Json& Table(const std::string& name) { return File("definitions/" + name + ".json"); }
    Json& Rows(const std::string& table) { return Table(table + "Definition").at("items"); }
    Json& Row(const std::string& table, const std::string& id) {
        for (Json& row : Rows(table))
            if (row.at("id") == id) return row;
        throw std::out_of_range(id);
    }

    // In all tables, so that every reference still holds.
    void Rename(const std::string& id, const std::string& newId) {
        for (auto& [name, file] : _files) {
            if (name.starts_with("definitions/")) Rename(file, id, newId);
        }
    }

    void ExpectFaults(const std::vector<std::string>& expected) {
        for (const auto& [name, file] : _files) _content.Add(name, file.dump());
        TypeRegistry types;
        DescribeTypes(types);
        Vantor::ManualTime time;
        FrameLoop loop(time);
        const Engine::Scenes scenes(loop, types);
        const auto rules = ContentRules([&] {
            time.Sleep(1.0 / 60);
            loop.Step();
        });
        const TestFolder packed;
        const std::vector<std::string> faults = PackContent(types, rules, ContentFolder(), packed.Path);
        for (const std::string& fault : expected) EXPECT_THAT(faults, Contains(HasSubstr(fault)));
    }

private:
    static void Rename(Json& value, const std::string& id, const std::string& newId) {
        if (value == id) value = newId;
        if (value.is_structured())
            for (Json& part : value) Rename(part, id, newId);
    }

    // All but the packed definitions is a link to there.
    const std::filesystem::path _sources = canonical(ContentFolder() / "texts").parent_path();
    TestContent _content;
    std::map<std::string, Json> _files;
};

TEST_F(SpoiledContent, WhatTheCodeKnowsByNameMustBeThere) {
    for (const char* id : {"Campaign", "Shredder_01", "Unsorted", "Shredded", "chest_empty_1", "Managers", "panel_1"})
        Rename(id, "Other " + std::string(id));
    Rows("GlobalConsts")[0].update({{"offlineIncomeOfferId", "201"}, {"maxProductionBonusChest", "chest_lost"}});
    Rows("Location")[0]["chestId"] = "chest_sunk";
    Row("Mission", "3")["questsToNextLevel"] = 99;
    Rows("EventTime").clear();
    Rows("Activity").clear();
    File("configs/ClientConfig.json")["core"]["emptySceneName"] = "Void";
    File("configs/ClientConfig.json")["playGame"]["transportCubesSlotId"] = "Boats";

    ExpectFaults({"The first location must be 'Campaign'", "The first mission needs Shredder_01", "the good 'Unsorted'",
        "the good 'Shredded'", "There is no 'chest_empty_1'", "'Managers' needs one interaction", "tutorialConfigName",
        "Has no widget in ChannelPanelView", "offlineIncomeOfferId must name", "no chest 'chest_lost'", "'chest_sunk'",
        "EventTimeDefinition: Needs exactly one row", "ActivityDefinition: Needs exactly one row", "no scene 'Void'",
        "transportCubesSlotId", "fewer quests than"});
}

TEST_F(SpoiledContent, EveryFaultIsNamedInOneRun) {
    // The works and their orders
    Row("SlotParams", "Trade")["sources"].push_back({{"id", "Carts"}});
    Row("Building", "Rope")["type"] = "Warehouse";
    Row("SlotMultiplier", "Belt")["steps"][0]["level"] = 2;
    Row("Building", "Press")["visualSteps"][0].erase("viewTerm");
    Row("Building", "Sector").erase("transportersCountSteps");
    Row("Building", "OuterSector")["transportersCountSteps"].back()["dependentValue"] = 0;
    Row("Building", "Carts").update({{"loadTimePerUnit", -1}, {"unloadTimePerUnit", -1}});
    Row("Building", "Carts")["transportersCountSteps"][1]["priceValue"] = -250;
    Row("SlotInitialValues", "Sector_03").erase("startProdTime");
    for (Json& slot : Row("Mission", "2")["slots"]) slot.erase("initialValueId");
    Json& variants = Row("TradeOrder", "manual")["variants"];
    std::swap(variants[0], variants[1]);
    Row("AdditionalActivityScores", "Looks")["additionalActivityActivityScore"].erase(1);
    File("templates/scenery/Shore.json")["object"]["with"].push_back({{"type", "CameraBoundsVariant"}});

    // The quests
    Row("MissionTask", "1-02")["reward"].erase("id");
    Row("MissionTask", "1-04")["reward"] = {{"$type", "PackReward"}};
    Row("MissionTask", "3-09")["task"]["targetValue"] = 0;

    // The shop and the bonuses
    Json& offer = Row("BankItem", "offer_start");
    for (Json& pack = offer["rewards"][0]["rewards"]; pack.size() < 5;) pack.push_back(pack[0]);
    offer["viewFilters"] = Json::array({{{"$type", "HasLastChanceViewFilter"}}});
    for (const char* pearls : {"301", "302"}) Row("BankItem", pearls)["price"] = Row("BankItem", "201")["price"];
    Rows("BankCategory").push_back({{"id", "Fish"}});
    Row("BankItem", "202")["categoryId"] = "Fish";
    Rows("ProductionBonus").erase(1);
    Rows("DailyBonus").push_back(Row("DailyBonus", "1"));
    Rows("DailyBonus").back()["id"] = "8";
    Row("DailyBonus", "1")["reward"]["amount"] = 30;
    Rows("GlobalConsts")[0]["standardOfflineIdleTimeSec"] = 5 * 3600;
    Row("BankItem", "401")["rewards"][0]["timeSec"] = 3600;
    Row("Channel", "bubble")["videoBonuses"][0].erase("anotherPrice");
    Row("Channel", "panel_2")["videoBonuses"] = Row("Channel", "bubble")["videoBonuses"];
    Row("Chest", "chest_ferry")["conditionals"].push_back(Row("Chest", "chest_small")["conditionals"][1]);

    // What is seen, read and heard
    Row("DailyBonus", "2")["reward"]["viewId"] = "no-picture";
    Row("BankItem", "201")["rewards"][0].update({{"viewVfx", "no-effect"}, {"amount", 0}});
    Row("Resource", "HardCurrency")["viewVariants"][0]["symbol"] = "pearl2";
    Row("Dialog", "welcome")["items"][0].erase("animation");
    Rows("Skin").push_back({{"id", "Untaught"}, {"locationType", "Campaign"}, {"resourceVariationId", "Campaign"}});
    Rows("UpdateAction")[0]["actions"].push_back({{"$type", "ShowDialogUpdateActionDef"}, {"descTerm", "Unsaid"}});
    File("texts/English.json").update({{"Tar", "Tar"}, {"Knots", "{0} of {1}"}});
    File("texts/Russian.json").update({{"Pitch", "Вар"}, {"Knots", "{0} из {0}"}});
    File("texts/Russian.json").get_ref<Json::object_t&>().emplace_back("Quest/FirstOrder", "Выполнить заказ");
    File("layouts/events/EventStartView.json")["object"]["with"].back()["_images"][0]["_dropdownId"] = "no-banner";
    File("configs/MusicPlayListConfig.json")["lists"]["Shanties"] = {"Click", "Unsung"};
    Row("Building", "FarSector")["transportersCountSteps"].back()["priceValue"] = 70;

    ExpectFaults({"Trade: Needs exactly one source", "Needs exactly one warehouse", "must ascend from level 1",
        "needs a bodyName and a viewTerm", "trap that is free", "Each trap needs a skiff",
        "'Carts': loadTimePerUnit and unloadTimePerUnit must be 0 or more",
        "'Carts': transportersCountSteps[1]: priceValue must be 0 or more",
        "SlotInitialValuesDefinition 'Sector_03': Needs a startProdTime", "Warehouse: Needs a slotId",
        "in the order of their sizes", "The indices must be 0, 1, 2", "exactly one CameraBoundsVariant", //
        "'1-02': reward: Unknown resource ''", "'1-04': reward: A reward is missing",
        "'3-09': The target must be 1 or more", //
        "four things at most", "filters for its type of location", "give pearls for free", "BankView has no section",
        "has 2 places for 1 steps", "has 7 places for 8 gifts", "rewardLabel must end with 30",
        "'Shop/OfflineIncome/Description' says 4 in Russian, and not 5 or 12",
        "'Shop/SkipShort' says 5 in English, and not 15", "Needs a second price",
        "No channel offers a NewOrdersBonusDefinition", "'chest_ferry': conditionals[1]: The chest of a location",
        "[ExtraIncomeBonusDefinition #extra_income]: Another channel", //
        "no 'no-picture' in sprites", "no 'no-effect' in templates", "'201': rewards[0]: The amount must be 1 or more",
        "'Untaught': tutorialConfigName", "A digit would be read", "needs an animation", "no 'Unsaid' in English",
        "Russian: 'Tar' is missing", "Russian: 'Pitch' is not in English", "'Knots' has other placeholders",
        "texts/Russian.json: Quest/FirstOrder: Stands there twice", "'Click' must last over 20 s",
        "no 'Unsung' in sounds", "'no-banner' is not a Sprite", "for a trap that costs 70"});
}

TEST_F(SpoiledContent, AnEventThatBeginsAndEndsOnOneDayWouldLastAWeek) {
    Rows("Location").push_back({{"id", "Regatta"}, {"locationType", "Event"}, {"skinId", "Campaign"}});
    Rows("EventTime")[0]["eventTimetable"] = Json::array({{{"dayOfWeek", "Friday"}, {"eventState", "EventEnded"}}});
    ExpectFaults({"Needs an eventTimetable of several days"});
}

} // namespace
