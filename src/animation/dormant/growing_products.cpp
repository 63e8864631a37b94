/*
 * Shows a product's progress by level, size or colour. Levels and sizes are worked out from the
 * seconds left of the total, and an actor then covers the rest in those seconds, so a cycle can be
 * joined midway. Colours simply take turns until cancelled.
 */
#include "animation/dormant/growing_products.h"

#include "base/tasks/waits.h"

#include <glm/common.hpp>

#include <cmath>

namespace Client {

using namespace Engine;

Vec3 GetPosOfTimeBetweenTwoPoints(Vec3 startPoint, Vec3 endPoint, float totalSec, float leftSec) {
    // From height 0 to 5 with 4 of 10 seconds left, the share is 0.4 and the height 3. The total
    // must not be zero. Only the height of the end counts.
    return {startPoint.x, std::lerp(endPoint.y, startPoint.y, leftSec / totalSec), startPoint.z};
}

void PaintAll(const std::vector<Ref<Renderer>>& renderers, const Color& color) {
    for (const Ref<Renderer>& renderer : renderers) renderer->OwnMaterial().SetColor("_Color", color);
}

Task<> CubeFill::DoMove(float totalSec, float leftSec, CancellationToken token) {
    if (token.IsCancelled()) return {};
    const Vec3 end = _endPoint->Position();
    const Vec3 level = GetPosOfTimeBetweenTwoPoints(_startPoint->Position(), end, totalSec, leftSec);
    // Not awaited: the returned task is done while the level still rises.
    _positionActor->PlayAsync({level, end, leftSec}, token).Forget();
    return {};
}

void CubeFill::DoMoveImmediately() { _positionActor->ResetActor(_endPoint->Position()); }

Task<> CubeScaler::DoScale(float totalSec, float leftSec, CancellationToken token) {
    if (token.IsCancelled()) return {};
    // With three quarters of the time left, a growth from 0 to 1 starts at 0.25.
    const Vec3 size = glm::mix(_cubeEndScale, _cubeStartScale, leftSec / totalSec);
    _scaleActor->PlayAsync({_cubeEndScale, leftSec, size}, token).Forget();
    return {};
}

Task<> BottleScaler::DoScale(float totalSec, float leftSec, CancellationToken token) {
    if (token.IsCancelled()) co_return;
    _bottles->SetActive(true);
    const Vec3 size = glm::mix(_bottleEndScale, _bottleStartScale, leftSec / totalSec);
    // Awaited, unlike the cube's, because the bottles are hidden when the growth ends. They may be
    // gone by then, hence the check.
    co_await _scaleActor->PlayAsync({_bottleEndScale, leftSec, size}, token);
    if (_bottles) _bottles->SetActive(false);
}

void MeltingPainter::Check() const {
    if (_colors.empty()) throw FormatError("a painter needs a colour");
}

Task<> MeltingPainter::Paint(CancellationToken token) {
    while (!token.IsCancelled() && !_colors.empty()) {
        // With three colours, a count of 3 gives index 0 again. The loop's test for an empty list
        // keeps the modulo from dividing by zero.
        PaintAll(_renderers, _colors[_next++ % _colors.size()]);
        // Without a positive delay it still waits a frame, so the loop cannot spin in place.
        co_await (_paintDelay > 0 ? GameDelay(_paintDelay, token) : NextFrame(token));
    }
}

} // namespace Client
