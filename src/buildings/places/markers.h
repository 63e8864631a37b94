#pragma once

#include "ecs/scene_binding.h"

// What a scene notes on the view of a storage, a vehicle, a skiff or a trap, for those who drive.
namespace Client {

// A place at which vehicles stop.
class ParkingPlace : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);

    Vec3 Position() const { return _targetRef->Position(); }
    float Heading() const { return _targetRef->Angles().y + _targetY; } // of a skiff that lies there

private:
    Engine::Ref<Engine::Transform> _targetRef;
    float _targetY = 0; // degrees
};

// Where one stands to take from a storage or a trap. Of a vehicle, where it waits for work.
class AgentInTargetEcsComponent : public ParkingPlace {
public:
    static void Describe(TypeRegistry& types);
    void AddToEntity(Entity& visual) override;
};

// Where one stands to put something into a storage.
class AgentOutTargetEcsComponent : public ParkingPlace {
public:
    static void Describe(TypeRegistry& types);
    void AddToEntity(Entity& visual) override;
};

// Names the PathGraph on which a vehicle or a skiff finds its way.
class NavmeshGraphFilterEcsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);
    void AddToEntity(Entity& visual) override;

    const std::string& GraphName() const { return _graphName; }

private:
    std::string _graphName;
};

} // namespace Client
