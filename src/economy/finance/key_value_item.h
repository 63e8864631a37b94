#pragma once

#include "base/text/type_name.h"
#include "core/types/types.h"

namespace Client {

// One entry of a map, as the save holds it: { "key": "SoftCurrency", "value": "ZA==" }
template <class K, class V> struct KeyValueItem {
    K Key = {};
    V Value = {};

    // Once for each pair of types, by the feature that saves it first.
    static void Describe(TypeRegistry& types) {
        types.Describe<KeyValueItem>("Vantor.Client.Finance.Model.Storage." + TypeName<KeyValueItem>())
            .Member("Key", &KeyValueItem::Key)
            .Member("Value", &KeyValueItem::Value);
    }
};

} // namespace Client
