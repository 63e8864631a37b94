#pragma once

#include "orders/panels/production_resources_widget.h"
#include "ui/controls/ui_progress_bar.h"

namespace Client {

// How full the warehouse is, and of what. Its layout is "StoragePanelWidget".
class StoragePanelWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetInfo(const StoragePanelViewModel& model);

private:
    Engine::Ref<UIProgressBar> _progressBar;
    Engine::Ref<ProductionResourcesWidget> _resourcesWidget;
    Engine::Ref<Engine::Label> _notEnoughResources, _currentCapacity;
};

} // namespace Client
