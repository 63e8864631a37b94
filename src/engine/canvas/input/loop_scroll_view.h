#pragma once

#include "engine/canvas/input/scroll_view.h"

#include <map>
#include <memory>

namespace Engine {

// Makes the items of a list, and takes back those that are out of sight. It stands on the list's object.
class ILoopScrollItemViewFactory {
public:
    virtual ~ILoopScrollItemViewFactory() = default;
    virtual Ref<SceneObject> GetObject() = 0;
    virtual void ReturnObject(Transform& item) = 0;
};

// Knows what an item shows.
class ILoopScrollModelSource {
public:
    virtual ~ILoopScrollModelSource() = default;
    virtual void FillView(Transform& item, int index) = 0;
};

// A list from top to bottom that holds no more items than can be seen, however long it is. All are as high as the
// first.
//
//     _list->SetSource(std::make_shared<ArrayModelSource<Manager, ManagerCard>>(managers));
//     _list->TotalCount = managers.size();
//     _list->RefillCells();
class LoopScrollView : public ScrollArea {
public:
    static void Describe(TypeRegistry& types);

    // After a change of these the cells are refilled.
    int TotalCount = 0;
    void SetSource(std::shared_ptr<ILoopScrollModelSource> source) { _source = std::move(source); }

    void RefillCells(int from = 0); // all anew, with that item at the top as far as there are enough below it

    float NormalizedPosition() const; // 0 is the first item, 1 the last
    void SetNormalizedPosition(float position);

private:
    void LateUpdate() override { ShowCells(); }
    void ShowCells();
    void Put(RectTransform& item, int index) const; // into its place
    Ref<RectTransform> GetItem() const;
    void Return(const Ref<RectTransform>& item) const;

    std::shared_ptr<ILoopScrollModelSource> _source;
    float _gap = 0;
    float _height = 0; // of one item; 0 as long as there is none
    std::map<int, Ref<RectTransform>> _cells;
};

} // namespace Engine
