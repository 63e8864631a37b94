#pragma once

#include "bonuses/video/panel/right_panel_widget.h"
#include "ui/views/ui_view.h"

namespace Client {

// The right side of the main screen: a widget for each channel that is shown there.
class ChannelPanelView : public UIView {
public:
    static void Describe(TypeRegistry& types);

    void SetVisible(bool isVisible) { _pRoot->SetActive(isVisible); }

    const std::vector<Engine::Ref<RightPanelWidget>>& PanelWidgets() const { return _panelWidgets; }
    Engine::Ref<RightPanelWidget> FindWidget(const DbEntityId& channelId) const { // null where it has none
        for (const auto& widget : _panelWidgets) {
            if (widget && widget->ID() == channelId) return widget;
        }
        return {};
    }

private:
    Engine::Ref<Engine::SceneObject> _pRoot;
    std::vector<Engine::Ref<RightPanelWidget>> _panelWidgets;
};

} // namespace Client
