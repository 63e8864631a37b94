#pragma once

#include "base/services/service_hooks.h"
#include "core/values/db_entity_id.h"
#include "quests/screens/quest_popup_view.h"
#include "ui/screens/ui_mediator.h"

#include <set>

namespace Vantor {
class ViewManager;
}

namespace Client {

class IQuestTask;
class LocationAdaptiveItemsService;
class QuestsController;

// Announces each visible quest that is completed with a banner, once. The followed one gets none: the panel shows it.
class QuestPopupMediator : public IUIMediator, public IDisposable {
public:
    QuestPopupMediator(ViewManager& views, QuestsController& quests, const LocationAdaptiveItemsService& items)
        : _views(views), _quests(quests), _items(items) {}

    Task<> ShowAsync() override;
    Task<> HideAsync() override;
    void Dispose() override { _questsChanged.End(); }

private:
    void PopCompleted();
    void Pop(const IQuestTask& quest);

    ViewManager& _views;
    QuestsController& _quests;
    const LocationAdaptiveItemsService& _items;
    Engine::Ref<QuestPopupView> _view;
    std::set<DbEntityId> _poppedUpQuests; // and those that never will
    Subscription _questsChanged;
};

} // namespace Client
