#pragma once

#include "base/files/data_folder.h"
#include "base/tasks/task.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Engine {

// A mail that the game begins, and the player finishes and sends.
struct Mail {
    struct File {
        std::string Name;
        std::vector<std::uint8_t> Bytes;
    };

    std::string Recipient, Subject, Body;
    std::optional<File> Attachment = {};
};

// Hands it to the player's mail program, and answers whether one has taken it. On a desktop it goes by way of
// Mail/Letter.draft.eml in the data folder. Only the player can read that, and the next start removes it.
Task<bool> ComposeAsync(const Mail& mail, const DataFolder& data);

} // namespace Engine
