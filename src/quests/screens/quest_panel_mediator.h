#pragma once

#include "base/services/service_hooks.h"
#include "game/missions/tutorial_object.h"
#include "quests/screens/quest_panel_view.h"
#include "ui/screens/ui_mediator.h"

namespace Vantor {
class GameTagsModel;
class ViewManager;
} // namespace Vantor

namespace Client {

class LocationAdaptiveItemsService;
class QuestHelperController;
class QuestsController;

// Keeps the followed quest on the main screen. A tap shows where it can be done, or collects it once it is. When no
// quest is left it points at the map.
class QuestPanelMediator : public IUIMediator, public ITutorialObject, public IDisposable {
public:
    QuestPanelMediator(ViewManager& views, QuestsController& quests, GameTagsModel& tags,
        const LocationAdaptiveItemsService& items, QuestHelperController& helper)
        : _views(views), _quests(quests), _tags(tags), _items(items), _helper(helper) {}

    Task<> ShowAsync() override;
    Task<> HideAsync() override;

    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int> number) const override;
    void Dispose() override { _subscriptions.clear(); }

private:
    static constexpr const char* NextLevelTerm = "Window/QuestPanel/NextLevel";

    QuestPanelView& View() const;
    void Refresh();
    void Collect();
    void ShowTheWay();
    void PointAtMap();

    ViewManager& _views;
    QuestsController& _quests;
    GameTagsModel& _tags;
    const LocationAdaptiveItemsService& _items;
    QuestHelperController& _helper;
    mutable Engine::Ref<QuestPanelView> _view;
    std::vector<Subscription> _subscriptions; // while it is shown
};

} // namespace Client
