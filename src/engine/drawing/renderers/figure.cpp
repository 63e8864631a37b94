/*
 * Draws the stiff parts of a rig, each with the mesh and tint that the look gives it. Dress()
 * turns rig and look into _worn, Show() makes a drawable for each part that has a mesh and perhaps
 * one more for the shade, and Put() poses them anew when the clip or the object moves. A missing
 * rig or look leaves _worn empty, which Bounds(), Show() and Put() test before they touch the rig.
 */
#include "engine/drawing/renderers/figure.h"

#include "engine/scene/behaviour_type.h"

namespace Engine {

void Look::Describe(TypeRegistry& types) {
    types.Describe<Part>("Engine.Look.Part").Member("body", &Part::Body).Member("color", &Part::Paint);
    types.Describe<Look>("Engine.Look").Member("parts", &Look::Parts);
}

void Figure::Describe(TypeRegistry& types) {
    BehaviourType<Figure, Renderer>(types, "Engine.Figure")
        .Field("_rig", &Figure::_rig)
        .Field("_look", &Figure::_look)
        .Field("_hasShade", &Figure::_hasShade);
}

void Figure::SetLook(Asset<Engine::Look> look) {
    _look = std::move(look);
    Dress();
    Refresh();
}

void Figure::Dress() {
    _worn.clear();
    if (!_rig || !_look) return;
    for (const Rig::Part& part : _rig->Parts()) {
        const auto worn = _look->Parts.find(part.Name);
        const bool isBare = worn == _look->Parts.end() || !worn->second.Body;
        // A bare part still gets its entry, since _worn and _pose share the rig's index: with
        // parts hat and head and a look for head alone, _worn[0] has no shape and _worn[1] goes
        // with _pose[1].
        _worn.push_back(isBare ? Worn() : Worn{&worn->second.Body->Mesh(), worn->second.Paint.ToBytes()});
    }
}

float Figure::ClipLength(std::string_view clip) const {
    const Rig::Clip* known = _rig ? _rig->FindClip(clip) : nullptr;
    return known ? known->Seconds : 0;
}

void Figure::ShowClip(std::string_view clip, float seconds) {
    _clip = _rig ? _rig->FindClip(clip) : nullptr;
    _seconds = seconds;
    OnMoved();
}

Box Figure::Bounds() const {
    Box box;
    if (_worn.empty()) return box;
    _rig->Pose(_clip, _seconds, Tm().ToWorldMatrix(), _pose);
    for (std::size_t i = 0; i < _worn.size(); ++i)
        if (_worn[i].Shape) box.Add(_worn[i].Shape->Bounds().In(_pose[i]));
    return box;
}

void Figure::Show(Style style) {
    if (_worn.empty()) return;
    _bulk = {};
    _rig->Pose(nullptr, 0, glm::mat4(1), _pose);
    for (std::size_t i = 0; i < _worn.size(); ++i) {
        if (!_worn[i].Shape) continue;
        style.Shape = _worn[i].Shape;
        _things.emplace_back().Show(style, Tm());
        _bulk.Add(style.Shape->Bounds().In(_pose[i]));
    }
    if (_bulk.IsEmpty() || !_hasShade) return;
    // One extra drawable without a surface, put last because Put() counts on that. Its style
    // points at _bulk, which is why that is a member and no local.
    style.Surface = nullptr; // the shade of all of them
    style.Bulk = &_bulk;
    _things.emplace_back().Show(style, Tm());
}

void Figure::Put() {
    if (_worn.empty()) return;
    const glm::mat4& world = Tm().ToWorldMatrix();
    _rig->Pose(_clip, _seconds, world, _pose);
    Box whole;
    auto thing = _things.begin();
    for (std::size_t i = 0; i < _worn.size(); ++i) {
        if (!_worn[i].Shape) continue;
        const Box box = _worn[i].Shape->Bounds().In(_pose[i]);
        thing++->Put({glm::mat4x3(_pose[i]), {0, 0, 1, 1}, _worn[i].Tint}, box);
        whole.Add(box);
    }
    // What is left after the parts is the shade, if Show() made one.
    if (thing != _things.end()) thing->Put({glm::mat4x3(world)}, whole);
}

} // namespace Engine
