#pragma once

#include "data/definitions/db_context.h"
#include "ecs/contexts/game_context.h"
#include "ecs/contexts/visual_context.h"
#include "ecs/systems/system.h"

#include <map>

namespace Client {

struct ProductionResourceDefinition;

// Writes one kind of the developers' texts, in every frame. While the scene has no such view, it does nothing.
class InfoVisualSystem : public System {
public:
    void Execute() final;

protected:
    InfoVisualSystem(Group& subjects, Group& views) : _subjects(subjects), _views(views) {}

private:
    virtual void Write(const Entity& subject) const = 0;

    Group& _subjects;
    Group& _views;
};

class ProductionBuildingInfoVisualSystem : public InfoVisualSystem {
public:
    ProductionBuildingInfoVisualSystem(GameContext& game, VisualContext& visuals);

private:
    void Write(const Entity& building) const override;
};

class TradeBuildingInfoVisualSystem : public InfoVisualSystem {
public:
    TradeBuildingInfoVisualSystem(GameContext& game, VisualContext& visuals);

private:
    void Write(const Entity& ship) const override;
};

// Each unit is a bar as long as its weight, in the colour of its good.
class StorageInfoVisualSystem : public InfoVisualSystem {
public:
    StorageInfoVisualSystem(GameContext& game, VisualContext& visuals, const IDbContext& configs);

private:
    void Write(const Entity& storage) const override;

    std::map<const ProductionResourceDefinition*, const char*> _colors;
};

class TransporterInfoViewVisualSystem : public InfoVisualSystem {
public:
    TransporterInfoViewVisualSystem(GameContext& game, VisualContext& visuals);

private:
    void Write(const Entity& vehicle) const override;
};

// Those of traps and skiffs.
class GPointDebugInfoVisualSystem : public InfoVisualSystem {
public:
    GPointDebugInfoVisualSystem(GameContext& game, VisualContext& visuals);

private:
    void Write(const Entity& trapOrSkiff) const override;
};

} // namespace Client
