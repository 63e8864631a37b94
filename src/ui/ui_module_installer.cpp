/*
 * Binds the mission's canvas, lock and tooltips in Install, and in Initialize connects them to the
 * lazy bindings and the screen manager, so Install has to run first to set _mission.
 */
#include "ui/ui_module_installer.h"

#include "ui/layout/ui_root_view.h"
#include "ui/locker/screen_locker.h"
#include "ui/screens/screen_manager.h"
#include "ui/tooltips/tooltip_manager.h"

namespace Vantor {

void UIModuleInstaller::Install(Container& mission) {
    _mission = &mission;
    mission.BindInstance(_uiCamera).AsSelf();
    mission.BindInstance(_rootView).AsSelf();
    mission.Bind<ScreenLocker>().AsSelf().With(_screenLockView);
    mission.Bind<TooltipManager>().AsSelf().As<IAsyncInitializable>().With(_tooltipRoot);
}

void UIModuleInstaller::Initialize() {
    Lend(_mission);
    _mission->Get<ScreenManager>().Resolve(*_mission);
}

// The bindings are looked up in _mission and only their target comes from the argument, which is
// why Dispose can pass null.
void UIModuleInstaller::Lend(Container* mission) const {
    _mission->Get<LazyBinding<ScreenLocker>>().Resolve(mission);
    _mission->Get<LazyBinding<UIRootView>>().Resolve(mission);
}

} // namespace Vantor
