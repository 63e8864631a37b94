#include "engine/canvas/graphics/video_player.h"

#include "base/log.h"
#include "base/tasks/async_event.h"
#include "base/time/clock.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/scene_object.h"

namespace Engine {

void VideoPlayer::Describe(TypeRegistry& types) {
    BehaviourType<VideoPlayer>(types, "Engine.VideoPlayer")
        .Field("_image", &VideoPlayer::_image)
        .Field("_frames", &VideoPlayer::_frames)
        .Field("_fps", &VideoPlayer::_fps);
}

Task<> VideoPlayer::WaitForEndAsync(CancellationToken token) {
    const AsyncEvent end;
    const Subscription ended = Ended.Subscribe([end] { end.FireEvent(); });
    const Subscription failed = Failed.Subscribe([end](const std::string& message) {
        Log::Error("[VideoPlayer] {0}", message);
        end.FireEvent();
    });
    try {
        co_await end.WaitAsync(token);
    } catch (const Cancelled&) {
        Stop();
        throw;
    }
}

void VideoPlayer::Update() {
    if (!_time) return;
    if (!_image || _frames.empty() || _fps <= 0) {
        Stop();
        return Failed.Raise(Object().FullPath() + " has nothing to play");
    }
    const auto frame = static_cast<std::size_t>(*_time * _fps);
    if (frame >= _frames.size()) {
        Stop();
        return Ended.Raise();
    }
    _image->SetSprite(_frames[frame]);
    *_time += Clock::RealDelta();
}

} // namespace Engine
