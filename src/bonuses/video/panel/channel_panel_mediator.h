/*
 * Declares the link between the video channels and the side panel. The services are held by
 * reference and must outlive it, while the view is set by ShowAsync, so hiding and updating need
 * that call first. The subscriptions hold handlers that point back to this object, and both hiding
 * and disposal clear them.
 */
#pragma once

#include "base/services/service_hooks.h"
#include "bonuses/video/panel/channel_panel_view.h"
#include "ecs/contexts/game_context.h"
#include "ui/screens/ui_mediator.h"

#include <set>

namespace Vantor {
class GameTagsModel;
}

namespace Client {

class IVideoTrigger;
class IVideoBonusController;
class LocationAdaptiveItemsService;

// Keeps the side panel in step with the channels, and opens the offer that is tapped.
class ChannelPanelMediator : public IUIMediator, public IDisposable {
public:
    ChannelPanelMediator(GameContext& game, const ViewManager& views, GameTagsModel& tags,
        IVideoBonusController& bonuses, const LocationAdaptiveItemsService& items, std::vector<IVideoTrigger*> triggers)
        : _game(game), _views(views), _tags(tags), _bonuses(bonuses), _items(items), _triggers(std::move(triggers)) {}

    Task<> ShowAsync() override;
    Task<> HideAsync() override;

    void Dispose() override { _listening.clear(); }

private:
    void UpdateVisibility();
    void UpdateAllViews();
    void UpdateView(const Entity& channel);
    RightPanelViewData GetPanelViewData(const Entity& channel) const;
    void OpenWindow(const RightPanelWidget& widget);

    GameContext& _game;
    const ViewManager& _views;
    GameTagsModel& _tags;
    IVideoBonusController& _bonuses;
    const LocationAdaptiveItemsService& _items;
    // Each trigger is held as a plain pointer and is not deleted here.
    const std::vector<IVideoTrigger*> _triggers;

    Engine::Ref<ChannelPanelView> _view;
    std::vector<Subscription> _listening;
    // Hiding does not clear it, so showing the panel again does not repeat the log.
    std::set<DbEntityId> _withoutWidget; // channels that have been logged
};

} // namespace Client
