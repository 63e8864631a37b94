#pragma once

#include "game/missions/tutorial_object.h"

namespace Client {

// Makes its object, or another, an anchor of the tutorial where no screen has to know of it.
//
//     { "type": "TutorialObjectRef", "_id": "CloseOrdersButton" }
class TutorialObjectRef : public Engine::Behaviour, public ITutorialObject {
public:
    static void Describe(TypeRegistry& types);

    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int> number) const override {
        if (anchor != _id || (_forObject && number != _objectNumber)) return {};
        return _objectTm ? _objectTm : Engine::Ref(Tm());
    }

private:
    TutorialObject _id = TutorialObject::Quest;
    Engine::Ref<Engine::Transform> _objectTm; // by default its own
    bool _forObject = false;                  // it answers only those who ask for its number
    int _objectNumber = 0;
};

// On or below an anchor: the very point at which an arrow aims, from whichever side.
class TutorialArrowRef : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Vec3 Position() const { return (_tm ? *_tm : Tm()).Position(); }

private:
    Engine::Ref<Engine::Transform> _tm; // by default its own
};

} // namespace Client
