/*
 * Turns a test's quests into the game's quest table. The rows are built as JSON, go through the
 * game's own definition reader and are written back by WriteTable, so a quest that the reader
 * finds fault with fails the test here.
 */
#include "harness/shortcuts/own_quests.h"

#include "app/types.h"
#include "core/types/types.h"
#include "data/definitions/definition_reader.h"
#include "data/definitions/json_ctx_builder.h"
#include "harness/real_game.h"

#include <gmock/gmock.h>

using namespace Client;

void SetQuests(RealGame& game, const std::vector<OwnQuest>& quests) {
    const std::string table = "MissionTaskDefinition";
    nlohmann::ordered_json rows = nlohmann::ordered_json::array();
    for (const OwnQuest& quest : quests) {
        nlohmann::ordered_json task = {{"$type", quest.Kind + "TaskDefinition"}, {"questTypeId", quest.Kind}};
        task.update(quest.Task);
        // The island is what stands before the hyphen: "2-01" gives missionId "2". An Id without a
        // hyphen is taken whole.
        const std::string island = quest.Id.substr(0, quest.Id.find('-'));
        rows.push_back(
            {{"id", quest.Id}, {"missionId", island}, {"task", task}, {"reward", quest.Reward}, {"score", 1}});
    }
    const nlohmann::ordered_json written = {{"typeName", "Client.Quests.Definitions." + table}, {"items", rows}};

    TypeRegistry types;
    DescribeTypes(types);
    std::vector<std::string> faults;
    const auto read = ReadDefinitions(types, table, written.dump(), faults);
    EXPECT_THAT(faults, testing::IsEmpty());
    game.AddContent("definitions/" + table + ".json", WriteTable(types, read.value()));
}
