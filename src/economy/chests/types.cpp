#include "economy/chests/types.h"

#include "core/types/types.h"
#include "economy/chests/chest_reward.h"

namespace Client {

void DescribeChests(TypeRegistry& types) {
    const std::string space = "Vantor.Client.Chests.Definitions.";
    types.Describe<ChestReward>(space + "ChestReward", "2f17b1fc-0e8c-4604-ae60-abe0f56748fc")
        .Base<IReward>()
        .Member("ChestId", &ChestReward::ChestId);
}

} // namespace Client
