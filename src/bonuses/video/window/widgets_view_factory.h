#pragma once

#include "ecs/entities/entity.h"
#include "shop/widgets/base_widget.h"

namespace Vantor {
class LocationAdaptiveItemsService;
}

namespace Client {

class FinanceProcessor;
struct ButtonsViewModel;
struct VideoBonusViewModel;

// Puts a channel's offer into words and pictures, for the widgets that its BonusInfoDefinition lists.
class WidgetsViewFactory {
public:
    WidgetsViewFactory(const FinanceProcessor& finance, const LocationAdaptiveItemsService& items)
        : _finance(finance), _items(items) {}

    // Throws OutOfRangeError for a widget that is not one of the window's two.
    WidgetViewModels ToViewModel(const Entity& channel) const;

private:
    VideoBonusViewModel Description(const Entity& channel) const;
    static ButtonsViewModel Buttons(const Entity& channel);
    std::string InfoText(const Entity& channel) const;

    const FinanceProcessor& _finance;
    const LocationAdaptiveItemsService& _items;
};

} // namespace Client
