#include "hud/events/regatta.h"

#include "app/mission_ecs_installer.h"
#include "app/types.h"
#include "base/files/files.h"
#include "base/time/game_clock.h"
#include "data/definitions/definition_reader.h"
#include "data/definitions/json_ctx_builder.h"
#include "ecs/contexts/ecs_contexts.h"
#include "engine/scene/behaviour_type.h"
#include "framework/flow/loading_screen.h"
#include "framework/state/game_tags_model.h"
#include "framework/state/location_components.h"
#include "game/events/event_components.h"
#include "game/missions/components.h"
#include "game/missions/mission_change_controller.h"
#include "game/world/game_tags.h"
#include "harness/shipped.h"
#include "hud/floor.h"
#include "quests/quests_controller.h"
#include "ui/screens/screen_manager.h"

#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

using namespace Client;
using Rows = nlohmann::ordered_json;

namespace {

struct LiveEventsInstaller : Engine::Behaviour, IInstaller {
    void Install(Container& mission) override { InstallLiveEvents(mission); }
};

struct AllSystemsInstaller : MissionEcsInstaller {
    void Install(Container& mission) override {
        MissionEcsInstaller::Install(mission);
        AddEventSystems();
        AddVisualEventSystems();
    }
};

void WakeEvents(RealGame& game, std::string scene) {
    game.AddTypes([](TypeRegistry& types) {
        Engine::BehaviourType<LiveEventsInstaller>(types, "Tests.LiveEventsInstaller");
        Engine::BehaviourType<AllSystemsInstaller, MissionEcsInstaller>(types, "Tests.AllSystemsInstaller");
    });
    const std::string usual = "MissionEcsInstaller";
    scene.replace(scene.find(usual), usual.size(), "AllSystemsInstaller");
    scene.insert(scene.find(R"({ "type": "MissionInstaller")"), R"({ "type": "LiveEventsInstaller" }, )");
    game.AddContent("scenes/UiScene.json", scene);
}

Rows Amount(const char* resource, int amount, const char* sprite) {
    return {{"$type", "GameResourceReward"}, {"id", resource}, {"amount", amount}, {"viewId", sprite}};
}
Rows Pearls(int amount) { return Amount("HardCurrency", amount, "currency-Hard"); }
Rows Cogs(int amount) { return Amount("UpgradeCurrency", amount, "currency-Upgrade"); }
Rows Chest(const char* id, const char* sprite) {
    return {{"$type", "ChestReward"}, {"chestId", id}, {"viewId", sprite}};
}
Rows Cards() { return Chest("chest_cards", "Icon-Cards-Mini"); }
Rows LargeChest() { return Chest("chest_large", "Chest-Large"); }

} // namespace

Regatta::Regatta(RealGame& game) : _game(game), _source(canonical(ContentFolder() / "scenes").parent_path()) {
    WakeEvents(game, Files::ReadText(_source / "scenes/UiScene.json").value());
    AddRows("LocationDefinition", R"({"id": "Regatta", "locationType": "Event", "skinId": "Flags"})");
    AddRows("SkinDefinition", R"({"id": "Flags", "locationType": "Event", "resourceVariationId": "Campaign",
        "itemsVariationId": "Flags", "titleTerm": "Regatta/Title", "descTerm": "Regatta/About",
        "finishHeaderTerm": "Regatta/Over"})");
    AddRows("ChestDefinition", R"({"id": "chest_cards", "titleTerm": "Chest/Small", "viewId": "Chest - Small",
        "iconId": "Chest-Small", "conditionals": [{"$type": "ManagersCardChestConditional", "mode": "MinMax",
            "value1": 3, "value2": 3, "cardType": "Low", "countDifferentManagers": 1, "useManagersFromLevel": "1"}]})");
    AddMissions();

    Edit("EventTimeDefinition", [](Rows& rows) {
        constexpr std::int64_t hour = 60 * DateTime::TicksPerMinute;
        rows[0]["eventTimetable"] = {
            {{"dayOfWeek", "Wednesday"}, {"eventState", "EventStarted"}, {"timeTicks", 10 * hour}},
            {{"dayOfWeek", "Thursday"}},
            {{"dayOfWeek", "Friday"}, {"eventState", "EventEnded"}, {"timeTicks", 22 * hour}}};
    });
    Edit("RatingDefinition", [](Rows& rows) {
        const std::pair<double, Rows> places[] = {
            {1, LargeChest()}, {0.75, Cards()}, {0.3, Pearls(30)}, {0.1, Cogs(25)}, {0, Cogs(5)}};
        for (const auto& [share, prize] : places) {
            const std::string number = std::to_string(rows.size() + 1);
            rows.push_back(
                {{"id", "0" + number + "-Regatta"}, {"locationId", "Regatta"}, {"placeTerm", "Place/" + number},
                    {"titleTerm", "Rank/" + number}, {"targetValue", share}, {"reward", prize}});
        }
    });

    const std::string places = R"("Place/1": "1", "Place/2": "2", "Place/3": "3", "Place/4": "4", "Place/5": "5",)";
    const std::string english = places + R"(
        "Regatta/Title": "The Regatta", "Regatta/Over": "Finish line!",
        "Regatta/About": "Three days, three islands! Finish the quests and bring the prizes home.",
        "Rank/1": "Admiral", "Rank/2": "Captain", "Rank/3": "Pilot", "Rank/4": "Boatswain", "Rank/5": "Deckhand",)";
    for (const std::string language : Shipped::Languages)
        if (language != "Russian") AddTexts(language, english);
    AddTexts("Russian", places + R"(
        "Regatta/Title": "Регата", "Regatta/Over": "Финиш!",
        "Regatta/About": "Три дня, три острова! Выполняйте задания и везите призы домой.",
        "Rank/1": "Адмирал", "Rank/2": "Капитан", "Rank/3": "Лоцман", "Rank/4": "Боцман", "Rank/5": "Юнга",)");
}

