#pragma once

#include "base/time/frame_loop.h"
#include "engine/drawing/backdrop.h"
#include "engine/drawing/drawable.h"
#include "engine/drawing/surfaces/picture.h"
#include "engine/drawing/surfaces/shader.h"
#include "engine/scene/camera.h"

#include <map>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace Engine {

// Draws every frame as all cameras see it. It needs the window, and ends before that does.
class Drawing {
public:
    explicit Drawing(FrameLoop& loop);
    Drawing(); // draws only what is taken: for tests
    ~Drawing() { _instance = nullptr; }

    static bool IsOn() { return _instance; }

    // What the cameras see at this moment, without some of them. Before the frame is drawn, since it uses the same
    // place. A game that does not draw gets a single empty point.
    static Picture Take(const std::vector<Ref<Camera>>& without = {});

private:
    struct Order { // what a camera sees of one order; never empty
        const Camera* Eye;
        const Sight* Seen;
        std::span<const Sight::Group> Groups;

        bool HasSolids() const { return Groups.front().IsSolid(); } // they come first
        std::span<const Sight::Group> Solids() const;
    };

    void DrawFrame(const std::vector<Ref<Camera>>& without = {});
    void TakeSights(const std::vector<Ref<Camera>>& cameras);
    void BeginFrame(const Color& background);
    void DrawBackdrop(const Camera& camera, const PixelArea& part);
    void DrawOrder(const Order& order);
    void DrawGroup(const Sight& sight, const Sight::Group& group);
    void DrawOutlines(const Sight& sight, std::span<const Sight::Group> groups);
    const Shader* Use(const Style& style); // null when it does not work
    const Shader* FindShader(const Style& style);

    static inline Drawing* _instance = nullptr;

    Mesh _square;
    Texture _white;
    using Variants = std::map<Shader::Keywords, std::optional<Shader>>; // nothing where one does not work
    std::map<std::string, Variants> _shaders;
    std::string _defines;       // that they were made with
    std::vector<Sight> _sights; // of each camera
    std::vector<Order> _orders;
    Sight _part; // of the backdrop
    Backdrop _backdrop;
    Subscription _frame;
};

} // namespace Engine
