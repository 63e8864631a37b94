#pragma once

#include "engine/assets.h"
#include "tutorial/chapters/node_settings.h"
#include "tutorial/chapters/step_node.h"

namespace Client {

// A chapter of the tutorial: a file of nodes and links, as docs/tutorial.md shows it.
struct NodeGraphConfig {
    static constexpr std::string_view Folders = "tutorial";

    // Throws FormatError for the first fault, and says where it stands.
    explicit NodeGraphConfig(const Engine::AssetFile& file);

    std::vector<const StepNode*> EnabledSteps() const;

    std::vector<StepNode> StepNodes; // in the order of the file
    std::vector<NamedRecord> NamedRecords;
};

} // namespace Client
