#pragma once

#include "shop/bank/items/bank_single_item_widget.h"
#include "ui/controls/ui_sprite_text.h"

#include <span>

namespace Client {

// One thing in a pack.
struct BankItemChestViewData {
    Engine::Asset<Engine::Sprite> Icon;
    std::string Amount;
};

// Its place on the pack's card.
class BankItemPackChildWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Event<>& Click() const { return _btContent->Click; }
    void SetItemData(const BankItemChestViewData& entry);

private:
    Engine::Ref<UIButton> _btContent;
    Engine::Ref<Engine::Image> _image;
    Engine::Ref<UIMultiSpriteText> _bonus;
};

// The card of several things that are sold as one.
class BankItemPackWidget : public BankSingleItemWidget {
public:
    static void Describe(TypeRegistry& types);

    void SetPackItems(std::span<const BankItemChestViewData> entries); // the first four

    struct ItemPanel {
        Engine::Ref<Engine::SceneObject> Root;
        std::vector<Engine::Ref<BankItemPackChildWidget>> Children;
    };

private:
    void OnCreate() override;

    ItemPanel _pThree, _pFour; // for exactly three entries, and for any other number
};

} // namespace Client