// Its content

// The campaign's islands again, with its orders.
void Regatta::AddMissions() {
    const Rows prizes = Rows::array({Pearls(20), Cards(), LargeChest()}),
               stars = Rows::parse("[[10, null, 20], [30], [40]]");
    for (std::size_t index = 0; index < stars.size(); ++index) {
        const std::string number = std::to_string(index + 1), id = "r" + number;
        Edit("MissionDefinition", [&](Rows& rows) {
            Rows mission = rows[index];
            mission.update({{"id", id}, {"locationId", "Regatta"}, {"locationReward", prizes[index]},
                {"questsToNextLevel", stars[index].size()}});
            rows.push_back(mission);
        });
        Edit("MissionTaskDefinition", [&](Rows& rows) {
            for (const Rows& score : stars[index]) {
                Rows quest = rows[1];
                quest.update({{"id", id + "-" + std::to_string(rows.size())}, {"missionId", id}, {"score", score},
                    {"reward", Cogs(1)}});
                rows.push_back(quest);
            }
        });
        Edit("TradeOrderDefinition", [&](Rows& rows) {
            for (Rows& order : rows) {
                for (Rows& variant : order["variants"]) {
                    Rows rewards = variant["missionRewardVariants"][0];
                    rewards["missionId"] = id;
                    variant["missionRewardVariants"].push_back(rewards);
                }
            }
        });
    }
}

void Regatta::AddRows(const std::string& table, const std::string& rows) {
    Edit(table, [&](Rows& all) {
        for (const Rows& row : Rows::parse("[" + rows + "]")) all.push_back(row);
    });
}

void Regatta::Edit(const std::string& table, const std::function<void(Rows& rows)>& change) {
    const std::string file = "definitions/" + table + ".json";
    std::string& text = _tables.try_emplace(table, Files::ReadText(_source / file).value()).first->second;
    Rows document = Rows::parse(text);
    change(document["items"]);
    text = document.dump();

    TypeRegistry types;
    DescribeTypes(types);
    std::vector<std::string> faults;
    _game.AddContent(file, WriteTable(types, ReadDefinitions(types, table, text, faults).value()));
    EXPECT_THAT(faults, testing::IsEmpty());
}

void Regatta::AddTexts(const std::string& language, const std::string& terms) {
    const std::string file = "texts/" + language + ".json";
    std::string text = Files::ReadText(_source / file).value();
    _game.AddContent(file, text.insert(text.find('{') + 1, terms));
}

// Playing it

void Regatta::StartAndAwaitAnnouncement() {
    _game.Start();
    _game.Get<GameTagsModel>().Set(GameTags::Visibility::Events, true);
    _game.Restart();
    Await("EventStartView");
}

void Regatta::Enter() {
    _game.TapSoon("EventStartView/../_btMain");
    AwaitMission("r1");
}

void Regatta::AwaitMission(const std::string& id) {
    const QEcs::SystemContext& system = _game.Get<QEcs::SystemContext>();
    _game.RunUntil([&] { return system.GetValue<CCurrentMission>() == id && !system.Has<CMissionChanging>(); });
    _game.Run(0.2);
}

void Regatta::Await(const std::string& view) {
    _game.RunUntil([&] {
        return RealGame::IsShown(view) && !_game.Get<ILoadingView>().IsVisible() &&
               !_game.Get<ScreenManager>().IsAnyAnimInProgress();
    });
    _game.Run(0.2); // the lock opens a moment later
}

void Regatta::FinishQuests() {
    _game.Get<QuestsController>().FinishAllTasks();
    _game.Run(1);
}

void Regatta::SailOn() {
    const std::string here = _game.Get<QEcs::SystemContext>().GetValue<CCurrentMission>().Id();
    _game.Get<MissionChangeController>().AdvanceMission(false);
    AwaitMission(here == "r1" ? "r2" : "r3");
}

void Regatta::PassTo(const std::string& utc) {
    _game.Pass(std::chrono::duration<double>(
        DateTime::Parse(utc).value().SecondsSince(_game.Get<IGameClock>().GetDateTimeUTC())));
}

QEcs::Entity& Regatta::Event() { return *_game.Mission().AllOf<CEvent>().GetSingleEntity(); }

EventState Regatta::State() { return Event().GetValue<CEventState>(); }
