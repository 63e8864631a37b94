/*
 * Collects the renderers that have changed and brings their drawables up to date once a frame.
 * OnMoved() lists an active renderer at most once, Refresh() also asks for new drawables, and
 * UpdateAll() works off the list: Prepare() calls Show() only after a refresh, but Put() each
 * time.
 */
#include "engine/drawing/renderers/renderer.h"

#include "base/log.h"
#include "engine/drawing/renderers/sorting_group.h"
#include "engine/scene/behaviour_type.h"

#include <map>

namespace Engine {

namespace {

std::vector<Renderer*> changed;

} // namespace

void Renderer::Describe(TypeRegistry& types) {
    BehaviourType<Renderer>(types, "Engine.Renderer").Field("_material", &Renderer::_material);
}

const Material& Renderer::CurrentMaterial() const {
    static std::map<std::string_view, const Material> usual;
    if (_own) return *_own;
    return _material ? *_material : usual.try_emplace(UsualShader(), UsualShader()).first->second;
}

void Renderer::SetSharedMaterial(Asset<Material> material) {
    _own.reset();
    _material = std::move(material);
    Refresh();
}

Material& Renderer::OwnMaterial() {
    if (!_own) _own = std::make_unique<Material>(CurrentMaterial());
    // The material is read again only in UpdateAll(), so what the caller changes right after this
    // call is still taken in.
    Refresh();
    return *_own;
}

void Renderer::OnEnable() {
    Tm().AddListener(*this);
    Refresh();
}

void Renderer::OnDisable() {
    Tm().RemoveListener(*this);
    _things.clear();
    if (_place < 0) return;
    // The last one takes the free place, so nothing else shifts: taking B out of A, B, C leaves A,
    // C with C at 1. This also holds when the last one is this renderer.
    changed.back()->_place = _place;
    changed[_place] = changed.back();
    changed.pop_back();
    _place = -1;
}

void Renderer::Refresh() {
    _isShown = false;
    OnMoved();
}

void Renderer::OnMoved() {
    if (_place >= 0 || !IsActive()) return;
    _place = static_cast<int>(changed.size());
    changed.push_back(this);
}

void Renderer::UpdateAll() {
    static std::vector<Renderer*> all; // keeps its room from frame to frame
    std::swap(all, changed);
    for (Renderer* renderer : all) {
        // Reset before Prepare(), so that a change during it is listed for the next update.
        renderer->_place = -1;
        try {
            renderer->Prepare();
        } catch (...) {
            Log::Exception("Drawing '" + renderer->Object().FullPath() + "'");
        }
    }
    all.clear();
}

void Renderer::Prepare() {
    if (!std::exchange(_isShown, true)) {
        const Material& material = CurrentMaterial();
        const int order = SortingGroup::OrderOf(Object());
        _things.clear();
        Show({.Order = order, .Queue = material.Queue(), .Surface = &material, .Layer = Object().Layer()});
    }
    Put();
}

} // namespace Engine
