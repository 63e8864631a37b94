#pragma once

#include "orders/panels/storage_panel_widget.h"
#include "screens/upgrades/shared/upgrade_widget.h"
#include "ui/views/ui_popup_view.h"

namespace Client {

// The warehouse: what lies in it, and more room.
class StorageUpgradeView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);

    StoragePanelWidget& Stock() const { return *_storagePanelWidget; }
    UpgradeWidget& Upgrade() const { return *_upgradeStorage; }

private:
    Engine::Ref<StoragePanelWidget> _storagePanelWidget;
    Engine::Ref<UpgradeWidget> _upgradeStorage;
};

} // namespace Client
