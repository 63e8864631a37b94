#pragma once

#include "buildings/production/standstill.h"
#include "ecs/scene_binding.h"
#include "scene/signs/cure_mark.h"
#include "scene/views/visual_components.h"

#include <optional>

namespace Client {

class BuildingsClickController;

// What a building shows while it stands still: a red lamp, and the cause above the machine. There is no such mark for a
// slower neighbour, where the player will look anyway.
class StandstillSignEcsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);

    void Show(std::optional<StandstillCause> cause, const std::function<void()>& cure);

    void AddToEntity(Entity& visual) override { visual.Set<VStandstillSign>(*this); }

private:
    Engine::Ref<Engine::SceneObject> _lamp;
    Engine::Ref<CureMark> _warehouseFull, _cartsLate, _tooLittleWaste;
};

class StandstillSignVisualSystem : public System {
public:
    StandstillSignVisualSystem(GameContext& game, VisualContext& visuals, BuildingsClickController& clicks)
        : _marked(game.AllOf<CStandstill>()), _signs(visuals.AllOf<VStandstillSign>()), _clicks(clicks) {}

    void Subscribe() override;
    void Initialize() override;

private:
    void Update(Entity& building) const;

    Group& _marked;
    Group& _signs;
    BuildingsClickController& _clicks;
};

} // namespace Client
