/*
 * Finds a place for each of the island's signs, or none where there is no room, so that panels and
 * the edges of the screen do not cut them. A look first works out the view in which the camera
 * will rest, then gathers the areas that are taken, then goes through the signs one by one. That
 * order matters, since PlaceFor reads the _slide and _panels which the earlier steps leave behind.
 * Areas are in screen pixels, while a sign's place is in units of its own, with zero as the usual
 * one.
 */
#include "scene/signs/island_signs_system.h"

#include "engine/app.h"
#include "scene/camera/camera_move.h"
#include "scene/signs/sign_cover.h"
#include "ui/layout/ui_root_view.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"
#include "ui/screens/speech_mark.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace Client {

using namespace Engine;

using Area = IslandSign::Area;

static Area Moved(const Area& area, Vec2 by) { return {area.Min + by, area.Max + by}; }
static Area Grown(const Area& area, float by) { return {area.Min - by, area.Max + by}; }
// Beside its usual place a sign still points at what it is about; above or below it does so less.
static float Distance(Vec2 place) { return glm::length(place * Vec2(1, 2)); }
static float Gap() { return static_cast<float>(App::ScreenSize.x) / 100; } // between a sign that has moved and the rest

void IslandSignsSystem::Execute() {
    if (!_screens.IsInStack<IMainScreen>()) return;
    const bool isDue = _look.HasPassed();
    if (!isDue && std::ranges::none_of(IslandSign::All(), &IslandSign::IsNew)) return;
    LookAhead();
    const bool mayChange = isDue && IsAtRest();
    // While a window moves, the panels of an earlier look stay in force, so its half-way positions
    // do not push signs about.
    if (!IsWindowMoving()) FindPanels();
    // A place that is set here counts at once for the signs that follow, because MeetsOther reads
    // the others' current places.
    for (IslandSign* sign : IslandSign::All()) {
        if (sign->IsHeld()) continue;
        const std::optional<Vec2> place = PlaceFor(*sign);
        const bool canComeBack = !sign->Place() && place == Vec2(0);
        if (mayChange || sign->IsNew() || canComeBack) sign->SetPlace(place);
    }
}

void IslandSignsSystem::LookAhead() {
    const Vec3 now = _camera->Tm().Position(), way = IsInWindow() ? Vec3() : _move.WayBack();
    _view = {now + way, _camera->Size};
    // The island moves against the camera, hence the order of the subtraction: if the place of
    // rest now shows 40 pixels to the right, _slide.x is -40 and signs are judged 40 pixels
    // further left.
    _slide = Vec2(_camera->WorldToScreen(now) - _camera->WorldToScreen(now + way));
}

bool IslandSignsSystem::IsAtRest() {
    constexpr float still = 1e-3f;
    // Each call replaces the stored view, so this may run just once per due look; a second call
    // would compare the view with itself.
    const View last = std::exchange(_lastView, _view);
    return glm::distance(last.Place, _view.Place) < still && last.Zoom == _view.Zoom && !_move.IsMoved() &&
           !IsWindowMoving();
}

bool IslandSignsSystem::IsInWindow() const {
    return !std::ranges::all_of(_screens.Stack(), [](const UIScreen* screen) {
        return dynamic_cast<const IMainScreen*>(screen) || dynamic_cast<const ISpeech*>(screen);
    });
}

bool IslandSignsSystem::IsWindowMoving() const {
    return _screens.IsAnyAnimInProgress() && !_screens.IsAnimationInProgress<ISpeech>();
}

void IslandSignsSystem::FindPanels() {
    const bool isInWindow = IsInWindow();
    if (!isInWindow) { // else they stay where they are
        _mainPanels.clear();
        for (const Ref<Graphic>& graphic : _root.MainLayer().Object().FindBelow<Graphic>(Hidden::Skip))
            if (graphic->TakesInput() || dynamic_cast<const Image*>(graphic.Get()))
                _mainPanels.push_back(AreaOf(graphic->Rect()));
    }
    _panels = _mainPanels;
    if (_camera->Layers.empty()) return; // nobody sees the island
    if (isInWindow)
        for (const Ref<RectTransform>& window : _root.Windows()) _panels.push_back(AreaOf(*window));
    FindCovers();
}

void IslandSignsSystem::FindCovers() {
    constexpr double quietSeconds = 1;
    const double now = Clock::Real();
    std::erase_if(_covers, [now](const Cover& cover) { return cover.Until <= now; });
    // Covers are added anew at each look, so one that moves also keeps its former places for a
    // while: an area seen at 10.0 counts until 11.0.
    for (const SignCover* cover : SignCover::All()) _covers.push_back({AreaOf(cover->Rect()), now + quietSeconds});
    for (const Cover& cover : _covers) _panels.push_back(cover.Place);
}

