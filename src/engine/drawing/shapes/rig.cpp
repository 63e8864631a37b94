/*
 * Reads a rig into a flat list of parts and into clips whose motions have the same order, and
 * works out where each part stands at a moment. The constructor sorts parents before their
 * children, and Pose relies on that to get by with one walk through the list. Each motion holds up
 * to three curves, which Pose evaluates at the given time. After construction nothing here
 * changes, so Pose writes only to the caller's list.
 */
#include "engine/drawing/shapes/rig.h"

#include "base/log.h"
#include "base/text/format.h"
#include "core/types/types.h"

#include <glm/common.hpp>
#include <glm/ext/matrix_transform.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// `Of` names the parent and is empty for a part that hangs on the figure itself.
struct Joint {
    std::string Of;
    Vec3 At;
};

using Keys = std::map<std::string, std::vector<Vec4>>;

// The keys are listed by the name of the part that they move.
struct ClipFile {
    float Seconds = 1;
    bool Loop = false;
    Keys Move, Turn, Scale;
};

struct RigFile {
    std::map<std::string, Joint> Parts;
    std::map<std::string, ClipFile> Clips;
};

} // namespace

// Curves

Curve::Curve(std::vector<Vec4> keys, float seconds, bool isLoop) : _loop(isLoop ? seconds : 0) {
    constexpr float moment = 1e-4f;
    // The ends are read right after this, so there must be at least one key.
    std::ranges::sort(keys, {}, &Vec4::x);
    // Closes a loop with a copy of its first key, one round later: keys at 0 and 0.4 in a loop of
    // 0.8 seconds get a third at 0.8. A last key already there stays, with its own value.
    if (isLoop && keys.back().x < keys.front().x + seconds - moment)
        keys.push_back(keys.front() + Vec4(seconds, 0, 0, 0));
    for (const Vec4& key : keys) _keys.push_back({key.x, Vec3(key.y, key.z, key.w), {}});

    const std::size_t count = _keys.size();
    for (std::size_t i = 0; i < count; ++i) {
        const bool isEnd = i == 0 || i + 1 == count;
        // The ends of a curve that does not loop keep speed 0, so it starts and stops gently.
        if (count < 2 || (isEnd && !isLoop)) continue;
        const auto speed = [&](std::size_t from) {
            return (_keys[from + 1].Value - _keys[from].Value) /
                   std::max(_keys[from + 1].Time - _keys[from].Time, moment);
        };
        // Both ends of a loop are the same moment, so they take the speed from the last stretch
        // and the first, and the seam does not show.
        const Vec3 before = speed(isEnd ? count - 2 : i - 1), after = speed(isEnd ? 0 : i);
        for (int axis = 0; axis < 3; ++axis) {
            const float a = before[axis], b = after[axis];
            // Where the direction turns or one side stands still, the speed stays 0. Otherwise
            // this mean leans to the slower side, 1 and 3 giving 1.5, which keeps the curve from
            // swinging past its keys.
            if (a * b > 0) _keys[i].Speed[axis] = 2 * a * b / (a + b);
        }
    }
}

Vec3 Curve::At(float seconds) const {
    const float start = _keys.front().Time;
    // Brings the time into one round: with a loop of 0.8 from 0, 2.0 becomes 0.4 and -0.2 becomes
    // 0.6.
    if (_loop > 0 && (seconds < start || seconds >= start + _loop))
        seconds = start + std::fmod(seconds - start + _loop, _loop);
    // The first key that is later, so the one before it is not, and the length between them is
    // above 0 even if keys share a time.
    const auto next = std::ranges::upper_bound(_keys, seconds, {}, &Key::Time);
    if (next == _keys.begin()) return _keys.front().Value;
    if (next == _keys.end()) return _keys.back().Value;
    const Key &a = *std::prev(next), &b = *next;
    // Speeds are per second, so they are multiplied by the length to fit t, which runs from 0 to
    // 1.
    const float length = b.Time - a.Time, t = (seconds - a.Time) / length, rest = 1 - t;
    return rest * rest * ((1 + 2 * t) * a.Value + t * length * a.Speed) +
           t * t * ((1 + 2 * rest) * b.Value - rest * length * b.Speed);
}

// Rigs

// As FromEuler turns. Most parts turn about one axis, and the others cost nothing.
static glm::mat3 TurnBy(Vec3 degrees) {
    const auto wave = [](float angle) {
        return angle == 0 ? Vec2(0, 1) : Vec2(std::sin(glm::radians(angle)), std::cos(glm::radians(angle)));
    };
    const Vec2 x = wave(degrees.x), y = wave(degrees.y), z = wave(degrees.z); // the sine and the cosine
    // These are columns. Together they turn about z first, then x, then y.
    return {Vec3(y.y * z.y + y.x * x.x * z.x, x.y * z.x, y.y * x.x * z.x - y.x * z.y),
        Vec3(y.x * x.x * z.y - y.y * z.x, x.y * z.y, y.x * z.x + y.y * x.x * z.y), Vec3(y.x * x.y, -x.x, y.y * x.y)};
}

