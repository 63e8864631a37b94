#pragma once

#include "base/event.h"
#include "core/values/range.h"
#include "engine/drawing/renderers/renderer.h"
#include "engine/drawing/shapes/body.h"
#include "engine/drawing/surfaces/sprite.h"

#include <functional>
#include <vector>

namespace Engine {

// Smoke, sparks, spray: many small bodies or sprites that fly off and fade away. They rise along the object's upward
// axis.
class ParticleSystem : public Renderer {
public:
    static void Describe(TypeRegistry& types);

    // Both include the particle systems below.
    void Play(); // from the beginning; what flies already flies on
    enum class Living { Finish, Clear };
    void Stop(Living living = Living::Finish);

    bool IsEmitting() const { return _isEmitting; }
    int Count() const { return static_cast<int>(_particles.size()); } // of those that fly

    // Puts each of them elsewhere in the world, before they fly on in this frame.
    void MoveEach(const std::function<Vec3(Vec3 place)>& move);

    // On what the file says, for the particles still to come: a fire that flares up and dies down.
    struct Factors {
        float Rate = 1, Speed = 1, Life = 1, Size = 1;
    };
    Factors Multipliers;

    Box Bounds() const override;

private:
    struct Particle {
        Vec3 Position, Velocity;
        float Turn, Size, Life, Age = 0;
    };

    void OnEnable() override;
    void OnDisable() override;
    void Show(Style style) override;
    void Put() override;
    std::string_view UsualShader() const override { return _body ? "body" : "flat"; }

    void Begin();
    void Advance();
    void Emit(int count);

    // One of these
    Asset<Engine::Body> _body;
    Asset<Engine::Sprite> _sprite; // faces the camera

    bool _playsAtOnce = true;
    float _seconds = 1; // for which it emits
    bool _loops = false;
    int _burst = 0;  // at the beginning of each loop
    float _rate = 0; // for each second

    RangeF _life{1};
    RangeF _speed{1};
    RangeF _size{0.2f};
    float _growth = 0;  // size at the end of the life, compared with that at its beginning
    float _spread = 20; // degrees off the axis
    float _tilt = 180;  // degrees to either side by which each is turned at most: upright with 0
    Vec3 _area;         // in which they begin
    float _gravity = 0;
    std::vector<Color> _colors; // through which each particle goes in its life

    std::vector<Particle> _particles;
    bool _isEmitting = false;
    float _time = 0;
    float _due = 0; // the part of the next particle that the rate has already given
    Style _style;
    Subscription _frame;
};

} // namespace Engine
