#pragma once

#include "economy/finance/rewards/reward.h"
#include "economy/notices/notice.h"

#include <string>

namespace Client {

// The notice of most rewards: a window that shows what the player has got.
struct RewardNotice : INotice {
    RewardNotice(RewardPtr model, std::string titleText, std::string descExText = {})
        : Model(std::move(model)), TitleText(std::move(titleText)), DescExText(std::move(descExText)) {}

    const RewardPtr Model;
    const std::string TitleText;
    const std::string DescExText; // a further line
};

} // namespace Client
