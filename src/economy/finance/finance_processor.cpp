/*
 * Passes prices and rewards on to the processors registered for their classes. ResolveProcessors
 * has to fill the two registries before anything can be paid or given, InitializeAsync then
 * readies the processors, and RemoveProcessors takes out those of one container. Rewards go
 * through Give, whether the caller presents the notices or ProcessAsync does.
 */
#include "economy/finance/finance_processor.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "economy/notices/notice_controller.h"
#include "ui/screens/analytics_screen_name.h"

namespace Client {

bool FinanceProcessor::IsEnough(const PricePtr& price) const { return ProcessorOf(price).IsEnough(*price); }

Subscription FinanceProcessor::SubscribeEnoughChanged(
    const PricePtr& price, const std::function<void(bool isEnough)>& changed, std::source_location place) {
    Subscription subscription = ProcessorOf(price).SubscribeEnoughChanged(price, changed, place);
    // The first call is made here, after subscribing, with the state as it is now.
    changed(IsEnough(price));
    return subscription;
}

Task<> FinanceProcessor::ProcessAsync(PricePtr price, PurchaseAdditionalInfo info) {
    IPriceProcessor& processor = ProcessorOf(price);
    // Tested before the processor starts, so a price that is too high takes nothing.
    if (!processor.IsEnough(*price)) throw NotEnoughResourceException();
    co_await processor.ProcessAsync(*price, info);
}

Task<> FinanceProcessor::ProcessAsync(RewardPtr reward, bool isPurchased, RewardViewOptions options) {
    NoticeCollector notices;
    // The reward is given before the first wait, so the player owns it even if the presentation
    // does not come to its end.
    Give(reward, notices, isPurchased, std::move(options));
    co_await _notices.NotifyEachAsync(std::move(notices));
}

RewardPtr FinanceProcessor::Give(
    RewardPtr reward, NoticeCollector& notices, bool isPurchased, RewardViewOptions options) {
    // A null reward raises no event and then fails in ProcessorOf with ArgumentError.
    if (reward) RewardGranted.Raise(*reward, isPurchased, {ScreenManagerUtils::GetTopFilteredScreenInStack(_screens)});
    // A second pointer, which starts as the same reward and is what the caller gets back; the
    // original is still held by the parameter during the call.
    RewardPtr given = reward;
    ProcessorOf(reward).Give(*reward, {given, isPurchased, std::move(options), notices});
    // Reached only when the processor has not thrown, so a reward that failed is not counted.
    ++_givenCount;
    return given;
}

std::string FinanceProcessor::GetLabel(const PricePtr& price, LabelOptions options) const {
    return ProcessorOf(price).GetLabel(*price, options);
}

std::string FinanceProcessor::GetLabel(const RewardPtr& reward, LabelOptions options) const {
    return ProcessorOf(reward).GetLabel(*reward, options);
}

// Each processor is stored along with the container it came from, by which RemoveProcessors later
// picks it out.
void FinanceProcessor::ResolveProcessors(Container& scene) {
    Log::Info("[FinanceProcessor] ResolveProcessors");
    for (IPriceProcessor* processor : scene.All<IPriceProcessor>())
        _priceProcessors.Add(processor->PriceType(), *processor, scene);
    for (IRewardProcessor* processor : scene.All<IRewardProcessor>())
        _rewardProcessors.Add(processor->RewardType(), *processor, scene);
}

void FinanceProcessor::RemoveProcessors(const Container& scene) {
    Log::Info("[FinanceProcessor] RemoveProcessors");
    // Ending their work comes before the removal, because afterwards the registries would no
    // longer list them for this container.
    for (IPriceProcessor* processor : _priceProcessors.All(&scene)) processor->Dispose();
    for (IRewardProcessor* processor : _rewardProcessors.All(&scene)) processor->Shutdown();
    _priceProcessors.Remove(scene);
    _rewardProcessors.Remove(scene);
}

Task<> FinanceProcessor::InitializeAsync(CancellationToken token) {
    std::vector<Task<>> all;
    for (IPriceProcessor* processor : _priceProcessors.All()) all.push_back(processor->InitializeAsync(token));
    for (IRewardProcessor* processor : _rewardProcessors.All()) all.push_back(processor->InitializeAsync(token));
    // Waits for all of them together; the token is tested after that, so a cancellation during the
    // wait still ends in an exception.
    co_await WhenAll(std::move(all));
    token.ThrowIfCancelled();
}

IPriceProcessor& FinanceProcessor::ProcessorOf(const PricePtr& price) const {
    // typeid of the dereferenced record gives its actual class and not IPrice. The pointer is
    // tested first, since there is no class to look up for null.
    if (const IPrice* record = price.get()) return _priceProcessors.Find(typeid(*record));
    throw ArgumentError("There is no price", "price");
}

IRewardProcessor& FinanceProcessor::ProcessorOf(const RewardPtr& reward) const {
    // Works as for prices: the key is the reward's actual class, so a derived reward is not looked
    // up under its base.
    if (const IReward* record = reward.get()) return _rewardProcessors.Find(typeid(*record));
    throw ArgumentError("There is no reward", "reward");
}

} // namespace Client
