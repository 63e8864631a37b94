#pragma once

#include "base/frame_loop.h"
#include "engine/drawable.h"
#include "engine/shader.h"

#include <map>
#include <string>

namespace Engine {

// Draws every frame as all cameras see it. It needs the window, and ends before that does.
class Drawing {
public:
    explicit Drawing(FrameLoop& loop);

private:
    void DrawFrame();
    void DrawSight();
    void DrawGroup(const Sight::Group& group);
    void DrawOutlines(const Sight::Group& group);
    const Shader* Use(const Style& style); // null when it does not work
    const Shader* FindShader(const std::string& name);

    Mesh _square;
    Texture _white;
    std::map<std::string, Asset<Shader>> _shaders; // empty for those that do not work
    Sight _sight;
    Subscription _frame;
};

} // namespace Engine
