/*
 * Keeps the list of living views, orders the visible ones among their siblings, and loads or
 * unloads views that have a layout of their own. Register hooks each view's events, which keep
 * _visible up to date. Load shares one running task per type through _loads, and PlaceAsync relies
 * on the copied view having registered itself by the time Copy returns.
 */
#include "ui/views/view_manager.h"

#include "engine/scene/template.h"
#include "framework/assets/asset_provider.h"
#include "ui/layout/ui_root_view.h"
#include "ui/views/loading_screen_root.h"

#include <algorithm>

using namespace Engine;

namespace Vantor {

void ViewManager::Register(UIView& view) {
    std::erase_if(_views, [](const Known& known) { return !known.View; });
    const auto forget = [this, &view] {
        std::erase_if(_visible, [&](const Visible& visible) { return visible.View.Get() == &view; });
    };
    _views.push_back(
        {view, view.BeforeShown.Subscribe([this, &view](UIShowFlags flags) { OnBeforeShown(view, flags); }),
            view.AfterHidden.Subscribe(forget)});
}

UIView* ViewManager::Find(const std::type_info& type) const {
    for (const Known& known : _views) {
        UIView* const view = known.View.Get();
        if (view && typeid(*view) == type) return view;
    }
    return nullptr;
}

void ViewManager::OnBeforeShown(UIView& view, UIShowFlags flags) {
    std::erase_if(_visible, [](const Visible& visible) { return !visible.View; });
    // A view that is already visible keeps its first flags and its place.
    if (std::ranges::count(_visible, Ref(view), &Visible::View) > 0) return;
    _visible.push_back({view, flags});
    if (Enums::Has(flags, UIShowFlags::BringToFront)) view.Tm().SetAsLastSibling();
    // Raised again in the order they were shown, so the latest StayOnTop view ends highest: with A
    // staying on top and B shown after it, the order becomes B, A.
    for (const Visible& visible : _visible) {
        if (Enums::Has(visible.Flags, UIShowFlags::StayOnTop)) visible.View->Tm().SetAsLastSibling();
    }
}

Transform& ViewManager::GetLayerTransform(UIViewLayer layer) const {
    if (layer == UIViewLayer::LoadingScreen) return _loadingScreen.LoadingScreenLayer();
    const UIRootView* const root = _root.Get();
    if (!root) throw InvalidOperationError("There is no layer " + Enums::Name(layer) + " without a mission");
    if (layer == UIViewLayer::Main) return root->MainLayer();
    return layer == UIViewLayer::Overlay ? root->OverlayLayer() : root->SystemLayer();
}

// Views that are loaded. The layout of each is a category of its own, so that it can be let go.

Task<> ViewManager::Load(const std::type_info& type, AddressableView source) {
    if (Find(type)) return {};
    Loading& loading = _loads[type];
    // While a load runs, later callers get its task. One that has ended without leaving a view, as
    // after a failure, is started anew.
    if (loading.Done.HasEnded()) loading.Done = PlaceAsync(type, source, loading.Wanted.Token());
    return loading.Done;
}

Task<> ViewManager::PlaceAsync(const std::type_info& type, AddressableView source, CancellationToken token) {
    const Asset<Template> layout = co_await _assets.LoadAsync<Template>(source.Address, source.Address);
    // Unload ran while the layout was loading, so the layout that has arrived since is let go here
    // and nothing is placed.
    if (token.IsCancelled()) {
        _assets.Unload(source.Address);
        throw Cancelled();
    }
    const Ref<SceneObject> copy = Copy(layout, &GetLayerTransform(source.Layer));
    // Only a view of exactly this class counts; a layout without one is destroyed again before the
    // error.
    if (Find(type)) co_return;
    DestroyNow(copy);
    throw MissingObjectError(Text::Format("'{0}' has no {1}", source.Address, TypeName(type)));
}

void ViewManager::Unload(const std::type_info& type, AddressableView source) {
    // Dropping the entry also drops its CancellationSource, which is how a load under way learns
    // that it is no longer wanted.
    _loads.erase(type);
    _assets.Unload(source.Address);
    UIView* const view = Find(type);
    if (!view) return;
    // If it stayed listed, a Load in the same frame would find the dying view and place no new
    // one.
    std::erase_if(_views, [&](const Known& known) { return known.View.Get() == view; }); // it lives to the frame's end
    Destroy(view->Object());
}

} // namespace Vantor
