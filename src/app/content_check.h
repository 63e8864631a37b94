#pragma once

namespace Vantor {
class TypeRegistry;
}

namespace Client {

// Loads everything below content/ as the game does, but for the definitions, and brings nothing of it to life. Logs
// every fault, and tells whether there was none.
bool CheckAssets(Vantor::TypeRegistry& types);

} // namespace Client
