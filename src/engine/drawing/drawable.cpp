#include "engine/drawing/drawable.h"

#include "base/time/clock.h"
#include "engine/drawing/surfaces/material.h"
#include "engine/drawing/surfaces/shader.h"
#include "engine/scene/camera.h"
#include "engine/scene/scene_object.h"

#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <climits>
#include <cmath>
#include <map>

namespace Engine {

// All things of one style, in flat lists that are quick to walk over.
struct Batch {
    std::vector<Box> Boxes;
    std::vector<Instance> Places;
    std::vector<Drawable*> Owners;
    std::vector<const Transform*> Objects;
    std::map<Style, Batch>::iterator Self;
    std::uint64_t Version = 0;
    std::int64_t FirstFrame = Clock::Frame(), LastChange = FirstFrame;

    void Change() {
        static std::uint64_t changes = 0;
        Version = ++changes;
        LastChange = Clock::Frame();
    }
    // One that has never changed need only outlast its first frame: a blinking lamp's is made anew in each.
    bool Rests() const {
        constexpr int patience = 180; // frames
        return Clock::Frame() - LastChange > (LastChange == FirstFrame ? 0 : patience);
    }
};

namespace {

constexpr float StepsPerUnit = 256; // things that are less than one step apart are equally far away

std::map<Style, Batch> batches; // in drawing order

// The ground below a thing, with the thing's height as its third axis: the shader draws it out from there, away from
// the sun. It lets things stand that would seem to float.
Instance Shade(const Box& bulk, const glm::mat4x3& world) {
    const Vec3 size = bulk.Size(), middle = bulk.Center();
    return {{world[0] * size.x, world[2] * size.z, world[1] * bulk.Max.y, world * Vec4(middle.x, 0, middle.z, 1)}};
}

int DepthOf(const Transform* place) {
    int depth = 0;
    while ((place = place->Parent())) ++depth;
    return depth;
}

// As two paths from the top compare; `deeper` is by how many steps the first is longer. This is asked for many pairs in
// every frame, and seldom needs memory.
bool ComesBefore(const Transform* a, const Transform* b, int deeper) {
    for (int i = 0; i < deeper; ++i) a = a->Parent();
    for (int i = 0; i < -deeper; ++i) b = b->Parent();
    if (a == b) return deeper < 0;
    while (a->Parent() != b->Parent()) {
        a = a->Parent();
        b = b->Parent();
    }
    return a->Parent() ? a->SiblingIndex() < b->SiblingIndex() : a->PathFromTop() < b->PathFromTop();
}

} // namespace

Drawable& Drawable::operator=(Drawable&& other) noexcept {
    Hide();
    _index = other._index;
    _batch = std::exchange(other._batch, nullptr);
    if (_batch) _batch->Owners[_index] = this;
    return *this;
}

void Drawable::Show(const Style& style, const Transform& object) {
    if (_batch && _batch->Self->first == style) { // or a batch of its own would be made anew
        _batch->Objects[_index] = &object;
        return;
    }
    Hide();
    const auto known = batches.try_emplace(style).first;
    _batch = &known->second;
    _batch->Self = known;
    _index = _batch->Owners.size();
    _batch->Boxes.emplace_back();
    _batch->Places.emplace_back();
    _batch->Owners.push_back(this);
    _batch->Objects.push_back(&object);
    _batch->Change();
}

// The last one moves into the gap.
void Drawable::Hide() {
    if (!_batch) return;
    Batch& batch = *std::exchange(_batch, nullptr);
    const auto fill = [&](auto& list) {
        list[_index] = list.back();
        list.pop_back();
    };
    fill(batch.Boxes);
    fill(batch.Places);
    fill(batch.Owners);
    fill(batch.Objects);
    batch.Change();
    if (_index < batch.Owners.size()) batch.Owners[_index]->_index = _index;
    if (batch.Owners.empty()) batches.erase(batch.Self);
}

void Drawable::Put(const Instance& place, const Box& box) {
    if (_batch->Places[_index] != place) _batch->Change();
    _batch->Places[_index] = place;
    _batch->Boxes[_index] = box;
}

bool Sight::Group::IsSolid() const { return Style.Queue <= Material::LastSolid; }
float Sight::Group::Outline() const { return Style.Surface->NumberOf("_OutlineWidth"); }

void Sight::Take(const Camera& camera) { Take(camera, ViewBox(camera.ToClipSpace())); }

void Sight::Take(const Camera& camera, const ViewBox& view) {
    _groups.clear();
    _restingBeside.clear();
    _places.clear();
    _cameraTurn = glm::mat3_cast(camera.Tm().Rotation());
    const Vec3 forward = camera.Tm().Forward();
    const bool hasShades = Shader::DetailLevel() >= 300;
    for (const auto& [style, batch] : batches) {
        if (!camera.Shows(style.Layer)) continue;
        if (style.Order != _order) AddSeeThrough();
        _order = style.Order;
        const std::size_t first = _places.size();
        const bool isSolid = style.Queue <= Material::LastSolid;
        for (std::size_t i = 0; i < batch.Boxes.size(); ++i) {
            const Box& box = batch.Boxes[i];
            if (!view.Sees(box)) continue;
            if (hasShades && style.Bulk) _shades.push_back(Shade(*style.Bulk, batch.Places[i].World));
            if (!style.Surface) continue;
            if (isSolid)
                _places.push_back(batch.Places[i]);
            else
                _seeThrough.push_back({&style, &batch, i, std::lround(glm::dot(box.Center(), forward) * StepsPerUnit)});
        }
        if (first == _places.size()) {
            if (isSolid && batch.Rests()) _restingBeside.push_back(batch.Version);
            continue;
        }
        AddGroup(style, first);
        _groups.back().Version = batch.Version;
        _groups.back().Boxes = &batch.Boxes;
        _groups.back().Rests = batch.Rests() && _groups.back().Outline() <= 0;
    }
    AddSeeThrough();
}

void Sight::AddGroup(const Style& style, std::size_t first) {
    if (style.FacesCamera) {
        for (Instance& place : std::span(_places).subspan(first))
            for (int axis = 0; axis < 3; ++axis) place.World[axis] = _cameraTurn * place.World[axis];
    }
    const bool beginsOrder = !_groups.empty() && _groups.back().Style.Order != style.Order;
    _groups.push_back({style, first, _places.size() - first, beginsOrder});
}

// Far to near, and in tree order where the distance is the same. Neighbours of one style go together.
void Sight::AddSeeThrough() {
    static const Material shade("shade");
    const Style shades{.Order = _order, .Queue = shade.Queue(), .Surface = &shade};
    if (!_shades.empty()) _seeThrough.push_back({&shades, nullptr, 0, INT_MAX});

    const auto rank = [](const SeeThrough& thing) { return std::pair(thing.Style->Queue, -thing.Distance); };
    std::ranges::sort(_seeThrough, {}, rank);
    for (auto first = _seeThrough.begin(); first != _seeThrough.end();) {
        const auto last = std::ranges::find_if(
            first, _seeThrough.end(), [&](const auto& thing) { return rank(thing) != rank(*first); });
        if (last - first > 1) SortByTree({first, last});
        first = last;
    }

    std::size_t first = _places.size();
    const Style* style = nullptr;
    for (const SeeThrough& thing : _seeThrough) {
        if (style && style != thing.Style) AddGroup(*style, std::exchange(first, _places.size()));
        style = thing.Style;
        if (thing.Batch)
            _places.push_back(thing.Batch->Places[thing.Index]);
        else
            _places.insert(_places.end(), _shades.begin(), _shades.end());
    }
    if (style) AddGroup(*style, first);
    _seeThrough.clear();
    _shades.clear();
}

void Sight::SortByTree(std::span<SeeThrough> things) {
    const auto objectOf = [](const SeeThrough& thing) { return thing.Batch->Objects[thing.Index]; };
    if (std::ranges::adjacent_find(things, std::ranges::not_equal_to(), objectOf) == things.end()) return;
    struct Placed {
        SeeThrough Thing;
        const Transform* Object;
        int Depth;
    };
    static std::vector<Placed> all; // keeps its room from frame to frame
    all.clear();
    for (const SeeThrough& thing : things) all.push_back({thing, objectOf(thing), DepthOf(objectOf(thing))});
    std::ranges::sort(all, [](const Placed& a, const Placed& b) {
        return a.Object == b.Object ? a.Thing.Index < b.Thing.Index
                                    : ComesBefore(a.Object, b.Object, a.Depth - b.Depth);
    });
    std::ranges::transform(all, things.begin(), &Placed::Thing);
}

} // namespace Engine
