#pragma once

#include "screens/map/chart/map_building_info_view_widget.h"

namespace Client {

// The place of a mission on the map: its island, with the marks of its state.
class MapBuildingView : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    MapBuildingInfoViewWidget& InfoWidget() const { return *_infoWidget; }

    void SetIcon(Engine::Asset<Engine::Sprite> icon);

    // A state gives the island its colours back. A closed one is then pale until it is within reach, or a mere shape.
    void SetState(MapBuildingState state);
    void SetIsEnough(bool isEnough);
    void SetInactiveMaterial() { _icon->SetMaterial(_inactiveMat); }

private:
    using Objects = std::vector<Engine::Ref<Engine::SceneObject>>;

    void SetAlpha(float alpha);

    Engine::Ref<MapBuildingInfoViewWidget> _infoWidget;
    Engine::Ref<Engine::Image> _icon;
    Objects _closed, _active, _completed, _withinReach;
    Engine::Asset<Engine::Material> _closedMatNotEnough, _inactiveMat;
};

} // namespace Client
