/*
 * On enabling, copies the triangles of the asset's mesh, moves each vertex axis by axis and keeps
 * the result as the mesh to show.
 */
#include "engine/dormant/custom_mesh_slicer.h"

#include <algorithm>
#include <cmath>

namespace Engine {

// Where a coordinate goes when everything beyond each slice, on its side of 0, moves out by the slice's width.
static float Widened(
    float place, float min, float size, const std::vector<float>& slices, const std::vector<float>& widths) {
    float moved = place;
    for (std::size_t i = 0; i < std::min(slices.size(), widths.size()); ++i) {
        // With min -1, size 2 and a share of 0.75 the cut is at 0.5: for a width of 0.3 a vertex
        // at 0.6 goes to 0.9, and one at 0.2 stays.
        const float slice = min + slices[i] * size;
        // Compares the old place, so that no cut shifts the next. A cut at exactly 0 has no side
        // and moves nothing.
        if (slice * place > 0 && std::abs(place) >= std::abs(slice)) moved += slice > 0 ? widths[i] : -widths[i];
    }
    return moved;
}

void CustomMeshSlicer::OnEnable() {
    _mesh.reset();
    if (_meshAsset) {
        const Vec3 min = _meshAsset->Mesh().Bounds().Min, size = _meshAsset->Mesh().Bounds().Size();
        Triangles sliced = _meshAsset->Mesh().Triangles();
        for (Vertex& vertex : sliced.Vertices) {
            Vec3& place = vertex.Position;
            place = {Widened(place.x, min.x, size.x, _xSlices, _xWidth),
                Widened(place.y, min.y, size.y, _ySlices, _yWidth), Widened(place.z, min.z, size.z, _zSlices, _zWidth)};
        }
        _mesh.emplace(std::move(sliced));
    }
    Renderer::OnEnable();
}

} // namespace Engine
