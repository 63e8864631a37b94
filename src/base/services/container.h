#pragma once

#include "base/services/injection.h"
#include "base/services/service_hooks.h"
#include "base/tasks/cancellation.h"

#include <functional>
#include <tuple>
#include <vector>

namespace Vantor {

template <class T> class Binding;

namespace Detail {
struct Service;
}

// Makes the services of the program, or those of one scene, and gives each of them the others that it needs:
//
//     container.Bind<PrivacyModel>().As<IPrivacyModel, IPlayerProfileModel>();    // one instance for both
//     container.Bind<MuteSoundOnAds>().AsSelf().Eager();                          // made when the container starts
//     container.Bind<FileStorageLocation>().As<IStorageLocation>().With(options); // an argument for this class alone
//     container.BindInstance(_moneyPanelView).AsSelf().As<IMoneyFxTarget>();      // a scene object, or a Ref to one
//     container.BindCopy<LoadingView>(_loadingView).AsSelf();                     // a behaviour of a template's copy
//
// A constructor says by its parameters what it needs: `T&` or `const T&` is a service, `std::vector<I*>` every binding
// of an interface, `Container&` the container itself. Scene objects come as `Ref<T>` and `std::vector<Ref<I>>`; one
// that has been destroyed is no longer listed, ticked or disposed. Each binding makes one instance, at its first use.
//
// A scene's container has the project's as its parent: what is not bound here is looked up there.
class Container {
public:
    // Whoever holds this owns the container, and ends it by letting go. The memory of the services stays until the last
    // coroutine that began in one of them has ended.
    struct Ending {
        void operator()(Container* container) const { container->End(); }
    };
    using Owner = std::unique_ptr<Container, Ending>;
    static Owner Create(Container* parent = nullptr);

    ~Container();
    Container(const Container&) = delete;
    Container& operator=(const Container&) = delete;

    // Saying what there is, before the start. Where one service is wanted, the first binding wins.
    template <class T> Binding<T> Bind();
    // An object that somebody else owns; a constant one stays constant. A Ref stands for what it points at.
    template <class T> auto BindInstance(T& object);
    template <WeakReference R> auto BindInstance(const R&& reference) { return BindInstance(reference); }
    // The T of a copy that is made when the container starts; see `CopyFor` in the engine.
    template <class T, class Source> Binding<T> BindCopy(Source source);

    // Asking for services. What is missing is an error: "FinanceModel is not bound (wanted by MoneyPanelMediator)".
    template <class T> T& Get() { return Detail::GetService<T>(*this); }
    template <class T> T* TryGet();           // null when not bound
    template <class T> std::vector<T*> All(); // every binding: own ones in their order, then the parent's

    // The service of exactly that class, which is bound as an I; null when there is none.
    template <class I> I* TryGet(const std::type_info& type);

    // A new object that is no service. Its constructor gets the arguments given, then services.
    template <class T, class... Given> std::unique_ptr<T> Make(Given&&... given);

    // Calls the `Construct(…)` of an object that exists already, or another such function, with services.
    template <class T> void Fill(T& object) { Fill(object, &T::Construct); }
    template <class T, class Base, class... Wanted> void Fill(T& object, void (Base::*construct)(Wanted...));

    // Lets the installers bind, in their order. They must live as long as the container.
    void Install(const std::vector<IInstaller*>& installers);

    // Makes the eager services and those that want to be initialized or ticked, then initializes them; both in the
    // order of binding. Whoever fails, here or later, is logged, and the others go on.
    void Start();

    // Once a frame, the project's container before the scene's.
    void Tick();
    void LateTick();

    // Fires at the end, when the installers have been disposed in their order and then the services, newest first.
    CancellationToken Lifetime() const;
    CancellationToken Intact() const; // fires before the first of them: for those who must not see half of the services

    // Keeps the services in memory beyond the end, for objects that use them and that the container does not own.
    std::shared_ptr<const void> Memory() const;

    // For tests, before the installers bind: puts an object in the place of every service that they bind as an I.
    template <class I, class T> void Replace(T& object);

private:
    template <class T> friend class Binding;
    friend void* Detail::GetService(Container& services, const Detail::TypeKey& type, bool constant);
    friend Detail::Living Detail::GetLiving(Container& services, const Detail::TypeKey& type, bool constant);
    friend std::vector<Detail::Living> Detail::AllLiving(
        Container& services, const Detail::TypeKey& type, bool constant);
    struct State;

    explicit Container(Container* parent);
    void End();

    Detail::Service& Add(const std::type_info& type, void* instance = nullptr);
    void AddType(Detail::Service& service, const Detail::TypeKey& type, void* (*cast)(void* instance));
    void RemoveReplaced();
    void MakeInstance(Detail::Service& service);
    Detail::Service* FindService(const Detail::TypeKey& type, bool constant, const std::type_info* exactly = nullptr);
    std::vector<Detail::Service*> FindServices(const Detail::TypeKey& type, bool constant);
    void* Find(const Detail::TypeKey& type, bool constant, const std::type_info* exactly = nullptr);
    std::vector<void*> FindAll(const Detail::TypeKey& type, bool constant);

    std::unique_ptr<State> _state;
};

template <class I> struct Resolver<std::vector<I*>> {
    static std::vector<I*> Resolve(Container& services) { return services.All<I>(); }
};

namespace Detail {

// What plain code knows of a binding.
struct Service {
    struct Type {
        const TypeKey* Key;
        void* (*Cast)(void* instance);
    };

    const std::type_info* Class = nullptr;
    std::vector<Type> Types; // what it can be found by
    bool Eager = false;
    bool Constant = false;
    const TypeKey* Replaces = nullptr;
    void* Instance = nullptr;

