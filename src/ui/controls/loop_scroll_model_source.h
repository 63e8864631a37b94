#pragma once

#include "base/log.h"
#include "engine/canvas/input/loop_scroll_view.h"

#include <vector>

namespace Vantor {

// The behaviour on an item of a recycling list. It shows one model after another.
template <class TModel> class ILoopScrollItemView {
public:
    virtual ~ILoopScrollItemView() = default;
    virtual void UpdateView(const TModel& model, int index) = 0;
};

// Fills the items of a list through their behaviour TView. An item without one is logged and left as it is.
template <class TView> class LoopScrollModelSource : public Engine::ILoopScrollModelSource {
public:
    void FillView(Engine::Transform& item, int index) final {
        if (const Engine::Ref<TView> view = item.Object().Find<TView>()) return FillView(*view, index);
        Log::Error("Cannot find component {0} in {1}", TypeName<TView>(), item.Object().FullPath());
    }

private:
    virtual void FillView(TView& view, int index) = 0;
};

// A list of models that are all known beforehand.
template <class TModel, class TView> class ArrayModelSource : public LoopScrollModelSource<TView> {
public:
    explicit ArrayModelSource(std::vector<TModel> objectsToFill) : _objectsToFill(std::move(objectsToFill)) {}

private:
    void FillView(TView& view, int index) override {
        static_cast<ILoopScrollItemView<TModel>&>(view).UpdateView(_objectsToFill.at(index), index);
    }

    std::vector<TModel> _objectsToFill;
};

} // namespace Vantor
