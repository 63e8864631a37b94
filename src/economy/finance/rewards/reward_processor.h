#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "economy/finance/resources/label_options.h"
#include "economy/finance/rewards/reward.h"
#include "economy/finance/rewards/reward_view_options.h"
#include "economy/notices/reward_notice.h"

namespace Client {

// One reward on its way to the player.
struct Grant {
    RewardPtr& Reward;        // as windows show it later: Give may put a copy here that remembers how things stood
    bool IsPurchased = false; // it has cost something that the player owned
    RewardViewOptions Options;
    NoticeCollector& Notices; // what is to be told when all is given

    // Adds a RewardNotice, unless the options want none.
    void Announce() const {
        if (Options.NotifyEnabled) Notices.AddNotice(std::make_shared<RewardNotice>(Reward, Options.TitleText));
    }
};

// What the FinanceProcessor knows of a reward processor. New ones derive from RewardProcessor.
class IRewardProcessor {
public:
    virtual ~IRewardProcessor() = default;

    virtual const std::type_info& RewardType() const = 0;
    virtual void Give(const IReward& reward, const Grant& grant) = 0;
    virtual std::string GetLabel(const IReward& reward, LabelOptions options) const = 0;

    // At the start of every mission, and at its end.
    virtual Task<> InitializeAsync(CancellationToken) { return {}; }
    virtual void Shutdown() {}
};

// Knows how rewards of one class are granted. One that grants further rewards asks for the FinanceProcessor in its
// constructor. docs/economy.md has an example.
//
//     container.Bind<NoAdsRewardProcessor>().As<IRewardProcessor>();
template <std::derived_from<IReward> TReward> class RewardProcessor : public IRewardProcessor {
public:
    // Gives all of it before it returns: the player may quit, and a save be written, in any later frame. What they
    // are to see of it comes as a notice.
    virtual void Give(const TReward& reward, const Grant& grant) = 0;

    // The amount as the player reads it, for kinds that have one. Also asked before the processor is initialized.
    virtual std::string GetLabel(const TReward&, LabelOptions) const { return {}; }

private:
    const std::type_info& RewardType() const final { return typeid(TReward); }
    void Give(const IReward& reward, const Grant& grant) final { Give(Typed(reward), grant); }
    std::string GetLabel(const IReward& reward, LabelOptions options) const final {
        return GetLabel(Typed(reward), options);
    }
    static const TReward& Typed(const IReward& reward) { return dynamic_cast<const TReward&>(reward); }
};

} // namespace Client
