/*
 * Draws a frame from the sights of all cameras. DrawFrame brings the renderers up to date, takes
 * the sights and cuts them into orders, each a run of groups that covers what came before.
 * BeginFrame then fills in the background and, where possible, the backdrop, and DrawOrder adds
 * what the backdrop does not hold. Sights and orders are made anew for every frame, while shaders
 * and the backdrop outlast it.
 */
#include "engine/drawing/drawing.h"

#include "base/log.h"
#include "base/time/clock.h"
#include "engine/app.h"
#include "engine/drawing/renderers/renderer.h"
#include "engine/drawing/surfaces/frame_buffer.h"
#include "engine/drawing/surfaces/gl_context.h"
#include "engine/drawing/surfaces/material.h"
#include "engine/scene/camera.h"

#include <epoxy/gl.h>
#include <glm/ext/matrix_transform.hpp>

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Engine {

namespace {

Triangles Square() {
    Triangles square;
    // The corners count from the top left, so y is flipped for the place: (0, 0) lands at (-0.5,
    // 0.5).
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

// In their order. What a later one clears away need not be drawn.
std::vector<Ref<Camera>> CamerasBut(const std::vector<Ref<Camera>>& without) {
    std::vector<Ref<Camera>> cameras = Camera::InDrawingOrder();
    std::erase_if(cameras, [&](const auto& camera) { return std::ranges::count(without, camera) > 0; });
    const auto last = std::find_if(cameras.rbegin(), cameras.rend(), [](const auto& camera) { return camera->Clears; });
    // base() lies one past the camera found, so the camera itself stays. Of A, B, C and D, where B
    // and C clear, C and D are left.
    if (last != cameras.rend()) cameras.erase(cameras.begin(), last.base() - 1);
    return cameras;
}

bool HasOutline(const Sight::Group& group) { return group.Outline() > 0; }

// Stretches a part of the screen over the whole of clip space, so that only things in it are seen.
// For 200 pixels from 600 on, of 800, size is 0.25 and middle 0.75: 0.5 to 1 becomes -1 to 1.
ViewBox PartOfView(const glm::mat4& toClipSpace, const PixelArea& part) {
    const Vec2 screen(App::ScreenSize), size = Vec2(part.Size) / screen;
    const Vec2 middle = 2.f * Vec2(part.Corner) / screen + size - 1.f;
    const glm::mat4 onlyPart = glm::scale(glm::mat4(1), Vec3(1.f / size, 1));
    return ViewBox(glm::translate(onlyPart, Vec3(-middle, 0)) * toClipSpace);
}

void Switch(GLenum feature, bool isOn) { (isOn ? glEnable : glDisable)(feature); }

void ClearDepth() {
    // glClear leaves depth alone while its mask is off, as DrawGroup sets it for see-through
    // things.
    glDepthMask(true);
    glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

} // namespace

Drawing::Drawing() : _square(Square()), _white(WhitePoint()) { _instance = this; }

Drawing::Drawing(FrameLoop& loop) : Drawing() {
    _frame = loop.At(FrameStep::Draw).Subscribe([this] {
        if (!App::IsFrameSeen) return;
        DrawFrame();
        if (!App::IsLoading) Texture::MoveAhead();
    });
}

Picture Drawing::Take(const std::vector<Ref<Camera>>& without) {
    // Without a Drawing there is still a picture, of one pixel.
    if (!_instance) return Picture({1, 1});
    _instance->DrawFrame(without);
    return Picture::OfFrame(App::ScreenSize);
}

const Shader* Drawing::FindShader(const Style& style) {
    const Material& material = *style.Surface;
    Shader::Keywords keywords = material.Keywords();
    if (!style.Letters) keywords.emplace("WITHOUT_LETTERS");
    // The entry is made before the shader is. One that fails stays empty, so it is logged once and
    // not tried again in every frame, until the defines change. The keywords have been moved into
    // the map, hence known->first below.
    const auto [known, isNew] = _shaders[material.ShaderName()].try_emplace(std::move(keywords));
    if (isNew) {
        try {
            known->second.emplace(Assets::File(Shader::Folders, material.ShaderName()), known->first);
        } catch (const std::exception& error) {
            Log::Error("{0}", error.what());
        }
    }
    return known->second ? &*known->second : nullptr;
}

void Drawing::DrawFrame(const std::vector<Ref<Camera>>& without) {
    // Before the sights are taken, or they would show where things were.
    Renderer::UpdateAll();
    const std::vector<Ref<Camera>> cameras = CamerasBut(without);
    TakeSights(cameras);

    GlContext::TakeBack();
    // Other defines mean other shaders, and a backdrop drawn with the old ones would not match.
    if (const std::string defines = Shader::DefinesForAll(); std::exchange(_defines, defines) != defines) {
        _shaders.clear();
        _backdrop.Forget();
    }
    constexpr double timeRound = 200 * std::numbers::pi; // as content/shaders/common.glsl has it
    // 200 pi is 100 full turns, so a sine of the time goes on without a jump, and the float stays
    // small enough to be fine.
    Shader::SetForAll("Time", static_cast<float>(std::fmod(Clock::Time(), timeRound)));
    glViewport(0, 0, App::ScreenSize.x, App::ScreenSize.y);
    // Colours count as already multiplied by their alpha.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);

    auto withSolids = std::ranges::count_if(_orders, &Order::HasSolids);
    FrameBuffer& frame = FrameBuffer::InUse();
    frame.Begin(withSolids > 0);
    const Color background =
        !cameras.empty() && cameras.front()->Clears ? cameras.front()->Background : Color{0, 0, 0, 1};
    BeginFrame(background);
    for (const Order& order : _orders) {
        DrawOrder(order);
        // Counts down to the last order with solid things; orders without any do not count.
        if (order.HasSolids() && --withSolids == 0) frame.EndSolids();
    }
}

void Drawing::TakeSights(const std::vector<Ref<Camera>>& cameras) {
    // Before the loop, as orders point into this list and growing it later would move the sights.
    // It does not shrink, so their lists keep their room.
    _sights.resize(std::max(_sights.size(), cameras.size()));
    _orders.clear();
    for (std::size_t i = 0; i < cameras.size(); ++i) {
        _sights[i].Take(*cameras[i]);
        for (std::span<const Sight::Group> rest = _sights[i].Groups(); !rest.empty();) {
            // The search skips the first group, which may itself begin an order and would give an
            // empty span without end.
            const auto next = std::ranges::find_if(rest.subspan(1), &Sight::Group::BeginsOrder);
            _orders.push_back({cameras[i].Get(), &_sights[i], {rest.begin(), next}});
            rest = {next, rest.end()};
        }
    }
}

std::span<const Sight::Group> Drawing::Order::Solids() const {
    // Solid groups come first within an order, because the sight adds see-through ones only when
    // the order is complete.
    return {Groups.begin(), std::ranges::find_if_not(Groups, &Sight::Group::IsSolid)};
}

// Leaves the background and the backdrop in the frame, and their depth.
void Drawing::BeginFrame(const Color& background) {
    FrameBuffer& frame = FrameBuffer::InUse();
    // Only the first order can have a backdrop, since later ones are drawn over what is already
    // there.
    const Order* first = !_orders.empty() && _orders.front().HasSolids() ? &_orders.front() : nullptr;
    const bool canKeep = first && frame.CanKeep();
    // Forgetting makes Plan answer Renew instead of Copy, and when Plan is not asked, it makes
    // DrawOrder draw everything.
    if (!canKeep || !frame.HasKept()) _backdrop.Forget();
    const auto use = canKeep ? _backdrop.Plan({first->Eye->ToClipSpace(), App::ScreenSize, background}, *first->Seen,
                                   first->Solids())
                             : Backdrop::Use::None;
    glClearColor(background.R, background.G, background.B, 1);
    if (use == Backdrop::Use::None) {
        glClear(GL_COLOR_BUFFER_BIT);
        if (first) ClearDepth();
        return;
    }
    // Before the parts are drawn, which mend what the shifted copy lacks. After Renew, one part
    // covers the whole view.
    if (use == Backdrop::Use::Copy) frame.Restore(_backdrop.Way());
    Shader::SetForAll("Camera", first->Eye->ToClipSpace());
    for (const PixelArea& part : _backdrop.Parts()) DrawBackdrop(*first->Eye, part);
}

void Drawing::DrawBackdrop(const Camera& camera, const PixelArea& part) {
    // Limits the clearing as well as the drawing, so the rest of the copy survives.
    glEnable(GL_SCISSOR_TEST);
    glScissor(part.Corner.x, part.Corner.y, part.Size.x, part.Size.y);
    glClear(GL_COLOR_BUFFER_BIT);
    ClearDepth();
    glEnable(GL_DEPTH_TEST);
    glDisable(GL_STENCIL_TEST);
    // A second sight, because the order still points to the groups of the first. Versions belong
    // to the batches, so Holds knows these groups too.
    _part.Take(camera, PartOfView(camera.ToClipSpace(), part));
    for (const Sight::Group& group : _part.Groups())
        if (_backdrop.Holds(group)) DrawGroup(_part, group);
    glDisable(GL_SCISSOR_TEST);
    FrameBuffer::InUse().Keep(part);
}

// Depth and stencil cost something for every pixel, so they are only on where they are needed.
void Drawing::DrawOrder(const Order& order) {
    Shader::SetForAll("Camera", order.Eye->ToClipSpace());
    const std::span solids = order.Solids(), mixed = order.Groups.subspan(solids.size());
    Switch(GL_DEPTH_TEST, !solids.empty());
    const bool isFirst = &order == &_orders.front();
    // The first order's depth was prepared by BeginFrame and contains the backdrop's; cleared
    // here, things behind the backdrop would be drawn over it.
    if (!solids.empty() && !isFirst) ClearDepth();
    const auto drawTogether = [&](std::span<const Sight::Group> groups) {
        Switch(GL_STENCIL_TEST, std::ranges::any_of(groups, HasOutline));
        for (const Sight::Group& group : groups)
            if (!isFirst || !_backdrop.Holds(group)) DrawGroup(*order.Seen, group);
        DrawOutlines(*order.Seen, groups);
    };
    drawTogether(solids);
    // One at a time, so that each outline is drawn before the next group goes over it.
    for (const Sight::Group& group : mixed) drawTogether({&group, 1});
}

const Shader* Drawing::Use(const Style& style) {
    const Shader* shader = FindShader(style);
    if (!shader) return nullptr;
    shader->Use();
    // White comes before ApplyTo, so that a material without a picture of its own still has
    // something to sample.
    shader->Set("_MainTex", style.Picture ? *style.Picture : _white);
    if (style.Letters) shader->Set("Letters", *style.Letters);
    style.Surface->ApplyTo(*shader);
    return shader;
}

void Drawing::DrawGroup(const Sight& sight, const Sight::Group& group) {
    const Style& style = group.Style;
    const Shader* shader = Use(style);
    if (!shader) return;
    // See-through things are tested against depth but do not write it, or they would hide others
    // drawn after them.
    glDepthMask(group.IsSolid());
    Switch(GL_BLEND, !group.IsSolid() && !style.IsOpaque);
    Switch(GL_CULL_FACE, style.Shape && !style.HasBack);
    // Outlined things leave a mark, so that their outlines stay around them.
    glStencilFunc(GL_ALWAYS, HasOutline(group), 1);
    // The mark is written only where the depth test passes: 1 for outlined things, 0 for others,
    // so a plain thing in front wipes out the mark behind it.
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
    // The value stays in the shader, and DrawOutlines may have left a width there.
    shader->Set("Outline", 0.f);
    (style.Shape ? *style.Shape : _square).Draw(sight.Places(group));
}

// Runs after all the given groups, when their marks are complete. The shapes are drawn once more
// with a width, and only pixels without a mark are filled, which leaves the rim. Flat squares have
// no shape and get none.
void Drawing::DrawOutlines(const Sight& sight, std::span<const Sight::Group> groups) {
    for (const Sight::Group& group : groups) {
        const Shader* shader = HasOutline(group) && group.Style.Shape ? Use(group.Style) : nullptr;
        if (!shader) continue;
        glDisable(GL_CULL_FACE);
        glStencilFunc(GL_EQUAL, 0, 1);
        shader->Set("Outline", group.Outline());
        group.Style.Shape->Draw(sight.Places(group));
    }
}

} // namespace Engine
