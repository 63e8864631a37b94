#pragma once

#include "engine/canvas/graphics/image.h"
#include "framework/assets/asset_provider.h"
#include "game/works/building_definition.h"

namespace Client {

// The picture of a building, in a frame whose colour tells how far it has come.
class BuildingIconWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);
    void Construct(const AssetProvider& assets) { _assets = &assets; }

    void Show(const BuildingDefinition& building, int level);

private:
    void Check() const;

    Engine::Ref<Engine::Image> _outline, _bgBuildingIcon, _buildingIcon;
    std::vector<Color> _outlineColors; // by BuildingOutlineColorType

    const AssetProvider* _assets = nullptr;
    const VisualStepDefinition* _shown = nullptr;
};

} // namespace Client
