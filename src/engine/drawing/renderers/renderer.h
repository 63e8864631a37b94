#pragma once

#include "engine/assets.h"
#include "engine/drawing/drawable.h"
#include "engine/drawing/surfaces/material.h"
#include "engine/scene/behaviour.h"
#include "engine/scene/scene_object.h"

#include <memory>
#include <vector>

namespace Engine {

// The base of all that makes an object visible: bodies, sprites, figures, particles. They follow their object by
// themselves.
class Renderer : public Behaviour, private IMovementListener {
public:
    static void Describe(TypeRegistry& types);

    virtual Box Bounds() const = 0; // in the world

    // The one that it may share with others. None stands for the plain one of its shader.
    const Asset<Material>& SharedMaterial() const { return _material; }
    void SetSharedMaterial(Asset<Material> material);

    // A copy for this renderer alone, made at the first call. Ask for it whenever there is something to change.
    Material& OwnMaterial();

    // Shows it anew in the next frame. Whoever only moves the object need not call this.
    void Refresh();

    // Once a frame, before the cameras look: takes in all that has changed.
    static void UpdateAll();

protected:
    virtual std::string_view UsualShader() const { return "body"; } // of the plain material

    void OnEnable() override;
    void OnDisable() override;
    void OnMoved() final;

    std::vector<Drawable> _things;

private:
    virtual void Show(Style style) = 0; // makes the things, completing the style
    virtual void Put() = 0;             // puts them into their places

    void OnNewAncestors() final { Refresh(); } // its order may be another one
    const Material& CurrentMaterial() const;
    void Prepare();

    Asset<Material> _material;

    std::unique_ptr<Material> _own;
    int _place = -1; // in the list of those that have changed
    bool _isShown = false;
};

} // namespace Engine
