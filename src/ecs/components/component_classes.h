#pragma once

#include "ecs/components/component_place.h"

#include <memory_resource>
#include <string>
#include <vector>

namespace Vantor {
class TypeRegistry;
}

namespace QEcs {

// What the description of a component class tells the contexts, see DescribeComponents.
struct ComponentMark {
    In Contexts = In::Nothing;
    bool IsUnique = false;
    bool IsTimer = false; // a CTimer, or derived from it
    bool IsPlain = false; // it owns nothing that its end would free
    bool IsParentInHierarchy = false;
    ComponentPlace* Place = nullptr;
    std::size_t Size = 0, Alignment = 0;
    IComponent* (*Make)(void* memory) = nullptr;
    void* (*End)(IComponent& component) = nullptr;                  // returns its memory
    void (*Copy)(IComponent& to, const IComponent& from) = nullptr; // null for a class that cannot be copied
};

// All described component classes, in the order of their full names, with a stock of components that are not in use.
// One such table exists at a time.
class ComponentClasses {
public:
    // The slots of one class for this many entities lie side by side: so a walk over entities reads memory in order.
    static constexpr int RowLength = 64;

    explicit ComponentClasses(const TypeRegistry& types);
    ~ComponentClasses();
    ComponentClasses(const ComponentClasses&) = delete;
    ComponentClasses& operator=(const ComponentClasses&) = delete;

    int FirstSlot() const { return RowLength; }
    int EndOfSlots() const { return static_cast<int>(_classes.size()) * RowLength; }
    const std::string& NameOf(int slot) const { return _classes[slot / RowLength].Name; }
    const ComponentMark& MarkOf(int slot) const { return _classes[slot / RowLength].Mark; }

    IComponent& Take(int slot); // like new, whatever has been written to it since it was given back
    void GiveBack(int slot, IComponent& component);
    IComponent& Spare(int slot); // one that no entity ever gets: for writes that come too late

    // Numbers for that many entities, unique among all contexts.
    int NumberEntities(int count);

private:
    struct ComponentClass {
        std::string Name;
        ComponentMark Mark;
        std::vector<IComponent*> All{}, Unused{};
        IComponent* Spare = nullptr;
    };
    void MakeSome(ComponentClass& its);

    std::pmr::monotonic_buffer_resource _memory;
    std::vector<ComponentClass> _classes;
    int _entityCount = 0;
};

} // namespace QEcs
