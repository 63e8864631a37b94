/*
 * Looks over one view as it is laid out now and gives a line for each thing that a player would
 * see go wrong: cramped or raw text, missing sprites, overlaps, and buttons that are blank, mute
 * or out of reach. Building an Inspection runs all the checks, which add to Faults through Note.
 * The helpers before it turn objects into rectangles in screen pixels, cut down to what a
 * surrounding list shows where that matters. Hidden parts are skipped, so the view has to be shown
 * and laid out first.
 */
#include "harness/checks/view_faults.h"

#include "engine/canvas/graphics/localize.h"
#include "engine/canvas/input/button.h"
#include "engine/canvas/layout/layout.h"
#include "engine/text/texts.h"
#include "harness/checks/text_fit.h"
#include "harness/touch_target.h"
#include "ui/buttons/holder_button.h"
#include "ui/buttons/ui_button_audio.h"
#include "ui/effects/ui_gradient.h"
#include "ui/views/ui_popup_view.h"

#include <algorithm>
#include <regex>

using namespace Engine;

namespace {

using Area = UIExtensions::Rect;

// In pixels of the screen.
Area AreaOf(const SceneObject& object) {
    return UIExtensions::GetOverlayRectByWorld(RectTransform::Of(object), UIExtensions::CameraOf(object));
}
Area WholeScreen() { return {Vec2(0), Vec2(App::ScreenSize)}; }

bool Holds(const Area& outer, const Area& inner) {
    // One pixel of slack on each side forgives rounding: an area from 0 to 100 holds one from -1
    // to 101, but not one from -2.
    const Vec2 low = outer.Min - 1.f, high = outer.Max + 1.f;
    return glm::min(inner.Min, low) == low && glm::max(inner.Max, high) == high;
}

// Where two areas lie over each other; at most 0 wide or high when they do not.
Vec2 Shared(const Area& a, const Area& b) { return glm::min(a.Max, b.Max) - glm::max(a.Min, b.Min); }

// Without what a list has scrolled away.
Area SeenOf(const SceneObject& object) {
    const Area area = AreaOf(object);
    const Ref<ScrollArea> list = object.FindAbove<ScrollArea>();
    if (!list) return area;
    const Area seen = AreaOf(list->Object());
    // For something scrolled wholly out of sight, Max ends up below Min. Shared then gives a
    // negative size, which counts as no overlap.
    return {glm::max(area.Min, seen.Min), glm::min(area.Max, seen.Max)};
}

// The part of a label's box that its text takes.
Area WritingOf(const Label& label) {
    const Area box = SeenOf(label.Object());
    // Text and box are measured in the same units, so their ratio also holds for the box in
    // pixels. The lower bound of 1 keeps an empty box from dividing by zero.
    const Vec2 share = label.Size() / glm::max(label.Rect().Size(), Vec2(1));
    const Vec2 spare = box.Size() * (1.f - glm::min(share, Vec2(1)));
    // The share of the free room that lies left of the text: 0.5 when centred, 1 when
    // right-aligned, else 0. In a box 200 pixels wide with text over 0.6 of it, 80 are free, so
    // centred writing runs from 40 to 160.
    const float left = label.Alignment() == TextAlignment::Center ? 0.5f : label.Alignment() == TextAlignment::Right;
    return {box.Min + spare * Vec2(left, 0.5f), box.Max - spare * Vec2(1 - left, 0.5f)};
}

// What a list shows, and what scrolling can bring there.
Area ReachOf(const ScrollArea& list) {
    const Area seen = AreaOf(list.Object());
    // The two flags count as 0 or 1, so the reach grows only in the directions in which the list
    // scrolls. A button beside a list that only scrolls up and down stays out of reach.
    const Vec2 beyond = Vec2(list.Horizontal, list.Vertical) * 1e6f;
    return {seen.Min - beyond, seen.Max + beyond};
}

class Inspection {
public:
    explicit Inspection(const SceneObject& view) {
        if (!view.IsActive()) Note(view, "is not shown");
        for (const std::string& text : TextFit::Faults(view)) Faults.push_back("too little room in " + text);
        for (const Ref<Label>& label : view.FindBelow<Label>(Hidden::Skip)) CheckText(*label);
        for (const Ref<Image>& image : view.FindBelow<Image>(Hidden::Skip)) CheckPicture(*image);
        for (const Ref<Button>& button : view.FindBelow<Button>(Hidden::Skip)) CheckButton(button->Object());
        // These are searched for by their own type, and have to meet the same rules as a Button.
        for (const auto& button : view.FindBelow<RepeatingButton>(Hidden::Skip)) CheckButton(button->Object());
        for (const Ref<UIPopupView>& popup : view.FindBelow<UIPopupView>(Hidden::Skip)) CheckWindow(*popup);
        CheckTags(view);
        CheckCovers(view);
    }

