#include "engine/drawing/drawing.h"

#include "base/log.h"
#include "base/time/clock.h"
#include "engine/app.h"
#include "engine/drawing/renderers/renderer.h"
#include "engine/drawing/surfaces/material.h"
#include "engine/scene/camera.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Engine {

namespace {

Triangles Square() {
    Triangles square;
    for (const Vec2& corner : {Vec2(0, 1), Vec2(0, 0), Vec2(1, 0), Vec2(1, 1)})
        square.Vertices.push_back({{corner.x - 0.5f, 0.5f - corner.y, 0}, {0, 0, -1}, corner});
    square.Indices = {0, 1, 2, 0, 2, 3};
    return square;
}

Picture WhitePoint() {
    Picture point({1, 1});
    point.At(0, 0) = {255, 255, 255, 255};
    return point;
}

} // namespace

Drawing::Drawing() : _square(Square()), _white(WhitePoint()) { _instance = this; }

Drawing::Drawing(FrameLoop& loop) : Drawing() {
    _frame = loop.At(FrameStep::Draw).Subscribe([this] { DrawFrame(); });
}

Picture Drawing::Take(const std::vector<Ref<Camera>>& without) {
    if (!_instance) return Picture(App::ScreenSize);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    _instance->DrawFrame(without);
    return Picture::OfFrame(App::ScreenSize);
}

const Shader* Drawing::FindShader(const Material& material) {
    const auto [known, isNew] = _shaders[material.ShaderName()].try_emplace(material.Keywords());
    if (isNew) {
        try {
            known->second.emplace(Assets::File(Shader::Folders, material.ShaderName()), material.Keywords());
        } catch (const std::exception& error) {
            Log::Error("{0}", error.what());
        }
    }
    return known->second ? &*known->second : nullptr;
}

void Drawing::DrawFrame(const std::vector<Ref<Camera>>& without) {
    if (const std::string defines = Shader::DefinesForAll(); std::exchange(_defines, defines) != defines)
        _shaders.clear();
    Renderer::UpdateAll();
    constexpr double timeRound = 200 * std::numbers::pi; // as content/shaders/common.glsl has it
    Shader::SetForAll("Time", static_cast<float>(std::fmod(Clock::Time(), timeRound)));
    glViewport(0, 0, App::ScreenSize.x, App::ScreenSize.y);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glEnable(GL_STENCIL_TEST);
    std::vector<Ref<Camera>> cameras = Camera::InDrawingOrder();
    std::erase_if(cameras, [&](const auto& camera) { return std::ranges::count(without, camera) > 0; });
    // What a later one clears away need not be drawn.
    const auto last = std::find_if(cameras.rbegin(), cameras.rend(), [](const auto& camera) { return camera->Clears; });
    if (last != cameras.rend()) cameras.erase(cameras.begin(), last.base() - 1);
    for (const Ref<Camera>& camera : cameras) {
        const Color& background = camera->Background;
        glClearColor(background.R, background.G, background.B, 1);
        glDepthMask(true);
        glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT | (camera->Clears ? GL_COLOR_BUFFER_BIT : 0));
        Shader::SetForAll("Camera", camera->ToClipSpace());
        _sight.Take(*camera);
        DrawSight();
    }
}

void Drawing::DrawSight() {
    std::vector<const Sight::Group*> outlined;
    const auto drawOutlines = [&] {
        for (const Sight::Group* group : std::exchange(outlined, {})) DrawOutlines(*group);
    };
    for (const Sight::Group& group : _sight.Groups()) {
        if (group.BeginsOrder || group.Style.Queue > Material::LastSolid) drawOutlines();
        if (group.BeginsOrder) {
            glDepthMask(true);
            glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
        }
        DrawGroup(group);
        if (group.Style.Surface->NumberOf("_OutlineWidth") > 0) outlined.push_back(&group);
    }
    drawOutlines();
}

const Shader* Drawing::Use(const Style& style) {
    const Shader* shader = FindShader(*style.Surface);
    if (!shader) return nullptr;
    shader->Use();
    shader->Set("_MainTex", style.Picture ? *style.Picture : _white);
    shader->Set("Letters", style.Letters ? *style.Letters : _white);
    style.Surface->ApplyTo(*shader);
    return shader;
}

void Drawing::DrawGroup(const Sight::Group& group) {
    const Style& style = group.Style;
    const Shader* shader = Use(style);
    if (!shader) return;
    const bool isSolid = style.Queue <= Material::LastSolid;
    glDepthMask(isSolid);
    (isSolid ? glDisable : glEnable)(GL_BLEND);
    (style.Shape && !style.HasBack ? glEnable : glDisable)(GL_CULL_FACE);
    // Outlined things leave a mark, so that their outlines stay around them.
    glStencilFunc(GL_ALWAYS, style.Surface->NumberOf("_OutlineWidth") > 0, 1);
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
    shader->Set("Outline", 0.f);
    (style.Shape ? *style.Shape : _square).Draw(_sight.Places(group));
}

void Drawing::DrawOutlines(const Sight::Group& group) {
    const Style& style = group.Style;
    const Shader* shader = Use(style);
    if (!shader || !style.Shape) return;
    glDisable(GL_CULL_FACE);
    glStencilFunc(GL_EQUAL, 0, 1);
    shader->Set("Outline", style.Surface->NumberOf("_OutlineWidth"));
    style.Shape->Draw(_sight.Places(group));
}

} // namespace Engine
