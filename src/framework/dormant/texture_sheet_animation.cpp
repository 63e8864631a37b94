/*
 * Advances a fractional frame number with the clock and moves the texture's place on the material
 * whenever its whole part changes. OnEnable has to show the first frame itself, as Update acts
 * only on a change.
 */
#include "framework/dormant/texture_sheet_animation.h"

#include "base/time/clock.h"
#include "framework/helpers/game_object_extensions.h"

#include <cmath>

using namespace Engine;

namespace Vantor {

void TextureSheetAnimation::OnEnable() {
    _frame = static_cast<float>(_startFrame);
    Show();
}

void TextureSheetAnimation::Update() {
    const float count = _dimensions.x * _dimensions.y;
    const int before = static_cast<int>(_frame);
    // The remainder keeps the fraction when it wraps: with 4 pictures, 3.8 + 0.5 becomes 0.3.
    _frame = std::fmod(_frame + Clock::Delta() * _fps, count);
    if (static_cast<int>(_frame) != before) Show();
}

void TextureSheetAnimation::Show() {
    const int frame = static_cast<int>(_frame), columns = static_cast<int>(_dimensions.x);
    // With 2 columns and 2 rows, frame 2 is at column 0, row 1, so its place is (0, 0.5).
    const Vec2 size = 1.f / _dimensions, place(frame % columns, frame / columns);
    GetExistingComponent<Renderer>(Object())->OwnMaterial().SetTexturePlace(_texName, size, place * size);
}

} // namespace Vantor
