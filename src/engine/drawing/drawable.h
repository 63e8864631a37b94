#pragma once

#include "engine/drawing/shapes/mesh.h"

#include <cstdint>
#include <vector>

namespace Engine {

class Camera;
class Material;
class Texture;
class Transform;
enum class Layer;
struct Batch;

// How a thing is drawn. Things of one style are drawn in one go.
struct Style {
    int Order = 0; // over all that has a lower one, whatever stands in front
    int Queue = 0; // that of the material
    const Material* Surface = nullptr;
    const Texture* Picture = nullptr; // null: the material's own, if it has one
    const Texture* Letters = nullptr; // the sheet that they come from
    const Mesh* Shape = nullptr;      // null: a flat square, one unit wide, around its middle
    const Box* Bulk = nullptr;        // in its own space: what throws a shade on the ground; null for none
    Engine::Layer Layer{};
    bool FacesCamera = false; // its place turns with the camera
    bool IsOpaque = false;    // though its queue mixes things with what is behind them, which is dear
    bool HasBack = false;     // its triangles are seen from behind, too

    auto operator<=>(const Style&) const = default;
};

// A thing that cameras see as long as this lives. What its style points at lives at least as long.
class Drawable {
public:
    Drawable() = default;
    Drawable(Drawable&& other) noexcept { *this = std::move(other); }
    Drawable& operator=(Drawable&& other) noexcept;
    ~Drawable() { Hide(); }

    // `object` is the one that it belongs to: where see-through things are equally far away, the order in the tree of
    // objects decides.
    void Show(const Style& style, const Transform& object);
    void Hide();

    // Puts it into its place, once it is shown. `box` is what it fills in the world.
    void Put(const Instance& place, const Box& box);

private:
    Batch* _batch = nullptr;
    std::size_t _index = 0;
};

// What one camera sees, in the order in which it is drawn.
class Sight {
public:
    void Take(const Camera& camera);
    void Take(const Camera& camera, const ViewBox& part); // only what lies in a part of its view

    struct Group { // things of one style
        Engine::Style Style;
        std::size_t First, Count;
        bool BeginsOrder; // what has been drawn so far no longer covers anything

        // Of solid things:
        std::uint64_t Version = 0; // no other group has it, nor this one after a change
        bool Rests = false;        // none has changed for a while, or ever; one with an outline is always drawn anew
        const std::vector<Box>* Boxes = nullptr; // what they fill, in view or not; until the next frame

        bool IsSolid() const;
        float Outline() const; // its width
    };
    const std::vector<Group>& Groups() const { return _groups; }
    std::span<const Instance> Places(const Group& group) const {
        return std::span(_places).subspan(group.First, group.Count);
    }

    // The versions of those solid things at rest of which nothing is in view.
    const std::vector<std::uint64_t>& RestingBeside() const { return _restingBeside; }

private:
    struct SeeThrough {
        const Engine::Style* Style;
        const Engine::Batch* Batch;
        std::size_t Index;
        long Distance;
    };
    void AddSeeThrough();
    static void SortByTree(std::span<SeeThrough> things);
    void AddGroup(const Style& style, std::size_t first);

    glm::mat3 _cameraTurn{1};
    int _order = 0;
    std::vector<Group> _groups;
    std::vector<std::uint64_t> _restingBeside;
    std::vector<Instance> _places;
    std::vector<SeeThrough> _seeThrough;
    std::vector<Instance> _shades;
};

} // namespace Engine
