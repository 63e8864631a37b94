#pragma once

#include "engine/motion/tween.h"
#include "framework/helpers/ui_extensions.h"

#include <algorithm>
#include <optional>

namespace Client {

// Something to read on the island: a price, the plate of a building. Whoever shows it switches its object, or one
// above; where it then stands, and whether there is room for it, is for the IslandSignsSystem to say.
class IslandSign : public Engine::Behaviour {
public:
    using Area = UIExtensions::Rect; // in pixels of the screen

    static void Describe(TypeRegistry& types);

    static const std::vector<IslandSign*>& All() { return _all; } // that are to be seen

    bool IsNew() const { return _isNew; }                       // nobody has found a place for it
    const std::optional<Vec2>& Place() const { return _place; } // away from its usual one; nothing while it is hidden
    void SetPlace(std::optional<Vec2> place);

    // While an arrow points at it, it is to be seen and keeps still.
    bool IsHeld() const { return _isHeld; }
    void SetHeld(bool isHeld);

    Area AreaAt(Vec2 place, const Engine::Camera& camera) const;
    Vec2 Leeway() const { return _leeway; }
    float LeewayDown() const { return std::max(_leewayDown, _leeway.y); }
    bool GivesWay() const { return _givesWay; }

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

    Engine::Ref<Engine::RectTransform> _card; // which has to be seen as a whole
    Vec2 _leeway;                             // how far it may move aside; as its places, in its parent's units
    float _leewayDown = 0;                    // further than up, for one that then lies on what it is about
    bool _givesWay = false;                   // also to other signs

    Vec3 _usualPlace, _usualScale;
    std::optional<Vec2> _place;
    bool _isNew = true, _isHeld = false;
    static inline std::vector<IslandSign*> _all;
};

} // namespace Client
