/*
 * Creates the event queue under its object's name and sets it up if the scene gave a
 * configuration; a second object destroys itself.
 */
#include "analytics/dormant/hv_analytics_component.h"

#include "analytics/queue/hv_analytics.h"
#include "engine/scene/scene_object.h"
#include "engine/scene/scenes.h"

namespace Client {

void HVAnalyticsComponent::OnStart() {
    if (_queue->IsCreated()) return Engine::Destroy(Object());
    Engine::Scenes::KeepAcrossScenes(Object());
    _queue->Create(Object().Name());
    if (_configuration) _queue->Setup(*_configuration);
}

} // namespace Client
