#pragma once

#include "data/definitions/db_context.h"
#include "ecs/contexts/game_context.h"

#include <memory>
#include <optional>

namespace Client {

// Extra wind for the steps of an activity that counts them: each leap of a building's income brings more than the last.
struct AdditionalActivityScoreDefinition {
    int Index = 0; // of the step
    int Value = 0;
};
struct AdditionalActivityScoresDefinition : IDbEntity {
    std::vector<AdditionalActivityScoreDefinition> AdditionalActivityActivityScore;
};

// A kind of progress that raises wind. Those that there are stand in activity_kinds.h.
struct IActivityDefinition {
    static constexpr int PlainStep = -1; // of the kinds whose steps are all alike

    virtual ~IActivityDefinition() = default;

    DbEntityId Type; // a note for whoever edits the table
    bool IsActivityOn = false;
    int ActivityScore = 0;
    DbEntityId AdditionalScoresId; // may be empty

    // The wind for one step, with its extra. Steps beyond the list of extras count as its last.
    std::int64_t ScoreOf(int stepIndex, const IDbContext& configs) const;

    // The group in which this kind of progress happens, and which step it is when an entity joins it or changes there.
    virtual Group& Watched(GameContext& game) const = 0;
    virtual std::optional<int> StepOf(const Entity&, AnyComponent) const { return PlainStep; }

    // The wind that it took to get the watched group where it is, as far as that can be told. Never below 0.
    virtual std::int64_t GetApproximateScoresForLevel(const Group&, const IDbContext&) const { return 0; }
};

// The one record that lists them.
struct ActivityDefinition : IDbEntity {
    ActivityDefinition() { Id = DbEntityId::Single(); }

    std::vector<std::unique_ptr<IActivityDefinition>> Activity;
};

} // namespace Client
