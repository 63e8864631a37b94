#include "tutorial/chapters/tutorial_steps_config.h"

#include "base/error.h"
#include "base/text/text.h"
#include "core/json/json_parser.h"
#include "game/world/skin_definition.h"

#include <nlohmann/json.hpp>

namespace Client {

std::vector<const StepNode*> TutorialStepsDefinition::Steps() const {
    std::vector<const StepNode*> steps;
    for (const Engine::Asset<NodeGraphConfig>& chapter : Chapters)
        std::ranges::copy(chapter->EnabledSteps(), std::back_inserter(steps));
    return steps;
}

TutorialStepsConfig::TutorialStepsConfig(const Engine::AssetFile& file) {
    const Json tutorials = ParseJson(file.Read());
    for (const auto& tutorial : tutorials.items()) {
        if (Find(tutorial.key())) throw FormatError("There are two tutorials '" + tutorial.key() + "'");
        TutorialStepsDefinition& definition = _definitions.emplace_back();
        definition.Name = tutorial.key();
        for (const Json& address : tutorial.value())
            definition.Chapters.push_back(Engine::Assets::Get<NodeGraphConfig>(PlainText(address)));
    }
}

const TutorialStepsDefinition& TutorialStepsConfig::GetTutorialStepsDefinition(const SkinDefinition& skin) const {
    if (const TutorialStepsDefinition* found = Find(skin.TutorialConfigName)) return *found;
    throw KeyNotFoundError("There is no tutorial '" + skin.TutorialConfigName + "'");
}

const TutorialStepsDefinition* TutorialStepsConfig::Find(const std::string& name) const {
    for (const TutorialStepsDefinition& definition : _definitions)
        if (Text::EqualsIgnoreCase(definition.Name, name)) return &definition;
    return nullptr;
}

} // namespace Client
