/*
 * Compares the guides' arrow and speeches with the views beneath them, all in screen pixels, and
 * gives a line of text for each fault. ViewsInSight chooses the views whose labels count, and
 * AreaOf and WrittenArea turn objects and writing into rectangles that can be tested for overlap.
 * Arrows are then checked against the screen's edge, and PressedAt tells what a tap at their tip
 * and at their middle would press.
 */
#include "harness/checks/guide_faults.h"

#include "engine/app.h"
#include "engine/canvas/canvas.h"
#include "framework/helpers/ui_extensions.h"
#include "harness/by_name.h"
#include "ui/views/closeable_widget.h"

#include <glm/common.hpp>

using namespace Engine;
using Area = Vantor::UIExtensions::Rect;

namespace {

// Whichever way it is turned.
Area AreaOf(const SceneObject& object) {
    // Corners 0 and 2 lie opposite each other. Half a turn swaps them on the screen, so the
    // smaller and the larger coordinates are sorted out below.
    const auto corners = RectTransform::Of(object).WorldCorners();
    const Camera& camera = Vantor::UIExtensions::CameraOf(object);
    const Vec2 one(camera.WorldToScreen(corners[0])), other(camera.WorldToScreen(corners[2]));
    return {glm::min(one, other), glm::max(one, other)};
}

// The writing of a label, whose rectangle may be larger.
Area WrittenArea(const Label& label) {
    const auto corners = label.Rect().LocalCorners();
    const Vec2 size = label.Size();
    // The share divides the room that the text leaves free: in a box 200 wide with 80 of text, a
    // share of 0.5 starts the writing at 60. In height it is always centred.
    const Vec2 start = glm::mix(corners[0], corners[2] - size, Vec2(ShareOf(label.Alignment()), 0.5f));
    const Camera& camera = Vantor::UIExtensions::CameraOf(label.Object());
    const auto seen = [&](Vec2 corner) { return Vec2(camera.WorldToScreen(label.Tm().ToWorld({corner, 0}))); };
    return {seen(start), seen(start + size)};
}

// Clamping leaves a point as it is only if it lies within the bounds, here with one pixel to spare
// on each side.
bool IsOnScreen(Vec2 point) { return glm::clamp(point, Vec2(-1), Vec2(App::ScreenSize) + 1.f) == point; }

std::vector<const SceneObject*> ViewsInSight() {
    std::vector<const SceneObject*> views;
    const std::vector<Ref<Transform>> all = ByName::One("/UI/_mainLayer").Tm().Children();
    // Goes from the last child, which is drawn on top, down to the first active view that can be
    // closed. What lies under that window is left out; without such a window all active views
    // count.
    for (auto view = all.rbegin(); view != all.rend(); ++view) {
        if (!(*view)->Object().IsActive()) continue;
        views.push_back(&(*view)->Object());
        if ((*view)->Object().Find<Vantor::CloseableWidget>()) break;
    }
    return views;
}

// What a tap there presses; null where nothing answers.
const SceneObject* PressedAt(Vec2 point) {
    const auto hits = Pointer::HitsAt(point);
    if (hits.empty()) return nullptr;
    const SceneObject* object = &hits[0]->Object();
    // The topmost graphic is often just a picture inside a button, so the search climbs to the
    // nearest parent that takes a click or a press, and ends with null above the root.
    while (object && !object->Find<IPointerClick>() && !object->Find<IPointerDown>())
        object = object->Tm().Parent() ? &object->Tm().Parent()->Object() : nullptr;
    return object;
}

// In pixels, as a share of the screen's width
float Wide(float share) { return share * static_cast<float>(App::ScreenSize.x); }

// The flat arrow has its tip on something that can be pressed, and its body on nothing else.
void CheckFlatArrow(const SceneObject& arrow, std::vector<std::string>& lines) {
    const Area area = AreaOf(arrow);
    const Vec2 tip = AreaOf(ByName::One("TutorialArrowView/_arrowRoot")).Center();
    // Goes on from the tip in the direction in which the arrow points, by 1.25 % of the screen's
    // width: 12.5 pixels on a screen 1000 wide. So a tip that stops just short of its button still
    // counts.
    const Vec2 target = tip + glm::normalize(tip - area.Center()) * Wide(0.0125f);
    const SceneObject *meant = PressedAt(target), *below = PressedAt(area.Center());
    if (!meant) lines.push_back(arrow.FullPath() + " points at nothing that can be pressed");
    // The body may lie on the very thing that the tip means, or on nothing that can be pressed.
    if (below && below != meant) lines.push_back(arrow.FullPath() + " lies on " + below->FullPath());
}

} // namespace

std::vector<std::string> GuideFaults() {
    std::vector<std::string> lines;
    const std::vector<const SceneObject*> views = ViewsInSight();
    for (const char* name :
        {"TutorialArrowView/../Picture", "TutorialTooltipView/../Bubble", "TutorialInfoView/../Panel"}) {
        for (const SceneObject* guide : ByName::All(name, Hidden::Skip)) {
            const Area cover = AreaOf(*guide);
            for (const SceneObject* view : views) {
                for (const Ref<Label>& label : view->FindBelow<Label>(Hidden::Skip))
                    if (!label->Text().empty() && Overlap(cover, WrittenArea(*label)))
                        lines.push_back(guide->FullPath() + " lies on '" + label->Text() + "' of " + view->Name());
            }
        }
    }
    for (const SceneObject* arrow : ByName::All("TutorialArrowView/../Picture", Hidden::Skip)) {
        const Area area = AreaOf(*arrow);
        if (!IsOnScreen(area.Min) || !IsOnScreen(area.Max))
            lines.push_back(arrow->FullPath() + " is cut by the screen's edge");
        CheckFlatArrow(*arrow, lines);
    }
    return lines;
}
