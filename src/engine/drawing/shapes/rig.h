#pragma once

#include "base/math/vector.h"
#include "engine/assets.h"

#include <glm/ext/matrix_float4x4.hpp>

#include <map>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace Vantor {
class TypeRegistry;
}

namespace Engine {

// Numbers that change over time: they run softly through each key and rest where they turn back.
class Curve {
public:
    // A key is a time and three numbers. A loop runs on from its last key to its first; a last key at the very end
    // holds the first one's moment, and may count on from there, as a wheel does with [0, 0, 0, 0], [1, 360, 0, 0].
    Curve(std::vector<Vec4> keys, float seconds, bool isLoop);

    Vec3 At(float seconds) const;

private:
    struct Key {
        float Time;
        Vec3 Value;
        Vec3 Speed;
    };
    std::vector<Key> _keys;
    float _loop; // 0 for none
};

// What figures are built of, from content/rigs: stiff parts on joints, and the clips that move these.
//
//     { "parts": { "body": { "at": [0, 0.5, 0] }, "arm": { "of": "body", "at": [-0.2, 0.3, 0] } },
//       "clips": { "wave": { "seconds": 0.8, "loop": true, "turn": { "arm": [[0, 35, 0, 0], [0.4, -35, 0, 0]] } } } }
//
// `move` adds to the joint's place, `turn` has its angles, `scale` its size.
class Rig {
public:
    static constexpr std::string_view Folders = "rigs";
    explicit Rig(const AssetFile& file);

    static void Describe(TypeRegistry& types);

    struct Part {
        std::string Name;
        int Parent; // before this one in the list; -1 for none
        Vec3 At;
    };
    const std::vector<Part>& Parts() const { return _parts; }

    struct Motion {
        std::optional<Curve> Move, Turn, Scale;
    };
    struct Clip {
        float Seconds;
        std::vector<Motion> Motions; // of each part
    };
    const Clip* FindClip(std::string_view name) const;

    // Where all parts of a figure are at a moment of a clip; without a clip, as they are built. The caller keeps the
    // list from frame to frame, so that no memory is needed.
    void Pose(const Clip* clip, float seconds, const glm::mat4& figure, std::vector<glm::mat4>& places) const;

private:
    std::vector<Part> _parts;
    std::map<std::string, Clip, std::less<>> _clips;
};

} // namespace Engine
