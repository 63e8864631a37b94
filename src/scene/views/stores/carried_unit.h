#pragma once

#include "scene/views/stores/unit_handover.h"

namespace Client {

// A unit that is only shown and hidden, such as that in a worker's hands or the bag of a skiff. With this it comes from
// the store that loses it, and goes to the one that gains it.
class CarriedUnit : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);
    void Construct(UnitHandover& handover) { _handover = &handover; }

private:
    void OnEnable() override {
        if (_handover && !_isMadeHere) _handover->Arrive(Tm());
    }
    void OnDisable() override {
        if (_handover && !Object().IsActiveSelf()) _handover->Leave(Tm());
    }

    bool _isMadeHere = false; // a machine's product comes from no store

    UnitHandover* _handover = nullptr; // none in a rehearsal
};

} // namespace Client
