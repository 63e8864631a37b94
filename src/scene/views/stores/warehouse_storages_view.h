#pragma once

#include "ecs/scene_binding.h"
#include "engine/drawing/renderers/sprite_renderer.h"

namespace Client {

// The floor of one bay, divided into lines. The first ones are open; a marking covers the rest, and another one those
// among them that the player could buy now.
class WarehouseBayLines : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    int Count() const { return static_cast<int>(_dividerRefs.size()) - 1; }
    void Show(int opened, int buyable); // together no more than it has

private:
    void Check() const;
    void Cover(Engine::SpriteRenderer& marking, int firstLine, int lines) const;

    std::vector<Engine::Ref<Engine::Transform>> _dividerRefs;            // before each line, and behind the last
    Engine::Ref<Engine::SpriteRenderer> _closedLines, _canBeOpenedLines; // their widths run along the dividers
};

// Shows how much room the warehouse has, and how much more the player can afford, bay after bay.
class WarehouseStoragesViewEcsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);
    void AddToEntity(Entity& visual) override;

    int Room() const; // of all its lines
    void UpdateView(int currCapacity, int possibleCapacity);

private:
    void Check() const;

    std::vector<Engine::Ref<WarehouseBayLines>> _storageLayouts;
    int _weightPerLine = 1;

    int _currCapacity = -1, _possibleCapacity = -1; // as last drawn
};

} // namespace Client
