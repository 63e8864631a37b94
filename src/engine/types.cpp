#include "engine/types.h"

#include "engine/animator.h"
#include "engine/button.h"
#include "engine/camera.h"
#include "engine/canvas.h"
#include "engine/clip_area.h"
#include "engine/collider.h"
#include "engine/components/types.h"
#include "engine/figure.h"
#include "engine/gesture.h"
#include "engine/image.h"
#include "engine/label.h"
#include "engine/layout.h"
#include "engine/localize.h"
#include "engine/loop_scroll_view.h"
#include "engine/mesh_renderer.h"
#include "engine/particle_system.h"
#include "engine/paths.h"
#include "engine/sorting_group.h"
#include "engine/sound_source.h"
#include "engine/spline.h"
#include "engine/sprite_renderer.h"
#include "engine/touch_input.h"
#include "engine/water.h"

namespace Engine {

void DescribeEngine(TypeRegistry& types) {
    Camera::Describe(types);
    TouchInput::Describe(types);
    BoxCollider::Describe(types);
    SphereCollider::Describe(types);
    ScreenDepth::Describe(types);

    Body::Describe(types);
    Rig::Describe(types);
    Look::Describe(types);
    Renderer::Describe(types);
    SortingGroup::Describe(types);
    Graphic::Describe(types);
    EmptyGraphic::Describe(types);
    Image::Describe(types);
    RawImage::Describe(types);
    Canvas::Describe(types);
    ClipArea::Describe(types);
    Layout::Describe(types);
    Button::Describe(types);
    ScrollArea::Describe(types);
    ScrollView::Describe(types);
    LoopScrollView::Describe(types);
    MeshRenderer::Describe(types);
    SpriteRenderer::Describe(types);
    Label::Describe(types);
    Localize::Describe(types);
    Figure::Describe(types);
    ParticleSystem::Describe(types);
    Water::Describe(types);

    Animator::Describe(types);
    SoundSource::Describe(types);
    Spline::Describe(types);
    SplineWalker::Describe(types);
    PathGraph::Describe(types);

    DescribeComponents(types);
}

} // namespace Engine
