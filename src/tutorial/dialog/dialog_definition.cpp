#include "tutorial/dialog/dialog_definition.h"

namespace Client {

const DialogEntryDefinition* DialogDefinition::WhoStands(DialogCharacterSide side, std::size_t phrase) const {
    for (const int direction : {-1, 1}) {
        for (auto i = static_cast<int>(phrase); i >= 0 && i < std::ssize(Items); i += direction) {
            if (Items[i].Side == side) return &Items[i];
            if (Items[i].ShowSingle) break;
        }
    }
    return nullptr;
}

} // namespace Client
