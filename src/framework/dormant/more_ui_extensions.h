#pragma once

#include "framework/helpers/ui_extensions.h"

// What no screen does with rectangles and cameras today.
namespace Vantor::UIExtensions {

// With its lower edges, but without the upper ones: so none contains its equal.
bool Contains(const Rect& rect, const Rect& other);

Rect GetWorldRectXZ(const Engine::RectTransform& rect); // for one that lies flat on the ground
Rect GetLocalRect(const Engine::RectTransform& rect);

// Where something of the canvas lies in another rectangle, as the camera of the canvas sees it.
Vec2 GetLocalPoint(const Engine::RectTransform& rect, Vec2 worldPoint, const Engine::Camera& uiCamera);
Rect ToLocalSpace(const Engine::RectTransform& rect, const Rect& worldRect, const Engine::Camera& uiCamera);

bool PointInFrustum(const Engine::Camera& camera, Vec3 position); // in front of it, and on the screen
Rect ConvertWorldRect(const Rect& rect, const Engine::Camera& source, const Engine::Camera& target);

// Whether the content is larger than the room for it.
bool NeedVerticalScroll(const Engine::ScrollView& view);
bool NeedHorizontalScroll(const Engine::ScrollView& view);

} // namespace Vantor::UIExtensions
