#pragma once

#include "engine/scene/transform.h"

namespace Vantor {

// The topmost layer. It lies over the loading screen, is seen without that too, and outlives all scenes.
class ILoadingScreenRoot {
public:
    virtual ~ILoadingScreenRoot() = default;
    virtual Engine::Transform& LoadingScreenLayer() const = 0;
};

} // namespace Vantor
