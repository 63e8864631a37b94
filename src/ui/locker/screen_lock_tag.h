#pragma once

#include "core/values/text_id.h"

namespace Vantor {

// Names who holds the screen's lock, or who lifts it.
struct ScreenLockTag : TextId<ScreenLockTag> {
    static constexpr std::string_view TypeName = "Vantor.UI.Types.ScreenLockTag";
    using TextId::TextId;
};

} // namespace Vantor
