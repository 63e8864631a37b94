#pragma once

#include "economy/catalogue/bank_category.h"
#include "engine/canvas/layout/rect_transform.h"
#include "engine/scene/scene_object.h"

namespace Client {

// One section of the shop's list: a heading, and room for the cards of a category.
class BankCategoryWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    const BankCategory& Category() const { return _category; }
    Engine::Transform& Root() const { return *_pRoot; }                               // of the cards
    Engine::Ref<Engine::RectTransform> ScrollAnchor() const { return _scrollAnchor; } // is brought to the list's top

private:
    BankCategory _category;
    Engine::Ref<Engine::Transform> _pRoot;
    Engine::Ref<Engine::RectTransform> _scrollAnchor;
};

} // namespace Client
