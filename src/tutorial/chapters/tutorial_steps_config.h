#pragma once

#include "engine/assets.h"
#include "tutorial/chapters/node_graph_config.h"

namespace Client {

struct SkinDefinition;

// One tutorial, which skins ask for by its name.
struct TutorialStepsDefinition {
    std::string Name;
    std::vector<Engine::Asset<NodeGraphConfig>> Chapters;

    std::vector<const StepNode*> Steps() const; // of all chapters in their order, but for the disabled ones
};

// All tutorials, each with the addresses of its chapters: { "Campaign": ["Chapter - First steps"] }.
class TutorialStepsConfig {
public:
    static constexpr std::string_view Folders = "configs", AssetName = "TutorialStepsConfig";

    // Throws for a chapter that is missing or faulty.
    explicit TutorialStepsConfig(const Engine::AssetFile& file);

    // Whatever the letter case. A skin that names none has one without steps; an unknown name throws KeyNotFoundError.
    const TutorialStepsDefinition& GetTutorialStepsDefinition(const SkinDefinition& skin) const;

private:
    const TutorialStepsDefinition* Find(const std::string& name) const;

    std::vector<TutorialStepsDefinition> _definitions = {{}};
};

} // namespace Client
