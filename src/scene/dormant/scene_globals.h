#pragma once

namespace Vantor {
class SoundService;
}

namespace Client {

// A place for what scene code needs where no container reaches it. It owns nothing: whoever puts a service here takes
// it out again before it ends. Behaviours have theirs injected, so the game itself leaves it empty.
struct SceneGlobals {
    static SceneGlobals S;

    Vantor::SoundService* SoundService = nullptr;
};

inline SceneGlobals SceneGlobals::S;

} // namespace Client
