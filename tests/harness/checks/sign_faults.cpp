/*
 * Finds the signs of the island that cannot be read in full, by projecting them onto the screen.
 * AllCards gathers the signs as rectangles in pixels, and AllCovers the pictures of the user
 * interface that may lie over them. SignFaults samples how much of each card is left to see, then
 * compares it with the cards kept before it. Everything goes through the main camera as it stands
 * at the call, so a moving view gives passing results.
 */
#include "harness/checks/sign_faults.h"

#include "base/text/format.h"
#include "engine/app.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/graphics/image.h"
#include "engine/components/face_to_camera.h"
#include "engine/drawing/renderers/sprite_renderer.h"
#include "engine/scene/scenes.h"
#include "scene/ambient/interactable_object.h"
#include "scene/signs/island_sign.h"
#include "ui/layout/ui_root_view.h"

#include <glm/common.hpp>

#include <algorithm>

using namespace Engine;

namespace {

// A picture, or a card with writing on it.
struct Card {
    const SceneObject* Object;
    Vec2 Low, High; // on the screen

    Ref<Client::IslandSign> Sign() const { return Object->FindAbove<Client::IslandSign>(); } // that it is a part of
};

void Add(std::vector<Card>& cards, const SceneObject& object, Vec3 low, Vec3 high) {
    // Whatever hangs below an InteractableObject moves about with it and is left out.
    if (object.FindAbove<Client::InteractableObject>()) return;
    cards.push_back({&object, Vec2(Camera::Main()->WorldToScreen(low)), Vec2(Camera::Main()->WorldToScreen(high))});
}

std::vector<Card> AllCards() {
    std::vector<Card> cards;
    for (const Ref<Canvas>& canvas : Scenes::FindAll<Canvas>(Hidden::Skip)) {
        // Only canvases that stand in the world carry signs.
        if (canvas->IsOnScreen()) continue;
        for (const Ref<Image>& image : canvas->Object().FindBelow<Image>(Hidden::Skip)) {
            // A picture without a shown label below it is no card.
            if (image->Object().FindBelow<Label>(Hidden::Skip).empty()) continue;
            Add(cards, image->Object(), image->Rect().WorldCorners()[0], image->Rect().WorldCorners()[2]);
        }
    }
    for (const Ref<SpriteRenderer>& sprite : Scenes::FindAll<SpriteRenderer>(Hidden::Skip)) {
        if (!sprite->Object().FindAbove<FaceToCamera>()) continue; // painted on the ground
        // Half the size in the sprite's own space; ToWorld then adds its scale and its turn
        // towards the camera.
        const Vec3 half(sprite->Size() / 2.f, 0);
        Add(cards, sprite->Object(), sprite->Tm().ToWorld(-half), sprite->Tm().ToWorld(half));
    }
    return cards;
}

// The pictures on the island's canvas that do not fill the screen.
std::vector<Box> AllCovers() {
    std::vector<Box> covers;
    for (const Ref<Image>& image : Scenes::FindAll<Image>(Hidden::Skip)) {
        // A picture that is less than half opaque lets the sign show through.
        if (!image->Object().FindAbove<Vantor::UIRootView>() || image->Color().A < 0.5f) continue;
        const Ref<Canvas> canvas = TopmostCanvas(image->Object());
        Box cover;
        for (const Vec3& corner : image->Rect().WorldCorners())
            cover.Add({Vec2(canvas->Camera()->WorldToScreen(corner)), 0});
        // On a screen 1000 pixels high, pictures from 900 up are taken for backgrounds and
        // dropped.
        if (cover.Size().y < static_cast<float>(App::ScreenSize.y) * 0.9f) covers.push_back(cover);
    }
    return covers;
}

bool IsSeenAt(Vec2 point, const std::vector<Box>& covers) {
    return glm::clamp(point, Vec2(0), Vec2(App::ScreenSize)) == point &&
           std::ranges::none_of(
               covers, [&](const Box& cover) { return glm::clamp(point, Vec2(cover.Min), Vec2(cover.Max)) == point; });
}

int SeenPercent(const Card& card, const std::vector<Box>& covers) {
    constexpr int steps = 6; // each way
    int seen = 0;
    for (int i = 0; i < steps * steps; ++i)
        seen += IsSeenAt(glm::mix(card.Low, card.High, (Vec2(i % steps, i / steps) + 0.5f) / float{steps}), covers);
    return 100 * seen / (steps * steps);
}

bool Meet(const Card& a, const Card& b) {
    const Vec2 common = glm::min(a.High, b.High) - glm::max(a.Low, b.Low);
    // An overlap of up to one pixel is let pass. Parts of the same sign may overlap, and so may
    // two cards that both belong to no sign, as both then give null.
    return common.x > 1 && common.y > 1 && a.Sign().Get() != b.Sign().Get();
}

} // namespace

std::vector<std::string> SignFaults() {
    // A main camera without layers draws nothing of the island, so there is nothing to judge.
    if (!Camera::Main() || Camera::Main()->Layers.empty()) return {};
    const std::vector<Box> covers = AllCovers();
    std::vector<std::string> faults;
    std::vector<Card> seen;
    for (const Card& card : AllCards()) {
        const int percent = SeenPercent(card, covers);
        // A card that is wholly out of sight is no fault, and it is not kept for the comparison
        // with later ones either.
        if (percent == 0) continue;
        if (percent < 100) faults.push_back(Text::Format("{0} is seen to {1} %", card.Object->FullPath(), percent));
        // Comparing with earlier cards only reports each pair once.
        for (const Card& other : seen)
            if (Meet(card, other))
                faults.push_back(Text::Format("{0} meets {1}", card.Object->FullPath(), other.Object->FullPath()));
        seen.push_back(card);
    }
    return faults;
}