    // For an object that may end before the container
    std::shared_ptr<const ObjectLife> OwnLife;
    std::function<void(Service& service)> MakeCopy; // fills in the instance and its life

    // How to make and destroy it; nothing for somebody else's object.
    std::size_t Size = 0;
    std::align_val_t Alignment{};
    std::shared_ptr<void> Given; // arguments for this class alone; it may refer to them all its life
    void (*Construct)(void* memory, Container& services, void* given) = nullptr;
    void (*Destroy)(void* instance) = nullptr;
};

} // namespace Detail

// One class or object in a container, and what it can be found by.
template <class T> class Binding {
public:
    template <class... I> Binding& As() {
        (_container.AddType(_service, Detail::KeyOf<I>, Cast<I>), ...);
        return *this;
    }
    Binding& AsSelf() { return As<std::remove_const_t<T>>(); }

    // Makes it when the container starts. Services with an Initialize or a tick need not ask for that.
    Binding& Eager() {
        _service.Eager = true;
        return *this;
    }

    // The first arguments of its constructor.
    template <class... Given> Binding& With(Given... given);

private:
    friend class Container;
    Binding(Container& container, Detail::Service& service);

    template <class I> static void* Cast(void* instance) {
        return static_cast<I*>(static_cast<std::remove_const_t<T>*>(instance));
    }

    Container& _container;
    Detail::Service& _service;
};

template <class T> Binding<T> Container::Bind() {
    static_assert(!std::is_abstract_v<T>, "bind the class that implements the interface");
    Detail::Service& service = Add(typeid(T));
    service.Size = sizeof(T);
    service.Alignment = std::align_val_t(alignof(T));
    service.Destroy = [](void* instance) { static_cast<T*>(instance)->~T(); };
    if constexpr (Detail::MadeFrom<T>) {
        service.Construct = [](void* memory, Container& services, void*) {
            Detail::NewAt<T>(memory, std::make_index_sequence<Detail::ServiceCount<T>>(), services);
        };
    }
    return {*this, service};
}

template <class T> auto Container::BindInstance(T& object) {
    if constexpr (WeakReference<T>) {
        auto binding = BindInstance(*object);
        binding._service.OwnLife = LifeOf(object);
        return binding;
    } else {
        Detail::Service& service = Add(typeid(T), const_cast<std::remove_const_t<T>*>(&object));
        service.Constant = std::is_const_v<T>;
        if constexpr (HasLife<T>) service.OwnLife = LifeOf(object);
        return Binding<T>(*this, service);
    }
}

template <class T, class Source> Binding<T> Container::BindCopy(Source source) {
    Detail::Service& service = Add(typeid(T));
    service.Eager = true;
    service.MakeCopy = [this, source = std::move(source)](Detail::Service& own) {
        const auto copy = CopyFor<T>(*this, source);
        own.Instance = &*copy;
        own.OwnLife = LifeOf(copy);
    };
    return {*this, service};
}

template <class T> T* Container::TryGet() {
    return static_cast<T*>(Find(Detail::KeyOf<std::remove_const_t<T>>, std::is_const_v<T>));
}

template <class I> I* Container::TryGet(const std::type_info& type) {
    return static_cast<I*>(Find(Detail::KeyOf<std::remove_const_t<I>>, std::is_const_v<I>, &type));
}

template <class T> std::vector<T*> Container::All() {
    std::vector<T*> all;
    for (void* service : FindAll(Detail::KeyOf<std::remove_const_t<T>>, std::is_const_v<T>))
        all.push_back(static_cast<T*>(service));
    return all;
}

template <class I, class T> void Container::Replace(T& object) {
    BindInstance(object).template As<I>()._service.Replaces = &Detail::KeyOf<I>;
}

template <class T, class... Given> std::unique_ptr<T> Container::Make(Given&&... given) {
    static_assert(Detail::MadeFrom<T, Given...>, "no constructor takes these arguments and then services");
    const Detail::Making making(typeid(T));
    constexpr std::make_index_sequence<Detail::ServiceCount<T, Given...>> wanted;
    return std::unique_ptr<T>(Detail::New<T>(wanted, *this, std::forward<Given>(given)...));
}

template <class T, class Base, class... Wanted> void Container::Fill(T& object, void (Base::*construct)(Wanted...)) {
    const Detail::Making making(typeid(T));
    (object.*construct)(Detail::ArgumentFor<Wanted>{*this}...);
}

template <class T>
Binding<T>::Binding(Container& container, Detail::Service& service) : _container(container), _service(service) {
    if constexpr (std::is_base_of_v<IInstaller, T>) return; // `Install` sees to that
    if constexpr (std::is_base_of_v<IInitializable, T>) As<IInitializable>().Eager();
    if constexpr (std::is_base_of_v<ITickable, T>) As<ITickable>().Eager();
    if constexpr (std::is_base_of_v<ILateTickable, T>) As<ILateTickable>().Eager();
    if constexpr (std::is_base_of_v<IDisposable, T>) As<IDisposable>();
}

template <class T> template <class... Given> Binding<T>& Binding<T>::With(Given... given) {
    static_assert(Detail::MadeFrom<T, Given&...>, "no constructor takes these arguments and then services");
    _service.Given = std::make_shared<std::tuple<Given...>>(std::move(given)...);
    _service.Construct = [](void* memory, Container& services, void* all) {
        constexpr std::make_index_sequence<Detail::ServiceCount<T, Given&...>> wanted;
        const auto make = [&](Given&... each) { Detail::NewAt<T>(memory, wanted, services, each...); };
        std::apply(make, *static_cast<std::tuple<Given...>*>(all));
    };
    return *this;
}

} // namespace Vantor
