#pragma once

#include "data/updates/update_actions.h"
#include "economy/finance/finance_processor.h"
#include "economy/notices/notice_controller.h"

namespace Client {

// Gives the players of older builds something, once.
struct TakeRewardUpdateActionDef : UpdateActionDefinitionAt<LifeTime::AfterSceneLoaded> {
    RewardPtr Reward;
};

// The notices come after the last action, when the save says that this one is done. A player who quits at their window
// would else get the reward again at every start.
class TakeRewardUpdateAction : public UpdateActionOf<TakeRewardUpdateActionDef> {
public:
    TakeRewardUpdateAction(FinanceProcessor& finance, NoticeController& notices)
        : _finance(finance), _notices(notices) {}

    Task<> ExecuteAsync(const TakeRewardUpdateActionDef& action, CancellationToken) override {
        NoticeCollector told;
        _finance.Give(action.Reward, told);
        _notices.Enqueue(told);
        return {};
    }

private:
    FinanceProcessor& _finance;
    NoticeController& _notices;
};

} // namespace Client
