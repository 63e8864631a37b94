/*
 * Numbers the described component classes and keeps a stock of components for each. The
 * constructor sorts the classes and writes each one's slot through the ComponentPlace in its mark;
 * the destructor takes the slots back. Components go out through Take and return through GiveBack,
 * and their memory is kept until the table ends.
 */
#include "ecs/components/component_classes.h"

#include "base/error.h"
#include "core/types/types.h"

#include <algorithm>

namespace QEcs {

// Ends the component and builds a new one in the same memory, so pointers to it in All stay right.
static IComponent& Renew(const ComponentMark& mark, IComponent& component) { return *mark.Make(mark.End(component)); }

ComponentClasses::ComponentClasses(const TypeRegistry& types) {
    std::vector<const Type*> described = types.EnumerateAll([](const Type& type) { return type.Has<ComponentMark>(); });
    std::ranges::sort(described, {}, &Type::FullName);
    // A slot other than 0 means that another table still lives. This is checked before any slot is
    // written.
    if (std::ranges::any_of(described, [](const Type* type) { return type->Get<ComponentMark>()->Place->Slot != 0; })) {
        throw InvalidOperationError("Component classes can be numbered only once at a time");
    }

    _classes.resize(1); // slot 0 stays empty: it stands for classes that nobody described
    for (const Type* type : described) {
        const ComponentMark& mark = *type->Get<ComponentMark>();
        // Read before the push_back below lets it grow: the first class gets slot 64, the second
        // 128.
        mark.Place->Slot = EndOfSlots();
        mark.Place->Contexts = mark.Contexts;
        _classes.push_back({std::string(type->Name()), mark});
    }
}

ComponentClasses::~ComponentClasses() {
    for (const ComponentClass& each : _classes) {
        if (!each.Mark.Place) continue;
        each.Mark.Place->Slot = 0;
        each.Mark.Place->Contexts = In::Nothing;
        // All also lists components that entities still hold, so no entity may use its components
        // after this.
        for (IComponent* component : each.All) each.Mark.End(*component);
    }
}

IComponent& ComponentClasses::Take(int slot) {
    ComponentClass& its = _classes[slot / RowLength];
    if (its.Unused.empty()) MakeSome(its);
    IComponent& component = *its.Unused.back();
    its.Unused.pop_back();
    return Renew(its.Mark, component);
}

void ComponentClasses::MakeSome(ComponentClass& its) {
    const int count = its.Mark.IsUnique ? 1 : 32;
    char* memory = static_cast<char*>(_memory.allocate(count * its.Mark.Size, its.Mark.Alignment));
    for (int i = 0; i < count; ++i) its.All.push_back(its.Mark.Make(memory + i * its.Mark.Size));
    // Replaces the whole list, so this may run only while Unused is empty.
    its.Unused.assign(its.All.rbegin(), its.All.rbegin() + count); // the first is taken first
}

void ComponentClasses::GiveBack(int slot, IComponent& component) {
    ComponentClass& its = _classes[slot / RowLength];
    // A component that owns something is renewed at once, to free it now; a plain one can wait for
    // Take.
    its.Unused.push_back(its.Mark.IsPlain ? &component : &Renew(its.Mark, component));
}

IComponent& ComponentClasses::Spare(int slot) {
    ComponentClass& its = _classes[slot / RowLength];
    // Taken from the stock once, then renewed at each call, which wipes what the last late write
    // left.
    its.Spare = its.Spare ? &Renew(its.Mark, *its.Spare) : &Take(slot);
    return *its.Spare;
}

int ComponentClasses::NumberEntities(int count) {
    const int first = _entityCount;
    _entityCount += count;
    return first;
}

} // namespace QEcs
