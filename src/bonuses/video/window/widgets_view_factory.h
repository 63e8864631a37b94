#pragma once

#include "ecs/entities/entity.h"
#include "shop/widgets/base_widget.h"

namespace Client {

class LocationAdaptiveItemsService;
struct BonusSetting;
struct ButtonsViewModel;
struct VideoBonusViewModel;

// Puts a channel's offer into words and pictures, for the widgets that its BonusInfoDefinition lists.
class WidgetsViewFactory {
public:
    WidgetsViewFactory(const BonusSetting& setting, const LocationAdaptiveItemsService& items)
        : _setting(setting), _items(items) {}

    // Throws OutOfRangeError for a widget that is not one of the window's two.
    WidgetViewModels ToViewModel(const Entity& channel) const;

private:
    VideoBonusViewModel Description(const Entity& channel) const;
    ButtonsViewModel Buttons(const Entity& channel) const;

    const BonusSetting& _setting;
    const LocationAdaptiveItemsService& _items;
};

} // namespace Client