Rig::Rig(const AssetFile& file) {
    RigFile description;
    ReadRecord(file, typeid(RigFile), &description);

    // Parents come first.
    const auto number = [&](const std::string& name) {
        const auto part = std::ranges::find(_parts, name, &Part::Name);
        return part == _parts.end() ? -1 : static_cast<int>(part - _parts.begin());
    };
    auto& joints = description.Parts;
    for (bool isGrowing = true; isGrowing;) {
        // Each round moves over the parts whose parent is already in the list. With an arm that
        // hangs on a body, the arm is met first and waits, the body becomes 0, and the next round
        // adds the arm with parent 0. Parts with an unknown parent, or in a circle, are left when
        // a round adds nothing.
        isGrowing = std::erase_if(joints, [&](const auto& item) {
            const auto& [name, joint] = item;
            const int parent = number(joint.Of);
            if (parent < 0 && !joint.Of.empty()) return false;
            _parts.push_back({name, parent, joint.At});
            return true;
        }) > 0;
    }
    for (const auto& [name, joint] : joints)
        Log::Error("{0}: parts.{1}: there is no part '{2}' that it could hang on", file.Address, name, joint.Of);

    for (const auto& [name, clip] : description.Clips) {
        if (clip.Seconds <= 0) {
            Log::Error("{0}: clips.{1}: it takes no time", file.Address, name);
            continue;
        }
        Clip& own = _clips[name];
        own.Seconds = clip.Seconds;
        // Pose looks motions up by the number of the part, so there must be one for each, even if
        // empty.
        own.Motions.resize(_parts.size());
        // One way for all three kinds of keys; the pointer says which curve is filled. Empty lists
        // are passed over, as a curve cannot do without keys.
        const auto add = [&](const Keys& all, std::optional<Curve> Motion::* curve) {
            for (const auto& [part, keys] : all) {
                if (number(part) < 0)
                    Log::Error("{0}: clips.{1}: there is no part '{2}'", file.Address, name, part);
                else if (!keys.empty())
                    (own.Motions[number(part)].*curve).emplace(keys, clip.Seconds, clip.Loop);
            }
        };
        add(clip.Move, &Motion::Move);
        add(clip.Turn, &Motion::Turn);
        add(clip.Scale, &Motion::Scale);
    }
}

void Rig::Describe(TypeRegistry& types) {
    types.Describe<Joint>("Engine.Joint").Member("of", &Joint::Of).Member("at", &Joint::At);
    types.Describe<ClipFile>("Engine.Clip")
        .Member("seconds", &ClipFile::Seconds)
        .Member("loop", &ClipFile::Loop)
        .Member("move", &ClipFile::Move)
        .Member("turn", &ClipFile::Turn)
        .Member("scale", &ClipFile::Scale);
    types.Describe<RigFile>("Engine.Rig").Member("parts", &RigFile::Parts).Member("clips", &RigFile::Clips);
}

// The pointer is into this rig and lives no longer than it. Pose takes null as no clip.
const Rig::Clip* Rig::FindClip(std::string_view name) const {
    const auto clip = _clips.find(name);
    return clip == _clips.end() ? nullptr : &clip->second;
}

// The clip must come from this same rig, since its motions are matched to parts by number alone.
void Rig::Pose(const Clip* clip, float seconds, const glm::mat4& figure, std::vector<glm::mat4>& places) const {
    places.resize(_parts.size());
    for (std::size_t i = 0; i < _parts.size(); ++i) {
        const Part& part = _parts[i];
        const Motion* motion = clip ? &clip->Motions[i] : nullptr;
        // The parent has a lower number, so its place is already final in this walk.
        const glm::mat4& parent = part.Parent < 0 ? figure : places[part.Parent];
        glm::mat4& place = places[i] = parent;
        // The joint is measured in the parent's space: with a body at height 0.5 and an arm at 0.3
        // on it, the arm stands at 0.8.
        place[3] = parent * Vec4(motion && motion->Move ? part.At + motion->Move->At(seconds) : part.At, 1);
        if (motion && motion->Turn) {
            const glm::mat3 axes = TurnBy(motion->Turn->At(seconds));
            // The 0 makes these directions, which the parent turns and scales but does not shift.
            for (int axis = 0; axis < 3; ++axis) place[axis] = parent * Vec4(axes[axis], 0);
        }
        if (motion && motion->Scale) {
            const Vec3 scale = motion->Scale->At(seconds);
            // Scaling comes after turning and so follows the part's own axes. Children start from
            // this place and inherit it.
            for (int axis = 0; axis < 3; ++axis) place[axis] *= scale[axis];
        }
    }
}

} // namespace Engine
