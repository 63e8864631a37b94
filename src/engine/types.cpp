/*
 * Passes one TypeRegistry to the Describe function of each engine type named here, and then to two
 * functions that take the same registry. It keeps no state of its own; whatever comes of the calls
 * is in the registry that the caller owns.
 */
#include "engine/canvas/canvas.h"
#include "engine/canvas/graphics/clip_area.h"
#include "engine/canvas/graphics/image.h"
#include "engine/canvas/graphics/label.h"
#include "engine/canvas/graphics/localize.h"
#include "engine/canvas/graphics/video_player.h"
#include "engine/canvas/input/button.h"
#include "engine/canvas/input/input_field.h"
#include "engine/canvas/input/loop_scroll_view.h"
#include "engine/canvas/layout/layout.h"
#include "engine/canvas/layout/safe_area.h"
#include "engine/dormant/floor.h"
#include "engine/drawing/renderers/figure.h"
#include "engine/drawing/renderers/mesh_renderer.h"
#include "engine/drawing/renderers/particle_system.h"
#include "engine/drawing/renderers/sorting_group.h"
#include "engine/drawing/renderers/sprite_renderer.h"
#include "engine/drawing/renderers/tile_map.h"
#include "engine/drawing/renderers/water.h"
#include "engine/floor.h"
#include "engine/input/box_collider.h"
#include "engine/input/for_sale.h"
#include "engine/input/gesture.h"
#include "engine/input/touch_input.h"
#include "engine/motion/animator.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/paths.h"
#include "engine/motion/spline.h"
#include "engine/motion/tween_preset.h"
#include "engine/scene/camera.h"
#include "engine/scene/repeat.h"
#include "engine/sound/sound_source.h"

namespace Engine {

// Nothing here finds types by itself: a new one with a Describe function needs its header above
// and a call, here or in a function that this one calls. The calls are written out, so their order
// is the same in every run and does not hang on the order in which static objects are made.
// Nothing is caught either: if one call throws, those after it do not happen, and the registry
// keeps what it got until then.
void DescribeEngine(TypeRegistry& types) {
    Camera::Describe(types);
    TouchInput::Describe(types);
    BoxCollider::Describe(types);
    ForSale::Describe(types);
    ScreenDepth::Describe(types);

    Repeat::Describe(types);
    Body::Describe(types);
    Rig::Describe(types);
    Look::Describe(types);
    Renderer::Describe(types);
    SortingGroup::Describe(types);
    Graphic::Describe(types);
    EmptyGraphic::Describe(types);
    Image::Describe(types);
    RawImage::Describe(types);
    VideoPlayer::Describe(types);
    Canvas::Describe(types);
    ClipArea::Describe(types);
    Layout::Describe(types);
    SafeArea::Describe(types);
    Button::Describe(types);
    InputField::Describe(types);
    ScrollArea::Describe(types);
    ScrollView::Describe(types);
    LoopScrollView::Describe(types);
    MeshRenderer::Describe(types);
    SpriteRenderer::Describe(types);
    Label::Describe(types);
    Localize::Describe(types);
    Figure::Describe(types);
    ParticleSystem::Describe(types);
    TileMap::Describe(types);
    Water::Describe(types);

    Animator::Describe(types);
    ClipPlayer::Describe(types);
    TweenPreset::Describe(types);
    SoundSource::Describe(types);
    Spline::Describe(types);
    SplineWalker::Describe(types);
    PathGraph::Describe(types);

    // These come after all the calls above, so they may count on those having been made.
    DescribeComponents(types);
    DescribeDormantEngine(types);
}

} // namespace Engine
