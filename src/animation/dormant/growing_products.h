#pragma once

#include "animation/dormant/tween_actors.h"
#include "animation/timelines/production/cycle_progress.h"
#include "engine/drawing/renderers/renderer.h"

#include <vector>

namespace Client {

// Above the start, at the height that a level has reached on its way to the end.
Vec3 GetPosOfTimeBetweenTwoPoints(Vec3 startPoint, Vec3 endPoint, float totalSec, float leftSec);

void PaintAll(const std::vector<Engine::Ref<Engine::Renderer>>& renderers, const Color& color);

// A level that rises.
class CubeFill : public Engine::Behaviour, public IMover {
public:
    static void Describe(TypeRegistry& types);

    Task<> DoMove(float totalSec, float leftSec, CancellationToken token) override;
    void DoMoveImmediately() override;

private:
    Engine::Ref<TransformPositionActor> _positionActor;
    Engine::Ref<Engine::Transform> _startPoint, _endPoint;
};

// A product that grows.
class CubeScaler : public Engine::Behaviour, public IScaler {
public:
    static void Describe(TypeRegistry& types);

    Task<> DoScale(float totalSec, float leftSec, CancellationToken token) override;

private:
    Engine::Ref<TransformScaleActor> _scaleActor;
    Vec3 _cubeStartScale, _cubeEndScale{1};
};

// One that is seen only until it has its size.
class BottleScaler : public Engine::Behaviour, public IScaler {
public:
    static void Describe(TypeRegistry& types);

    Task<> DoScale(float totalSec, float leftSec, CancellationToken token) override;

private:
    Engine::Ref<TransformScaleActor> _scaleActor;
    Vec3 _bottleStartScale, _bottleEndScale{1};
    Engine::Ref<Engine::SceneObject> _bottles;
};

// One colour after another; the next cycle goes on where the last one stopped.
class MeltingPainter : public Engine::Behaviour, public IPainter {
public:
    static void Describe(TypeRegistry& types);

    void DoColor(float, float, CancellationToken token) override { Paint(token).Forget(); }

private:
    void Check() const;
    Task<> Paint(CancellationToken token);

    float _paintDelay = 1;
    std::vector<Engine::Ref<Engine::Renderer>> _renderers;
    std::vector<Color> _colors;

    std::size_t _next = 0;
};

} // namespace Client
