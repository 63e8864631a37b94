#pragma once

#include <string>

namespace Client {

enum class RateUsResult {
    None,          // there was no prompt, or somebody else has closed it
    Canceled,      // the cross
    Zero,          // rated without a star
    UnderMinStars, // one to three stars
    RateUs,        // four or five
    Later,
};

// What came of asking the player for a rating.
struct RateUsInfo {
    std::string FromScreen;
    std::string StarCount; // empty where no stars were offered
    RateUsResult Result = RateUsResult::None;

    bool operator==(const RateUsInfo&) const = default;
};

} // namespace Client
