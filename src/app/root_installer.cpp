/*
 * Gives the project container the configuration, the loading view and an empty notice queue. The
 * view is copied from its template once and bound both as itself and as ILoadingView, so both lead
 * to one object.
 */
#include "app/installers.h"
#include "app/loading_view.h"
#include "base/services/container.h"
#include "data/updates/update_actions_controller.h"
#include "engine/scene/template.h"

using namespace Engine;

namespace Client {

namespace {

// There is nothing to tell yet.
struct NoNotices : INoticeQueue {
    Task<> DequeueAllAsync() override { return {}; }
};

} // namespace

void RootInstaller::Install(Container& project) {
    project.BindInstance(_config).AsSelf();
    const Ref<SceneObject> loadingView = Copy(Assets::Get<Template>("LoadingView"));
    project.BindInstance(*loadingView->Find<LoadingView>()).AsSelf().As<ILoadingView>();
    project.Bind<NoNotices>().As<INoticeQueue>();
}

} // namespace Client
