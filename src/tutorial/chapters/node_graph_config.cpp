#include "tutorial/chapters/node_graph_config.h"

#include "base/error.h"
#include "base/text/format.h"
#include "core/json/json_parser.h"
#include "tutorial/chapters/action_kinds.h"

#include <nlohmann/json.hpp>

#include <map>

namespace Client {

namespace {

// Runs `read`, and puts the place before what it throws.
void ReadAt(const std::string& place, const std::function<void()>& read) {
    try {
        read();
    } catch (const std::exception& error) {
        throw FormatError(place + ": " + error.what());
    }
}

class ChapterReader {
public:
    explicit ChapterReader(const Json& chapter) {
        for (int i = 0; const Json& node : chapter.at("nodes"))
            ReadAt(Text::Format("nodes[{0}]", i++), [&] { AddNode(NodeSettings(node)); });
        for (const auto& links : chapter.at("links").items())
            ReadAt("links." + links.key(), [&] { Find(links.key()).Inputs = links.value(); });
        for (auto& [name, node] : _named) ReadAt(name, [&] { Connect(node); });
        for (StepNode& step : Steps)
            if (step.Triggers.empty()) step.Triggers = {FindTriggerKind("StepCompletedNode")};
    }

    std::vector<StepNode> Steps;
    std::vector<NamedRecord> NamedRecords;

private:
    // A node that links can name: a step, a trigger, a condition, or one of logic.
    struct Named {
        std::string Type;
        std::optional<std::size_t> Step = {};
        const TriggerKind* Trigger = nullptr;
        std::optional<StepCondition> Condition = {}; // of a step: that it is passed; of logic: once it is combined
        std::vector<std::string> Inputs = {};
        bool IsBeingCombined = false;

        bool IsLogic() const { return Type == "AndCondition" || Type == "OrCondition" || Type == "NotCondition"; }
    };

    void AddNode(const NodeSettings& settings) {
        const std::string type = settings.Text("type");
        if (type == "CommentNode") {
            settings.Text("_comment");
        } else if (GuideAction action = CreateAction(type, settings)) {
            if (Steps.empty()) throw FormatError("An action must stand behind its step");
            Steps.back().Actions.push_back(std::move(action));
        } else {
            const std::string name = settings.Text("name");
            if (!_named.emplace(name, MakeNamed(type, settings)).second || name.empty())
                throw FormatError(type + " needs a name of its own");
        }
        settings.RequireAllRead();
        std::ranges::copy(settings.NamedRecords(), std::back_inserter(NamedRecords));
    }

    Named MakeNamed(const std::string& type, const NodeSettings& settings) {
        if (type == "StepNode") {
            StepNode& step = Steps.emplace_back();
            step.Id = settings.Get("_id", step.Id);
            step.Tutorial = settings.Get("_tutorial", step.Tutorial);
            step.Disabled = settings.Get("_disabled", step.Disabled);
            return {.Type = type, .Step = Steps.size() - 1, .Condition = StepIsPassed(step.Id)};
        }
        Named node{.Type = type, .Trigger = FindTriggerKind(type), .Condition = CreateCondition(type, settings)};
        if (!node.Trigger && !node.Condition && !node.IsLogic())
            throw FormatError("There is no kind of node '" + type + "'");
        return node;
    }

    Named& Find(const std::string& name) {
        const auto found = _named.find(name);
        if (found == _named.end()) throw FormatError("There is no node '" + name + "'");
        return found->second;
    }

    void Connect(Named& node) {
        if (node.IsLogic()) return void(ConditionOf(node));
        if (!node.Step && !node.Inputs.empty()) throw FormatError("Links can end only at steps and at logic");
        for (const std::string& name : node.Inputs) {
            Named& input = Find(name);
            if (input.Step && input.Step >= node.Step) throw FormatError("'" + name + "' is not an earlier step");
            if (input.Trigger)
                Steps[*node.Step].Triggers.push_back(input.Trigger);
            else
                Steps[*node.Step].Conditions.push_back(ConditionOf(input));
        }
    }

    const StepCondition& ConditionOf(Named& node) {
        if (node.Trigger) throw FormatError("A trigger is not a condition");
        if (node.Condition) return *node.Condition;
        if (std::exchange(node.IsBeingCombined, true)) throw FormatError("The links run in a circle");
        if (node.Type == "NotCondition" && node.Inputs.size() > 1) throw FormatError("NOT takes one link");

        std::vector<StepCondition> inputs;
        for (const std::string& name : node.Inputs) inputs.push_back(ConditionOf(Find(name)));
        const bool wantsAll = node.Type == "AndCondition", wantsAny = node.Type == "OrCondition";
        return node.Condition.emplace([=](Container& mission) {
            const auto holds = [&](const StepCondition& input) { return input(mission); };
            return wantsAll ? std::ranges::all_of(inputs, holds) : std::ranges::any_of(inputs, holds) == wantsAny;
        });
    }

    std::map<std::string, Named> _named;
};

} // namespace

NodeGraphConfig::NodeGraphConfig(const Engine::AssetFile& file) {
    ReadAt(file.Address, [&] {
        ChapterReader chapter(ParseJson(file.Read()));
        StepNodes = std::move(chapter.Steps);
        NamedRecords = std::move(chapter.NamedRecords);
    });
}

std::vector<const StepNode*> NodeGraphConfig::EnabledSteps() const {
    std::vector<const StepNode*> steps;
    for (const StepNode& step : StepNodes)
        if (!step.Disabled) steps.push_back(&step);
    return steps;
}

} // namespace Client
