/*
 * Shows boats through timelines: each change of state goes through Play, which leaves the current
 * timeline before it enters the next. The skiff adds a bag, which SetIdle and SetSailing show or
 * hide, while gathering and unloading leave it as it was until the trigger throws it. _bagRest
 * ties the throw together, being both where it starts and where the bone returns.
 */
#include "scene/views/sectors/sector_boat_views.h"

#include "buildings/places/place_components.h"
#include "scene/views/growing.h"
#include "scene/views/visual_components.h"

namespace Client {

using namespace Engine;

void SectorBoatView::AddToEntity(Entity& visual) {
    visual.Set<VMovableTransform>(Tm());
    visual.Set<VStateOpenedView>(Ref(*this));
}

void SectorBoatView::SetOpened(bool isOpened) { ShowBought(Object(), isOpened); }

void SectorBoatView::Sail(bool isTeleporting) {
    // Play stops the trail, so the trail can only be started after it.
    Play(_sailingTimeline);
    if (!isTeleporting) _vfxTrails->Play();
}

void SectorBoatView::Play(Ref<TimelineBase> timeline) {
    // There is no timeline before the first call. Passing the current one again leaves and
    // re-enters it.
    if (_curr) _curr->Exit();
    _vfxTrails->Stop();
    _curr = timeline;
    _curr->Enter();
}

void GathererViewEcsComponent::AddToEntity(Entity& visual) {
    SectorBoatView::AddToEntity(visual);
    visual.Set<VGathererView>(*this);
}

void GathererViewEcsComponent::OnCreate() {
    _bagRest = _bagBone->LocalPosition();
    _bag->SetActive(false);
}

void GathererViewEcsComponent::OnEnable() {
    _unloadingEvents = _unloadingTimeline->OnEvent.Subscribe([this](ActorEventId id, std::string_view trigger) {
        if (id == ActorEventId::Trigger && trigger == "ThrowBag") ThrowBag();
    });
}

void GathererViewEcsComponent::OnDisable() {
    _unloadingEvents = {};
    _throwBagTween.Kill();
}

void GathererViewEcsComponent::SetIdle(bool hasBag) {
    Rest();
    ShowBag(hasBag);
}

void GathererViewEcsComponent::SetSailing(bool hasBag, bool isTeleporting) {
    Sail(isTeleporting);
    ShowBag(hasBag);
}

// Up from the deck. The unit that the raft gains flies on from there.
void GathererViewEcsComponent::ThrowBag() {
    constexpr float height = 0.6f, seconds = 0.2f;
    _throwBagTween.Kill();
    // The goal is measured from the rest position and not from where the bone is, so repeated
    // throws do not climb higher.
    _throwBagTween = Tweens::MoveLocal(*_bagBone, _bagRest + Vec3(0, height, 0), seconds).Ease(Ease::InSine);
    _throwBagTween.OnEnd([this] { ShowBag(false); });
}

void GathererViewEcsComponent::ShowBag(bool hasBag) {
    // Otherwise a throw under way would go on moving the bone that is put back below.
    _throwBagTween.Kill();
    _bag->SetActive(hasBag);
    _bagBone->SetLocalPosition(_bagRest);
}

} // namespace Client
