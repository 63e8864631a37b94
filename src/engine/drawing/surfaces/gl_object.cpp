/*
 * Frees a driver object, unless its number was moved away or the context cannot be had.
 */
#include "engine/drawing/surfaces/gl_object.h"

#include "engine/drawing/surfaces/gl_context.h"

namespace Engine {

GlObject::~GlObject() {
    if (_id && GlContext::TryTakeBack()) _free(_id);
}

} // namespace Engine
