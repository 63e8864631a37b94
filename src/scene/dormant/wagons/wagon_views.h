#pragma once

#include "ecs/scene_binding.h"
#include "engine/drawing/renderers/particle_system.h"
#include "engine/drawing/renderers/sorting_group.h"
#include "engine/motion/clip_player.h"
#include "scene/dormant/wagons/wagon_components.h"

#include <optional>

namespace Client {

// A wagon with a figure for each of the four diagonals. It shows the one along which it drives: empty, full or gold.
class WagonViewEcsComponent : public Engine::Behaviour, public IEcsComponent, public IWagonViewEcsComponent {
public:
    enum class Direction { RightDown, RightUp, LeftUp, LeftDown };
    static void Describe(TypeRegistry& types);

    int SpriteSortingOrder() const override { return _sortingGroup->Order(); }
    void SetSpriteSortingOrder(int order) override { _sortingGroup->SetOrder(order); }
    Engine::Ref<Engine::Transform> RefOverlay() const override { return _refOverlay; }
    Engine::Ref<Engine::Transform> RefResFx() const { return _refResFx; } // where goods fly off
    void SetPosition(Vec3 position) override { Tm().SetPosition(position); }

    // These two show in the next frame.
    void SetLoaded(bool isLoaded) override { _isLoaded = isLoaded; }
    void SetMovingState(bool isMoving) override { _isMoving = isMoving; }
    void SetIsGold(bool isGold) override;
    void SetUnloadingState(bool isUnloading) override { _turnsWhenEmpty |= isUnloading; }

    void AddToEntity(Entity& visual) override { visual.Set<VWagonView>(Engine::Ref(*this)); }

private:
    struct DirectionData {
        Engine::Ref<Engine::SceneObject> Root;
        Engine::Ref<Engine::ClipPlayer> AnimationStandard, AnimationGold;
        std::string IdleAnimation, MoveAnimation;
        Engine::Ref<Engine::Transform> ResourceFxRef;
        Engine::Ref<Engine::ParticleSystem> ParticleGlowStandart, ParticleGlowGold;
        std::vector<Engine::Ref<Engine::ParticleSystem>> Particles; // of the gold look
    };

    void Check() const;
    void OnCreate() override;
    void Update() override;
    void TurnAlong(Vec3 way);
    void UpdateGold();
    void UpdateView();
    void PlayClips() const;
    Engine::ClipPlayer& FigureOf(const DirectionData& side) const;

    std::string _goldDefaultSkin, _emptySkin, _fullSkin; // looks
    Direction _initialDirection = Direction::RightDown;
    std::vector<DirectionData> _pDirections; // by their directions
    Engine::Ref<Engine::Transform> _refOverlay;
    Engine::Ref<Engine::SortingGroup> _sortingGroup;

    bool _isMoving = false, _isLoaded = false, _isGold = false; // as it has been told
    bool _animMoving = false, _animLoaded = false;              // as it is drawn
    Direction _direction = Direction::RightDown;
    std::optional<Direction> _shownDirection;
    Engine::Ref<Engine::Transform> _refResFx;
    std::optional<Vec3> _prevPosition;
    bool _skipChangeView = false; // the next turn shows a frame later
    bool _turnsWhenEmpty = false; // to LeftDown, away from the warehouse
};

// On the warehouse: an effect for as long as a wagon unloads there.
class WagonStateEcsView : public Engine::Behaviour, public IEcsComponent, public IWagonViewEcsComponent {
public:
    static void Describe(TypeRegistry& types);

    // It only keeps these, and stays as it is.
    int SpriteSortingOrder() const override { return _sortingOrder; }
    void SetSpriteSortingOrder(int order) override { _sortingOrder = order; }
    Vec3 Position() const { return _position; }
    void SetPosition(Vec3 position) override { _position = position; }

    void SetUnloadingState(bool isUnloading) override;

    void AddToEntity(Entity& visual) override { visual.Set<VWagonView>(Engine::Ref(*this)); }

private:
    Engine::Ref<Engine::ParticleSystem> _vfx;

    int _sortingOrder = 0;
    Vec3 _position;
    bool _isUnloading = false;
};

} // namespace Client
