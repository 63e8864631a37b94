#pragma once

#include "engine/canvas/graphics/image.h"
#include "engine/canvas/graphics/label.h"
#include "framework/helpers/ui_extensions.h"

#include <sstream>
#include <string>
#include <vector>

// Finds texts that have too little room.
//
//     EXPECT_THAT(TextFit::Faults(ByName::One("/UI")), IsEmpty());
namespace TextFit {

// A label that follows its text is never too small, so the nearest picture around it counts as its box, too.
inline bool LeavesItsBox(const Engine::Label& label) {
    using Vantor::UIExtensions::GetWorldRect;
    const auto exceeds = [](Engine::Vec2 a, Engine::Vec2 b) { return a.x > b.x + 0.5f || a.y > b.y + 0.5f; };
    if (exceeds(label.Size(), label.Rect().Size())) return true;
    const Engine::Ref<Engine::Image> ground = label.Object().FindAbove<Engine::Image>();
    if (!ground) return false;
    const auto own = GetWorldRect(label.Rect()), box = GetWorldRect(ground->Rect());
    return exceeds(box.Min, own.Min) || exceeds(own.Max, box.Max);
}

inline bool PartsAWord(const Engine::Label& label) {
    std::istringstream words(label.Text());
    for (std::string word; words >> word;) {
        if (word.find_first_of("<>") != word.npos) continue;
        Engine::RichText written;
        written.Write(word, {.Size = label.LetterSize()});
        if (written.Size().x > label.Rect().Size().x + 0.5f) return true;
    }
    return false;
}

// A line for each such label that is shown on or below the object.
inline std::vector<std::string> Faults(const Engine::SceneObject& top) {
    std::vector<std::string> faults;
    for (const Engine::Ref<Engine::Label>& label : top.FindBelow<Engine::Label>(Engine::Hidden::Skip)) {
        if (!label->Text().empty() && (LeavesItsBox(*label) || PartsAWord(*label)))
            faults.push_back(label->Object().FullPath() + ": " + label->Text());
    }
    return faults;
}

} // namespace TextFit
