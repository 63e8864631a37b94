#pragma once

#include "base/services/lazy_binding.h"
#include "ui/views/ui_view.h"

#include <map>
#include <typeindex>

namespace Vantor {

class AssetProvider;
class ILoadingScreenRoot;
class UIRootView;

enum class UIViewLayer { Main, Overlay, System, LoadingScreen }; // the last is on top, and there without a mission too

// A view that stands in no scene says where its layout is and where it belongs:
//
//     static constexpr AddressableView Addressable{"View - PrivacyPolicy", UIViewLayer::LoadingScreen};
struct AddressableView {
    const char* Address;
    UIViewLayer Layer;
};
template <class View>
concept IsAddressable = requires { AddressableView{View::Addressable}; };

// Knows all views that live, decides which lies over which, and loads those that are there only while they are needed.
class ViewManager {
public:
    ViewManager(AssetProvider& assets, const LazyBinding<UIRootView>& root, ILoadingScreenRoot& loadingScreen)
        : _assets(assets), _root(root), _loadingScreen(loadingScreen) {}

    // The first view of exactly that class; null when there is none.
    template <std::derived_from<UIView> View> Engine::Ref<View> Find() const;

    // Places the view on its layer, hidden, unless it is there already. Calls that overlap get the same one.
    template <IsAddressable View> Task<Engine::Ref<View>> LoadViewAsync() {
        co_await Load(typeid(View), View::Addressable);
        co_return Find<View>();
    }
    // Destroys it and lets go of its layout. A load that is under way ends in Cancelled.
    template <IsAddressable View> void UnloadView() { Unload(typeid(View), View::Addressable); }

    // Throws InvalidOperationError for a layer of the mission while none is loaded.
    Engine::Transform& GetLayerTransform(UIViewLayer layer) const;

private:
    friend class UIView;
    void Register(UIView& view); // until it is destroyed

    struct Known {
        Engine::Ref<UIView> View;
        Subscription BeforeShown, AfterHidden;
    };
    struct Visible {
        Engine::Ref<UIView> View;
        UIShowFlags Flags;
    };
    struct Loading {
        CancellationSource Wanted;
        Task<> Done;
    };

    UIView* Find(const std::type_info& type) const;
    void OnBeforeShown(UIView& view, UIShowFlags flags);
    Task<> Load(const std::type_info& type, AddressableView source);
    Task<> PlaceAsync(const std::type_info& type, AddressableView source, CancellationToken token);
    void Unload(const std::type_info& type, AddressableView source);

    AssetProvider& _assets;
    const LazyBinding<UIRootView>& _root;
    ILoadingScreenRoot& _loadingScreen;
    std::vector<Known> _views;
    std::vector<Visible> _visible; // as they began to show
    std::map<std::type_index, Loading> _loads;
};

template <std::derived_from<UIView> View> Engine::Ref<View> ViewManager::Find() const {
    UIView* const view = Find(typeid(View));
    return view ? Engine::Ref<View>(static_cast<View&>(*view)) : Engine::Ref<View>();
}

} // namespace Vantor
