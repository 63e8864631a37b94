#pragma once

#include "base/namespace.h"

namespace Vantor {

enum class TooltipType { ChestDescription };

// What a tooltip is to show. Each kind has a class of its own.
class ITooltipViewModel {
public:
    virtual ~ITooltipViewModel() = default;
    virtual TooltipType Type() const = 0;
};

// The behaviour at the top of a tooltip's layout, which carries the label "Tooltip". Its pivot comes to lie on what was
// tapped.
class ITooltip {
public:
    virtual ~ITooltip() = default;
    virtual TooltipType Type() const = 0;
    virtual void SetInfo(const ITooltipViewModel& model) = 0;
};

} // namespace Vantor
