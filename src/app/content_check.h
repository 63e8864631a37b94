#pragma once

#include <string>
#include <vector>

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// Loads everything below content/ as the game does, but for the definitions, and brings nothing of it to life. Logs
// every fault, and tells whether there was none.
bool CheckAssets(Vantor::TypeRegistry& types);

// The descriptions with which records would be written and never come back: one that lacks a base through which
// documents hold it, and a record of the save without a type id.
std::vector<std::string> CheckDescriptions(Vantor::TypeRegistry& types);

} // namespace Client
