#pragma once

#include "base/text/text.h"
#include "base/time/date_time.h"
#include "ecs/components/describe_components.h"
#include "ecs/contexts/context.h"

// Two contexts with a few components. Entities lose them in the order of their names: CLevel, COpened, COwner, CTitle.
namespace World {

using namespace QEcs;

struct CLevel : ValueComponent<int> {};
struct COpened : IComponent {};
struct COwner : EntityRefComponent {};
struct CTitle : ValueComponent<std::string> {};
struct CIncome : ValueComponent<int>, IUnique {};
struct CLastVisit : ValueComponent<DateTime>, IUnique {};
struct VHeight : ValueComponent<float> {};

struct Types : TypeRegistry {
    Types() {
        DescribeComponents<COwner, COpened, CLevel, CTitle, CIncome, CLastVisit>(*this, "World", In::Game);
        DescribeComponents<VHeight>(*this, "World", In::Visual);
    }
};

class Contexts {
    Types _types;
    ComponentClasses _classes{_types};

public:
    Context Game{"Game", In::Game, _classes};
    Context Visual{"Visual", In::Visual, _classes};
};

// Writes down what a group tells, as "opened added 3": which group, what, and the level that the entity has by then.
class Listener {
public:
    Listener(Group& group, std::string name, std::vector<std::string>& told) {
        const auto write = [name = std::move(name), &told](std::string_view what) {
            return [=, &told](const Entity& entity, AnyComponent) {
                told.push_back(Text::Format("{0} {1} {2}", name, what, entity.GetValue<CLevel>(-1)));
            };
        };
        _subscriptions.push_back(group.OnEntityAdded.Subscribe(write("added")));
        _subscriptions.push_back(group.OnEntityRemoved.Subscribe(write("removed")));
        _subscriptions.push_back(group.OnEntityUpdated.Subscribe(write("updated")));
    }

private:
    std::vector<Subscription> _subscriptions;
};

} // namespace World
