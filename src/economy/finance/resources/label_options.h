#pragma once

#include "core/types/enums.h"

namespace Client {

// How a price or a reward is written. A rich label has the picture of its resource in front of the number.
enum class LabelOptions { None = 2, NonRich = 4, Default = None };

} // namespace Client

template <> inline constexpr bool Vantor::IsFlags<Client::LabelOptions> = true;
template <>
inline constexpr Vantor::Enums::Member Vantor::Enums::MoreMembers<Client::LabelOptions>[] = {
    {"Default", Client::LabelOptions::Default}};
