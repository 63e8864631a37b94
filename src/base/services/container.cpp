/*
 * Keeps services, makes them when they are first wanted and ends them in reverse order. Bindings
 * come in through Add and AddType during Install; Start then closes the list, makes the eager
 * services and calls Initialize, after which Tick and LateTick reach their hooks. A lookup tries
 * the container's own bindings before those of its parent. End disposes the services, but their
 * destructors run only in ~Container, once nobody holds the shared memory any more. A chain of
 * Making records, shared by all containers, shows which constructors are running.
 */
#include "base/services/container.h"

#include "base/error.h"
#include "base/log.h"
#include "base/tasks/flow_memory.h"

#include <algorithm>
#include <deque>
#include <unordered_map>

namespace Vantor {

using Detail::KeyOf;
using Detail::Making;
using Detail::Service;
using Detail::TypeKey;

namespace {

// The constructor running right now; Outer leads from it to those waiting for it. It is one plain
// variable for the whole program, so services must not be made on several threads at once.
const Making* innermost = nullptr;

// Walks outwards from the innermost constructor to the wanted service, which must be in the chain.
// If A wants B and B wants A, the text grows from "A" to "B -> A" and ends as "A -> B -> A".
InvalidOperationError RingError(const Service& wanted) {
    std::string ring = TypeName(*wanted.Class);
    const Making* making = innermost;
    for (; making->Service != &wanted; making = making->Outer) ring = TypeName(making->Class) + " -> " + ring;
    return InvalidOperationError("Constructors want each other: " + TypeName(making->Class) + " -> " + ring);
}

std::string WantedBy() { return innermost ? " (wanted by " + TypeName(innermost->Class) + ")" : ""; }

// Null where it is not bound as that type, was never made, or has ended.
void* CastTo(const TypeKey& type, const Service& service) {
    if (!service.Instance || (service.OwnLife && service.OwnLife->IsOver())) return nullptr;
    const auto found = std::ranges::find(service.Types, &type, &Service::Type::Key);
    // The cast belongs to the bound type, because a base class may lie at another address than the
    // object itself.
    return found == service.Types.end() ? nullptr : found->Cast(service.Instance);
}

Detail::Living AsLiving(const TypeKey& type, const Service& service) {
    // An object whose life is over is no error here: it comes back as null along with that life.
    if (service.OwnLife) return {CastTo(type, service), *service.OwnLife};
    throw InvalidCastError(TypeName(*service.Class) + " is not a scene object, so a Ref cannot hold it" + WantedBy());
}

// Calls into a service. What goes wrong there is logged and stays there.
template <class Call> void Guarded(const std::type_info& type, const char* what, Call call) {
    try {
        call();
    } catch (...) {
        // The exception is taken from the running catch block, so this call cannot move out of it.
        Log::Exception(TypeName(type) + what);
    }
}

void Construct(Service& service, Container& services) {
    if (!service.Construct) throw InvalidOperationError(TypeName(*service.Class) + " needs arguments of its own");
    void* memory = ::operator new(service.Size, service.Alignment);
    try {
        service.Construct(memory, services, service.Given.get());
    } catch (...) {
        ::operator delete(memory, service.Alignment);
        throw;
    }
    // Set last. Until then a constructor that asks for its own service finds no instance and runs
    // into the ring check of MakeInstance; after a failure the next request tries again.
    service.Instance = memory;
}

} // namespace

// The container's bindings, what has been made of them, and how far its life has come.
struct Container::State {
    // A hold of the container on itself, set in Create and given away in End. In between it keeps
    // the container alive.
    std::shared_ptr<const void> OwnMemory; // let go at the end; running coroutines may still hold it
    // Keeps the parent's services in memory until those of this container are destroyed.
    std::shared_ptr<const void> ParentMemory;
    Container* Parent = nullptr;

    // A deque, because ByType, Made and Disposed point at its elements, which must not move when
    // another is added.
    std::deque<Service> Services; // in the order of their binding
    std::unordered_map<const TypeKey*, std::vector<Service*>> ByType;
    // A service enters when its constructor is done, so those it asked for on the way stand before
    // it.
    std::vector<Service*> Made;     // oldest first
    std::vector<Service*> Disposed; // in that order

    std::vector<IInstaller*> Installers;
    std::vector<Service*> Tickables, LateTickables;
    bool Started = false;
    // Set after the last Dispose; from then on no hook is called and nothing new is made.
    bool Ended = false;
    CancellationSource Intact, Lifetime;

    // Those of the project stand out from those of scenes.
    void LogStep(const IInstaller& installer, std::string_view step) const {
        Log::Info("[<color=#{0}>{1}</color>] {2}", Parent ? "FFFFFF" : "FF00FF", TypeName(typeid(installer)), step);
    }

