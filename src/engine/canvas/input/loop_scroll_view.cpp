#include "engine/canvas/input/loop_scroll_view.h"

#include "engine/scene/behaviour_type.h"

#include <algorithm>
#include <cmath>

namespace Engine {

void LoopScrollView::Describe(TypeRegistry& types) {
    BehaviourType<LoopScrollView, ScrollArea>(types, "Engine.LoopScrollView").Field("_gap", &LoopScrollView::_gap);
}

void LoopScrollView::RefillCells(int from) {
    StopMovement();
    for (const auto& [index, item] : std::exchange(_cells, {})) Return(item);
    if (_height == 0 && TotalCount > 0) {
        const Ref<RectTransform> first = GetItem();
        _height = first->Size().y;
        Return(first);
    }
    const float step = _height + _gap, height = static_cast<float>(TotalCount) * step - _gap;
    Content().SetSize({Content().Size().x, std::max(height, 0.f)});
    SetOffset({0, std::clamp(static_cast<float>(from) * step, 0.f, Range().y)});
    ShowCells();
}

float LoopScrollView::NormalizedPosition() const { return Range().y > 0 ? Offset().y / Range().y : 0; }

void LoopScrollView::SetNormalizedPosition(float position) {
    StopMovement();
    SetOffset({0, std::clamp(position, 0.f, 1.f) * Range().y});
    ShowCells();
}

void LoopScrollView::ShowCells() {
    if (_height <= 0) return;
    const float step = _height + _gap, top = Offset().y, bottom = top + Viewport().Size().y;
    const int first = std::max(static_cast<int>(std::floor((top + _gap) / step)), 0);
    const int end = std::min(static_cast<int>(std::ceil(bottom / step)), TotalCount);
    std::erase_if(_cells, [&](const auto& cell) {
        const bool isSeen = cell.first >= first && cell.first < end;
        if (!isSeen) Return(cell.second);
        return !isSeen;
    });
    for (int index = first; index < end; ++index) {
        const auto [cell, isNew] = _cells.try_emplace(index);
        if (!isNew) continue;
        const Ref<RectTransform> item = cell->second = GetItem();
        Put(*item, index);
        _source->FillView(*item, index);
    }
}

void LoopScrollView::Put(RectTransform& item, int index) const {
    const float down = static_cast<float>(index) * (_height + _gap) + (1 - item.Pivot().y) * _height;
    const Vec3 place = item.LocalPosition();
    item.SetLocalPosition({place.x, Content().LocalCorners()[1].y - down, place.z});
}

Ref<RectTransform> LoopScrollView::GetItem() const {
    const Ref<SceneObject> object = Object().Find<ILoopScrollItemViewFactory>()->GetObject();
    object->Tm().SetParent(&Content(), Keep::Local);
    return RectTransform::Of(*object);
}

void LoopScrollView::Return(const Ref<RectTransform>& item) const {
    if (item) Object().Find<ILoopScrollItemViewFactory>()->ReturnObject(*item);
}

} // namespace Engine
