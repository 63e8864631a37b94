#pragma once

#include "engine/drawing/renderers/renderer.h"
#include "engine/drawing/shapes/body.h"
#include "engine/drawing/shapes/rig.h"
#include "engine/motion/animator.h"

#include <map>
#include <string>

namespace Engine {

// How a figure is dressed, from content/looks: a body and a colour for each part of its rig.
//
//     { "parts": { "hat": { "body": "cap", "color": "#E4693F" }, "head": { "body": "head" } } }
struct Look {
    static constexpr std::string_view Folders = "looks";
    static void Describe(TypeRegistry& types);

    struct Part {
        Asset<Engine::Body> Body;
        Color Paint{1, 1, 1, 1}; // over the body's own colours
    };
    std::map<std::string, Part> Parts;
};

// A worker, a gull, a machine: stiff parts that an animator on the same object moves by the clips of their rig.
class Figure : public Renderer, public IClipPlayer {
public:
    static void Describe(TypeRegistry& types);

    const Asset<Engine::Look>& Look() const { return _look; }
    void SetLook(Asset<Engine::Look> look);

    Box Bounds() const override;

    float ClipLength(std::string_view clip) const override;
    void ShowClip(std::string_view clip, float seconds) override;

private:
    void OnCreate() override { Dress(); }
    void Dress();
    void Show(Style style) override;
    void Put() override;

    Asset<Rig> _rig;
    Asset<Engine::Look> _look;
    bool _hasShade = true; // on the ground where it stands

    struct Worn {
        const Mesh* Shape = nullptr; // null on a bare part
        std::array<std::uint8_t, 4> Tint{};
    };
    std::vector<Worn> _worn; // by each part of the rig
    const Rig::Clip* _clip = nullptr;
    float _seconds = 0;
    mutable std::vector<glm::mat4> _pose; // room for the places of the parts
    Box _bulk;                            // what it fills when it stands still
};

} // namespace Engine
