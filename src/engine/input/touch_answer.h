#pragma once

namespace Engine {

// Lives while a press, a click or a tap is being answered. What comes up then is what the player has asked for; what
// comes later, or at any other time, comes up by itself.
class TouchAnswer {
public:
    TouchAnswer() { ++_running; }
    ~TouchAnswer() { --_running; }
    TouchAnswer(const TouchAnswer&) = delete;
    TouchAnswer& operator=(const TouchAnswer&) = delete;

    static bool IsRunning() { return _running > 0; }

private:
    static inline int _running = 0;
};

} // namespace Engine
