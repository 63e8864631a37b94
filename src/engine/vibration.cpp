#include "engine/vibration.h"

#include <SDL.h>

namespace Engine {

void Vibrate() {
    static SDL_Haptic* const device = [] {
        SDL_InitSubSystem(SDL_INIT_HAPTIC);
        SDL_Haptic* first = SDL_HapticOpen(0); // on a phone, the phone itself
        SDL_HapticRumbleInit(first);
        return first;
    }();
    SDL_HapticRumblePlay(device, 1, 400);
}

} // namespace Engine
