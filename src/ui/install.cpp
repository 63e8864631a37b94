/*
 * Binds the UI services of the project into its container. InstallUI only registers them: the
 * language choice, the sound player, the view and screen managers, the system dialog and its
 * update action. UIModule is bound with them and takes the ScreenManager from here, but its
 * AssetProvider has to be bound elsewhere.
 */
#include "engine/text/texts.h"
#include "framework/assets/asset_provider.h"
#include "framework/flow/async_initializable.h"
#include "framework/flow/loading_screen.h"
#include "ui/animation/ui_animator_settings.h"
#include "ui/animation/ui_globals.h"
#include "ui/buttons/ui_sound_player.h"
#include "ui/dialog/show_dialog_update_action.h"
#include "ui/dialog/system_dialog_screen.h"
#include "ui/floor.h"
#include "ui/views/loading_screen_root.h"

namespace Vantor {

namespace {

// Registers the screens of the project, and keeps loaded what every window needs.
class UIModule : public IInitializable, public IAsyncInitializable {
public:
    // Keeps references and owns nothing, so the container and both services must outlive the
    // module.
    UIModule(Container& project, ScreenManager& screens, AssetProvider& assets)
        : _project(project), _screens(screens), _assets(assets) {}

    void Initialize() override { _screens.Resolve(_project); }

    Task<> InitializeAsync(CancellationToken) override {
        // The loads run one after the other: the settings are asked for only when the globals are
        // there.
        co_await _assets.LoadAsync<UIGlobals>(UIGlobals::AssetName);
        co_await _assets.LoadAsync<UIAnimatorSettings>(UIAnimatorSettings::AssetName);
    }

private:
    Container& _project;
    ScreenManager& _screens;
    AssetProvider& _assets;
};

} // namespace

void InstallUI(Container& project) {
    project.Bind<Engine::LanguageChoice>().AsSelf().Eager();
    project.Bind<UISoundPlayer>().AsSelf();
    // For the root view and the locker only a LazyBinding is bound here, not the objects
    // themselves.
    project.Bind<LazyBinding<UIRootView>>().AsSelf();
    project.Bind<LazyBinding<ScreenLocker>>().AsSelf();
    project.Bind<ViewManager>().AsSelf();
    project.Bind<ScreenManager>().AsSelf();
    project.Bind<UIModule>().As<IAsyncInitializable>();

    BindScreen<SystemDialogScreen>(project);
    // Bound by its interface, so it is found among the update actions and not by its own class.
    project.Bind<ShowDialogUpdateAction>().As<IUpdateAction>();
}

} // namespace Vantor
