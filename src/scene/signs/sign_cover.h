#pragma once

#include "engine/canvas/layout/rect_transform.h"
#include "engine/scene/scene_object.h"

namespace Client {

// What lies over the island for a while, beside the main screen: speech, an arrow. The signs below it go, as they do
// below a panel.
class SignCover : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    static const std::vector<SignCover*>& All() { return _all; } // that are to be seen

    const Engine::RectTransform& Rect() const { return Engine::RectTransform::Of(Object()); }

private:
    void OnEnable() override { _all.push_back(this); }
    void OnDisable() override { std::erase(_all, this); }

    static inline std::vector<SignCover*> _all;
};

} // namespace Client
