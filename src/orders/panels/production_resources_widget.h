#pragma once

#include "engine/canvas/graphics/label.h"
#include "orders/panels/panel_view_models.h"

namespace Client {

// The place of one good in a list: its picture and number, and its name if the layout has a label for that.
class GoodsField : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void Show(const ProductionResourceDefinition& good, std::string_view info);

private:
    Engine::Ref<Engine::Label> _info, _name;
};

// A list of goods, each with how many there are, or "3/5" while they are being loaded. A long one is shown smaller.
class ProductionResourcesWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetInfo(const GoodsLines& lines);

private:
    void LateUpdate() override;
    std::string AmountText(const ProductionResourceOrderViewModel& line) const;

    std::vector<Engine::Ref<GoodsField>> _fields; // the layout has one; more are copied from it
    int _iconSizePercent = 80;
    Color _baseColor, _greenColor, _redColor; // of a number; of one that is complete; of 0
};

} // namespace Client
