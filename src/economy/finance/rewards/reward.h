#pragma once

#include "base/text/type_name.h"

#include <memory>
#include <optional>

namespace Client {

// Something that the player is given. Each kind of reward is a described record, and has a RewardProcessor that knows
// how to grant it.
struct IReward {
    virtual ~IReward() = default;

    std::string ViewId;      // the picture that presents it, where its kind has none or another
    std::string AnalyticsId; // its name in reports
    std::string ViewVfx;     // an effect that is played with it

    // For the log: ToText(reward)
    virtual std::string LogText() const { return TypeName(typeid(*this)); }
    friend std::string ToText(const IReward& reward) { return reward.LogText(); }

protected:
    IReward() = default; // there are only rewards of certain kinds
};

// How definitions, components and screens hold a reward. It never changes, so all may share one.
using RewardPtr = std::shared_ptr<const IReward>;

// Rewards of which there can be more or less.
class IMultiplicable {
public:
    virtual ~IMultiplicable() = default;
    virtual RewardPtr GetMultiplied(float multiplier) const = 0;

protected:
    // The same reward with another amount, and without its effect: WithAmount(*this, &Reward::Amount, Amount * 2)
    template <class T, class V> static RewardPtr WithAmount(const T& reward, V T::* amount, V value) {
        auto copy = std::make_shared<T>(reward);
        (*copy).*amount = std::move(value);
        copy->ViewVfx.clear();
        return copy;
    }
};

// A multiplied copy; or the reward itself, when it cannot be multiplied or there is no multiplier.
template <std::derived_from<IReward> T>
std::shared_ptr<const T> Multiply(const std::shared_ptr<T>& reward, std::optional<float> multiplier) {
    const auto* multiplicable = dynamic_cast<const IMultiplicable*>(reward.get());
    if (!multiplicable || !multiplier) return reward;
    return std::dynamic_pointer_cast<const T>(multiplicable->GetMultiplied(*multiplier));
}

} // namespace Client
