#include "engine/drawing/surfaces/gl_object.h"

#include "engine/drawing/surfaces/gl_context.h"

namespace Engine {

GlObject::~GlObject() {
    if (!_id) return;
    GlContext::TakeBack();
    _free(_id);
}

} // namespace Engine
