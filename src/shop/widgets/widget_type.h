#pragma once

#include "core/types/enums.h"

namespace Client {

// The parts that a window can be made of. Each is a BaseWidget of the feature that it belongs to.
enum class WidgetType {
    None,
    VideoBonus,
    Buttons,
    ChestInfo,
    CommonText,
    RewardBeforeAfter,
    BgText,
    QuestPopup,
    GlowImageWithText = ChestInfo
};

// What shines behind a picture.
enum class GlowType { None, Glow1, Glow2, Glow3, Glow4, Glow5, Chest };

} // namespace Client

template <>
inline constexpr Vantor::Enums::Member Vantor::Enums::MoreMembers<Client::WidgetType>[] = {
    {"GlowImageWithText", Client::WidgetType::GlowImageWithText}};
