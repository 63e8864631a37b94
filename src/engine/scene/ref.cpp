/*
 * Keeps the table by which a Ref knows whether its target lives. An Identity writes its id at a
 * place, and a Ref is good while that place holds the id it remembers. Places are reused but ids
 * are not, so old Refs stay null.
 */
#include "engine/scene/ref.h"

#include <vector>

namespace Engine {

namespace {

struct Table {
    std::vector<int> Living{-1}; // no Ref has this id, so one to nothing reads null
    std::vector<int> Free;
    int LastId = 0;
};

Table& Places() {
    static auto* table = new Table(); // what lives until the program ends still finds it
    return *table;
}

struct WatchedLife : ObjectLife {
    explicit WatchedLife(AnyRef target) : Target(target) {}
    bool IsOver() const override { return !Target; }
    AnyRef Target;
};

} // namespace

Identity::Identity() {
    Table& table = Places();
    _id = ++table.LastId;
    if (table.Free.empty()) {
        _place = static_cast<int>(table.Living.size());
        table.Living.push_back(_id);
        // Growing may move the array, so the pointer that Refs read through is renewed.
        AnyRef::_living = table.Living.data();
    } else {
        _place = table.Free.back();
        table.Free.pop_back();
        table.Living[_place] = _id;
    }
}

void Identity::EndLife() {
    // The destructor comes here again after an explicit EndLife; without this the place would be
    // freed twice.
    if (_place == 0) return;
    Table& table = Places();
    table.Living[_place] = -1;
    table.Free.push_back(_place);
    _place = 0;
}

std::shared_ptr<const ObjectLife> LifeOf(const Identity& target) { return LifeOf(AnyRef(target)); }

std::shared_ptr<const ObjectLife> LifeOf(const AnyRef& target) { return std::make_shared<WatchedLife>(target); }

AnyRef RefOf(const ObjectLife& life) { return dynamic_cast<const WatchedLife&>(life).Target; }

} // namespace Engine