    template <class Hook> void CallEach(const std::vector<Service*>& services, void (Hook::*hook)(), const char* name) {
        const auto memory = OwnMemory; // one of them may end the container
        for (const Service* service : services) {
            // Asked anew for each service, since an earlier hook may have ended the container or
            // the life of this one. Services not made yet are passed over too.
            Hook* own = Ended ? nullptr : static_cast<Hook*>(CastTo(KeyOf<Hook>, *service));
            if (!own) continue;
            if constexpr (std::same_as<Hook, IInitializable>) {
                if (const auto* installer = dynamic_cast<IInstaller*>(own)) LogStep(*installer, "Initialize");
            }
            Guarded(typeid(*own), name, [&] { (own->*hook)(); });
        }
    }
};

Container::Container(Container* parent) : _state(std::make_unique<State>()) {
    _state->Parent = parent;
    if (parent) _state->ParentMemory = parent->Memory();
    BindInstance(*this).AsSelf();
}

Container::Owner Container::Create(Container* parent) {
    const std::shared_ptr<Container> container(new Container(parent));
    // The local pointer goes at the return, and the Owner has only a plain one, so this hold is
    // what keeps the container.
    container->_state->OwnMemory = container;
    return Owner(container.get());
}

Container::~Container() {
    // Newest first, as End left them, so a destructor can still use the services that its
    // constructor asked for.
    for (const Service* service : _state->Disposed) {
        if (!service->Destroy) continue;
        service->Destroy(service->Instance);
        ::operator delete(service->Instance, service->Alignment);
    }
}

void Container::Install(const std::vector<IInstaller*>& installers) {
    _state->Installers = installers;
    for (IInstaller* installer : installers) {
        _state->LogStep(*installer, "InstallBindings");
        // Bound before its own Install runs, so that an installer is initialized ahead of what it
        // binds.
        BindInstance<IInitializable>(*installer);
        Guarded(typeid(*installer), ".Install", [&] { installer->Install(*this); });
    }
    // Waits for all installers, so a replacement may be bound before or after what it replaces.
    RemoveReplaced();
}

void Container::Start() {
    State& state = *_state;
    const auto memory = state.OwnMemory;
    // Set before the first constructor runs: a binding added from there would grow the deque
    // during the loop below, so Add refuses it.
    state.Started = true;
    for (Service& service : state.Services) {
        // An eager service may exist already because an earlier one asked for it.
        if (service.Eager && !service.Instance)
            Guarded(*service.Class, " could not be made", [&] { MakeInstance(service); });
    }
    state.CallEach(state.ByType[&KeyOf<IInitializable>], &IInitializable::Initialize, ".Initialize");
    // Copied after Initialize, so a Tick during it reaches nobody. Services not made yet are in
    // the list as well and begin to tick once something has asked for them.
    state.Tickables = state.ByType[&KeyOf<ITickable>];
    state.LateTickables = state.ByType[&KeyOf<ILateTickable>];
}

void Container::Tick() { _state->CallEach(_state->Tickables, &ITickable::Tick, ".Tick"); }

void Container::LateTick() { _state->CallEach(_state->LateTickables, &ILateTickable::LateTick, ".LateTick"); }

void Container::End() {
    State& state = *_state;
    // Cancelled while all services still work; Lifetime follows when each has been disposed.
    state.Intact.Cancel();
    for (IInstaller* installer : state.Installers) {
        state.LogStep(*installer, "Dispose");
        Guarded(typeid(*installer), ".Dispose", [&] { installer->Dispose(); });
    }
    while (!state.Made.empty()) { // a Dispose may still make services
        Service* service = state.Made.back();
        // Taken out before its Dispose runs, so a service made in there lands at the back and is
        // the next to be disposed.
        state.Made.pop_back();
        state.Disposed.push_back(service);
        if (void* disposable = CastTo(KeyOf<IDisposable>, *service))
            Guarded(*service->Class, ".Dispose", [&] { static_cast<IDisposable*>(disposable)->Dispose(); });
    }
    state.Ended = true;
    state.Lifetime.Cancel();

    std::vector<FlowMemory::Object> objects;
    for (const Service* service : state.Disposed) objects.push_back({service->Instance, service->Size});
    // The container may be gone when this returns, so nothing after it may touch the state.
    FlowMemory::Release(std::move(state.OwnMemory), std::move(objects));
}

CancellationToken Container::Lifetime() const { return _state->Lifetime.Token(); }

CancellationToken Container::Intact() const { return _state->Intact.Token(); }

std::shared_ptr<const void> Container::Memory() const { return _state->OwnMemory; }

Service& Container::Add(const std::type_info& type, void* instance) {
    if (_state->Started) throw InvalidOperationError(TypeName(type) + " is bound after its container has started");
    Service& service = _state->Services.emplace_back();
    service.Class = &type;
    service.Instance = instance;
    // An instance that is handed in counts as made and is disposed in turn with the others.
    if (instance) _state->Made.push_back(&service);
    return service;
}

void Container::AddType(Service& service, const TypeKey& type, void* (*cast)(void* instance)) {
    // A second binding to the same type would put the service into the list twice and call its
    // hooks twice.
    if (std::ranges::find(service.Types, &type, &Service::Type::Key) != service.Types.end()) return;
    service.Types.push_back({&type, cast});
    _state->ByType[&type].push_back(&service);
}

// Takes out this container's services of each type that a binding here or in a parent replaces.
// The parents' own lists stay as they are.
void Container::RemoveReplaced() {
    for (const Container* owner = this; owner; owner = owner->_state->Parent) {
        for (const Service& instead : owner->_state->Services) {
            if (!instead.Replaces) continue;
            // Goes through a copy, because the erasing below changes this very list.
            for (Service* service : std::vector(_state->ByType[instead.Replaces])) {
                if (service->Replaces == instead.Replaces) continue; // several may stand in for a list
                // The service loses all its types, not just the replaced one: if it was also bound
                // as ITickable, it leaves that list too.
                for (const Service::Type& type : std::exchange(service->Types, {}))
                    std::erase(_state->ByType[type.Key], service);
                service->Eager = false;
            }
        }
    }
}

void Container::MakeInstance(Service& service) {
    // The chain spans all containers, so a ring that passes through a parent is found as well.
    for (const Making* making = innermost; making; making = making->Outer) {
        if (making->Service == &service) throw RingError(service);
    }
    if (_state->Ended)
        throw InvalidOperationError(TypeName(*service.Class) + " is wanted, but its container has ended");

    const Making making(*service.Class, &service);
    if (service.MakeCopy)
        service.MakeCopy(service);
    else
        Construct(service, *this);
    // Reached only when the making succeeded, and after everything made on the way has entered the
    // list. End, which goes backwards, therefore disposes this service before them.
    _state->Made.push_back(&service);
}

Service* Container::FindService(const TypeKey& type, bool constant, const std::type_info* exactly) {
    for (Service* service : _state->ByType[&type]) {
        if ((service->Constant && !constant) || (exactly && *exactly != *service->Class)) continue;
        if (!service->Instance) MakeInstance(*service);
        return service;
    }
    // The parent makes its services itself and hands its own container to their constructors, so
    // they cannot get anything from a child.
    return _state->Parent ? _state->Parent->FindService(type, constant, exactly) : nullptr;
}

std::vector<Service*> Container::FindServices(const TypeKey& type, bool constant) {
    std::vector<Service*> all;
    for (Service* service : _state->ByType[&type]) {
        if (service->Constant && !constant) continue;
        if (!service->Instance) MakeInstance(*service);
        all.push_back(service);
    }
    if (_state->Parent) std::ranges::copy(_state->Parent->FindServices(type, constant), std::back_inserter(all));
    // Drops objects whose life is over, so callers get no null among the results.
    std::erase_if(all, [&](const Service* service) { return !CastTo(type, *service); });
    return all;
}

void* Container::Find(const TypeKey& type, bool constant, const std::type_info* exactly) {
    const Service* service = FindService(type, constant, exactly);
    return service ? CastTo(type, *service) : nullptr;
}

std::vector<void*> Container::FindAll(const TypeKey& type, bool constant) {
    std::vector<void*> all;
    for (const Service* service : FindServices(type, constant)) all.push_back(CastTo(type, *service));
    return all;
}

void* Detail::GetService(Container& services, const TypeKey& type, bool constant) {
    // Null has three causes, told apart below: the object has ended, the type is bound only as a
    // constant and was not asked for as one, or it is not bound at all.
    if (void* service = services.Find(type, constant)) return service;
    if (services.FindService(type, constant)) throw MissingObjectError(type.Name() + " is missing" + WantedBy());
    const char* problem = services.FindService(type, true) ? " is bound as a constant" : " is not bound";
    throw KeyNotFoundError(type.Name() + problem + WantedBy());
}

Detail::Living Detail::GetLiving(Container& services, const TypeKey& type, bool constant) {
    if (const Service* service = services.FindService(type, constant)) return AsLiving(type, *service);
    throw KeyNotFoundError(type.Name() + " is not bound" + WantedBy());
}

std::vector<Detail::Living> Detail::AllLiving(Container& services, const TypeKey& type, bool constant) {
    std::vector<Living> all;
    // A single service without a life of its own makes the whole call throw.
    for (const Service* service : services.FindServices(type, constant)) all.push_back(AsLiving(type, *service));
    return all;
}

// Puts itself at the head of the chain and remembers the former head.
Making::Making(const std::type_info& type, const void* service) : Class(type), Service(service), Outer(innermost) {
    innermost = this;
}

// Restores the former head, also when a constructor throws. Records must go in reverse order, as
// locals do.
Making::~Making() { innermost = Outer; }

} // namespace Vantor