    std::vector<std::string> Faults;

private:
    void Note(const SceneObject& object, const std::string& fault) {
        Faults.push_back(object.FullPath() + " " + fault);
    }

    void CheckText(const Label& label) {
        // Matches what looks like a text's key, a capitalised word of three letters or more before
        // a slash, as in "Shop/Buy", and an unfilled place such as "{0}". "24/7" and "HP/5" pass.
        // Being static, the patterns are built only once.
        static const std::regex raw(R"([A-Z][A-Za-z]{2,}/[A-Za-z0-9]|\{\d[^}]*\})");
        static const std::regex picture(R"(<sprite name="?([^">]*))");
        const std::string& text = label.Text();
        // A text that is itself a known key was never translated, even if it does not look like
        // one.
        if (Texts::Find(text) || std::regex_search(text, raw)) Note(label.Object(), "shows the raw '" + text + "'");

        const Ref<Localize> term = label.Object().Find<Localize>();
        // Reported whatever the label reads at the moment, since the term leads to no text.
        if (term && term->IsEnabled() && !term->Term().empty() && !Texts::Find(term->Term()))
            Note(label.Object(), "has the unknown term " + term->Term());

        // An iterator made without arguments marks the end of the matches. Group 1 is the sprite's
        // name without its quotes.
        for (std::sregex_iterator tag(text.begin(), text.end(), picture), end; tag != end; ++tag) {
            if (!label.Sprites() || !label.Sprites()->Pieces().contains(tag->str(1)))
                Note(label.Object(), "lacks the sprite '" + tag->str(1) + "'");
        }
    }

    void CheckPicture(const Image& image) {
        if (image.Object().Find<UIGradient>()) return;
        // An untinted picture without a sprite would be a bare white block; a tinted one passes as
        // a plain area of colour.
        if (!image.Sprite() && image.Color() == Color{1, 1, 1, 1}) Note(image.Object(), "has no sprite");

        // In a row, a long text pushes out the pictures beside it.
        const SceneObject& row = image.Tm().Parent()->Object();
        const Ref<Image> ground = row.FindAbove<Image>();
        // Applies only to pictures directly in a Row that has a picture around it to serve as its
        // box.
        if (!row.Find<Row>() || !ground) return;
        const Area own = AreaOf(image.Object()), box = AreaOf(ground->Object());
        if (own.Min.x < box.Min.x - 1 || own.Max.x > box.Max.x + 1)
            Note(image.Object(), "leaves " + ground->Object().FullPath());
    }

    // What comes later is drawn above.
    void CheckCovers(const SceneObject& view) {
        const std::vector<Ref<Graphic>> drawn = view.FindBelow<Graphic>(Hidden::Skip);
        for (auto text = drawn.begin(); text != drawn.end(); ++text) {
            const auto* label = dynamic_cast<const Label*>(text->Get());
            if (!label || label->Text().empty()) continue;
            // The search may start at the label itself, as Cuts turns down whatever is not an
            // Image. It stops at the first panel found, so a label is reported once at most.
            const auto cover = std::find_if(text, drawn.end(), [&](const auto& later) { return Cuts(*later, *label); });
            if (cover != drawn.end()) Note(label->Object(), "runs under " + (*cover)->Object().FullPath());
        }
    }

    // Only panels do, since other pictures may have holes. A text that is hidden as a whole has been replaced.
    static bool Cuts(const Graphic& later, const Label& label) {
        const auto* panel = dynamic_cast<const Image*>(&later);
        if (!panel || panel->Type() != Image::Types::Sliced || panel->Color().A < 1) return false;
        const Area cover = SeenOf(panel->Object()), writing = WritingOf(label);
        const Vec2 hidden = Shared(cover, writing);
        constexpr float margin = 4; // letters do not fill their line
        // The overlap has to exceed the margin both ways: a panel that reaches 3 pixels into a
        // line passes, one that reaches 10 does not. Panels below the label in the tree are its
        // own and do not count.
        return hidden.x > margin && hidden.y > margin && !Holds(cover, writing) && !panel->Tm().IsBelow(label.Tm());
    }

    void CheckTags(const SceneObject& view) {
        std::vector<Ref<Image>> tags = view.FindBelow<Image>(Hidden::Skip);
        std::erase_if(tags, [](const Ref<Image>& image) { return image->Sprite().Address() != "pill"; });
        for (std::size_t i = 0; i < tags.size(); ++i) {
            // Each pair is met once, with the later tag, which is drawn above, as the one that
            // covers. A tag inside another is meant to lie on it.
            for (std::size_t j = 0; j < i; ++j) {
                const SceneObject &over = tags[i]->Object(), &under = tags[j]->Object();
                const Vec2 shared = Shared(AreaOf(over), AreaOf(under));
                if (shared.x > 1 && shared.y > 1 && !over.Tm().IsBelow(under.Tm()))
                    Note(over, "covers a part of " + under.FullPath());
            }
        }
    }

    // A face, which is made of panels, without a word or a picture on it.
    static bool IsBlank(const SceneObject& button) {
        const std::vector<Ref<Image>> images = button.FindBelow<Image>(Hidden::Skip);
        const auto isPanel = [](const Ref<Image>& image) { return image->Type() == Image::Types::Sliced; };
        const auto hasWords = [](const Ref<Label>& label) { return !label->Text().empty(); };
        // A button without any picture is not called blank, and one picture that is not sliced is
        // enough to say something.
        return !images.empty() && std::ranges::all_of(images, isPanel) &&
               std::ranges::none_of(button.FindBelow<Label>(Hidden::Skip), hasWords);
    }

    void CheckButton(const SceneObject& button) {
        const Area area = AreaOf(button);
        if (Holds(area, WholeScreen())) return; // a shade, on which the window lies
        if (IsBlank(button)) Note(button, "says nothing");
        if (!button.Find<UIButtonAudio>() && !button.Find<UIButtonHolderAudio>()) Note(button, "makes no sound");
        if (const Ref<ScrollArea> list = button.FindAbove<ScrollArea>()) {
            // Leaving at the first fault of place spares the checks after it, which would only
            // report the same trouble again.
            if (!Holds(ReachOf(*list), area)) return Note(button, "is cut off by its list");
            // Scrolling can bring the button into sight, but now it is partly hidden, so touching
            // it would prove nothing.
            if (!Holds(AreaOf(list->Object()), area)) return;
        }
        if (!Holds(WholeScreen(), area)) return Note(button, "is off the screen");

        // The middle and four points halfway from it to the corners, which stay clear of the rim.
        for (const Vec2& share : {Vec2(0.5f, 0.5f), {0.25f, 0.25f}, {0.25f, 0.75f}, {0.75f, 0.25f}, {0.75f, 0.75f}}) {
            const std::vector<Ref<Graphic>> hits = Pointer::HitsAt(area.Min + area.Size() * share);
            if (hits.empty()) return Note(button, "has nothing to touch");
            const Ref<Button> own = button.Find<Button>();
            if (own && !own->Interactable && hits[0]->Object().Find<EmptyGraphic>()) continue; // only there to be seen
            // The topmost hit has to belong to the button's own branch of the tree, or else
            // something lies over it and takes the tap.
            if (!hits[0]->Tm().IsBelow(button.Tm()))
                return Note(button, "is covered by " + hits[0]->Object().FullPath());
        }
    }

    void CheckWindow(const UIPopupView& popup) {
        // A popup need not have a window; one that has must fit on the screen in full.
        if (popup.Window() && !Holds(WholeScreen(), AreaOf(popup.Window()->Object())))
            Note(popup.Window()->Object(), "is off the screen");
    }
};

} // namespace

// The inspection is complete once it is constructed, so its list can be taken from the temporary
// at once.
std::vector<std::string> ViewFaults(const SceneObject& view) { return Inspection(view).Faults; }