Area IslandSignsSystem::AreaOf(const RectTransform& rect) {
    const Camera& camera = UIExtensions::CameraOf(rect.Object());
    const auto corners = rect.WorldCorners();
    const Vec2 corner(camera.WorldToScreen(corners[0])), opposite(camera.WorldToScreen(corners[2]));
    return {glm::min(corner, opposite), glm::max(corner, opposite)}; // it may be turned
}

Area IslandSignsSystem::AreaOf(const IslandSign& sign, Vec2 place) const {
    return Moved(sign.AreaAt(place, *_camera), _slide);
}

std::optional<Vec2> IslandSignsSystem::PlaceFor(const IslandSign& sign) const {
    const Area usual = AreaOf(sign, {});
    // A sign wholly off the screen needs no room, so it gets its usual place and has it when the
    // camera comes by.
    if (!Overlap(usual, {Vec2(0), Vec2(App::ScreenSize)})) return Vec2(0);
    const bool isThere = sign.IsNew() || sign.Place() == Vec2(0);
    constexpr float pixel = 1; // by which the camera may come to rest beside the place that was expected
    const float margin = isThere ? -pixel : Gap(); // or a panel that throbs would send it to and fro
    // A sign that does not give way may share its usual place with others, but a place aside has
    // to be free of them too.
    const bool isTaken = sign.GivesWay() && MeetsOther(usual, sign);
    if (!isTaken && IsClear(Grown(usual, margin))) return Vec2(0);
    const std::optional<Vec2> nearest = RoomBeside(sign);
    const bool canStay = !isThere && sign.Place() && IsFree(Grown(AreaOf(sign, *sign.Place()), -pixel), sign);
    // At a distance of 0.9 a sign that can stay moves only for a place nearer than 0.6. This is a
    // lambda because both places may be empty; it runs after they have been checked.
    const auto isMuchNearer = [&] { return Distance(*nearest) * 1.5f < Distance(*sign.Place()); };
    return canStay && !(nearest && isMuchNearer()) ? sign.Place() : nearest;
}

// The nearest place beside what is in the way, above or below it, or both at once.
std::optional<Vec2> IslandSignsSystem::RoomBeside(const IslandSign& sign) const {
    const Area usual = AreaOf(sign, {});
    // Places one and zero lie a unit apart, so the difference of their corners is the number of
    // pixels in a unit on each axis.
    const Vec2 unit = AreaOf(sign, Vec2(1)).Min - usual.Min, leeway = sign.Leeway() * unit;
    const float leewayDown = sign.LeewayDown() * unit.y;
    if (leeway == Vec2(0)) return {};
    std::vector<float> across{0}, up{0};
    const auto stepBeside = [&](const Area& taken) {
        // For a sign from 100 to 200, a panel from 150 to 400 and a gap of 10, back is -60, which
        // puts it at 40 to 140, and on is 310, which puts it at 410 to 510.
        const Vec2 back = taken.Min - usual.Max - Gap(), on = taken.Max - usual.Min + Gap();
        for (const Vec2& step : {back, on}) {
            if (std::abs(step.x) <= leeway.x) across.push_back(step.x);
            if (step.y <= leeway.y && step.y >= -leewayDown) up.push_back(step.y);
        }
    };
    // Min and Max are swapped on purpose, which turns "beside" into "inside": on a screen 1000
    // wide with a gap of 10, a sign from 950 to 1050 gets the step -60 and ends at 990.
    stepBeside({Vec2(App::ScreenSize), Vec2(0)}); // inside of its edges
    for (const Area& panel : _panels) stepBeside(panel);
    for (const IslandSign* other : IslandSign::All())
        if (other != &sign && other->Place()) stepBeside(AreaOf(*other, *other->Place()));

    std::optional<Vec2> nearest;
    // Both lists contain zero, so steps along a single axis are tried along with the diagonal
    // ones.
    for (const float x : across) {
        for (const float y : up) {
            const Vec2 step(x, y);
            if (nearest && Distance(*nearest) <= Distance(step)) continue;
            if (IsFree(Moved(usual, step), sign)) nearest = step;
        }
    }
    return nearest ? std::optional(*nearest / unit) : std::nullopt;
}

bool IslandSignsSystem::IsClear(const Area& area) const {
    const Vec2 screen(App::ScreenSize);
    // Clamping leaves a corner unchanged just when it is on the screen, so both comparisons
    // together mean that the whole area is.
    return glm::clamp(area.Min, Vec2(0), screen) == area.Min && glm::clamp(area.Max, Vec2(0), screen) == area.Max &&
           std::ranges::none_of(_panels, [&](const Area& panel) { return Overlap(panel, area); });
}

bool IslandSignsSystem::MeetsOther(const Area& area, const IslandSign& sign) const {
    return std::ranges::any_of(IslandSign::All(), [&](const IslandSign* other) {
        return other != &sign && other->Place() && Overlap(AreaOf(*other, *other->Place()), area);
    });
}

} // namespace Client
