#pragma once

#include "base/event.h"
#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "engine/canvas/graphics/image.h"

#include <optional>
#include <string>
#include <vector>

namespace Engine {

// Plays a short film in an image: its pictures one after another, in real time, once.
class VideoPlayer : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void Play() { _time = 0; } // from the beginning
    void Stop() { _time.reset(); }

    // One of the two ends a film that nobody stops, never within Play.
    Event<> Ended;
    Event<const std::string&> Failed;

    // A failure is logged and counts as the end. Cancelling the wait stops the film.
    Task<> WaitForEndAsync(CancellationToken token = {});

private:
    void Update() override;

    Ref<Image> _image;
    std::vector<Asset<Sprite>> _frames;
    float _fps = 24;

    std::optional<float> _time; // seconds played
};

} // namespace Engine
