#pragma once

#include "base/services/container.h"
#include "engine/scene/template.h"
#include "framework/assets/asset_provider.h"
#include "framework/flow/async_initializable.h"
#include "framework/helpers/game_object_extensions.h"
#include "shop/rewards/reward_view_item.h"

namespace Client {

// A reward has been given by the time that its card is made. A card with a count shows the one before that, unless it
// is told to show it as it is.
enum class FactoryProcessTypes { None = 0, DontCalculatedManagers = 1 };

// What RewardViews knows of a factory. New ones derive from RewardViewFactory.
class IRewardViewFactory {
public:
    virtual ~IRewardViewFactory() = default;

    // Null for a reward that is not its own.
    virtual Engine::Ref<RewardViewItem> CreateView(
        const RewardPtr& reward, Engine::Transform& parent, FactoryProcessTypes processType) = 0;
};

// Makes the cards for one class of reward, and those derived from it, from one template.
//
//     BindRewardViews<SailorsRewardViewFactory>(mission);
template <std::derived_from<IReward> TReward, std::derived_from<RewardViewItem> TView = RewardViewItem>
class RewardViewFactory : public IRewardViewFactory, public IAsyncInitializable {
public:
    Task<> InitializeAsync(CancellationToken) final {
        const Engine::Asset<Engine::Template> loaded = co_await _assets.LoadAsync<Engine::Template>(_assetName);
        _prefab = GetExistingComponent<TView>(loaded->Object());
    }

    Engine::Ref<RewardViewItem> CreateView(
        const RewardPtr& reward, Engine::Transform& parent, FactoryProcessTypes processType) final {
        const auto own = std::dynamic_pointer_cast<const TReward>(reward);
        if (!own) return {};
        const Engine::Ref<TView> view = ObjectPool::Spawn(_prefab, &parent);
        try {
            view->SetOpened(true);
            Fill(*view, own, processType);
        } catch (...) {
            view->Destroy();
            throw;
        }
        return view;
    }

protected:
    RewardViewFactory(AssetProvider& assets, std::string assetName)
        : _assets(assets), _assetName(std::move(assetName)) {}

    // The card comes from the pool, as the last reward has left it.
    virtual void Fill(TView&, const std::shared_ptr<const TReward>&, FactoryProcessTypes) {}

    AssetProvider& _assets;

private:
    const std::string _assetName;
    Engine::Ref<TView> _prefab;
};

template <std::derived_from<IRewardViewFactory> T> void BindRewardViews(Container& mission) {
    mission.Bind<T>().template As<IRewardViewFactory, IAsyncInitializable>();
}

// Moves something on cards that have just appeared: a bar runs up to the new count.
//
//     mission.Bind<SailorsRewardAnimator>().As<IRewardAnimator>();
class IRewardAnimator {
public:
    virtual ~IRewardAnimator() = default;

    virtual bool CanAnimate(const RewardViewItem& item) const = 0;

    // Nobody waits for it. The token is cancelled before the card goes back to the pool.
    virtual void PlayAnimation(const IReward& reward, RewardViewItem& item, CancellationToken token) = 0;
};

} // namespace Client
