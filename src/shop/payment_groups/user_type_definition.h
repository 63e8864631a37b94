#pragma once

#include "core/values/db_entity_id.h"
#include "economy/catalogue/payment_group.h"

namespace Client {

// When the player has last paid money: never, longer ago than the time limit, or within it.
enum class TimeType { None = 0, After = 1, Before = 2 };

// A rule that puts players into a payment group. The first of the table that fits them counts.
struct UserTypeDefinition : IDbEntity {
    Client::TimeType TimeType = TimeType::None;
    int TimeValue = 0; // the time limit in seconds; that of the last row holds for all
    int MinPay = 0, MaxPay = 0;
    Client::PaymentGroup PaymentGroup = PaymentGroup::Low;

    // Above MinPay and up to MaxPay; 1 is above any MinPay. A row with only a MinPay takes all who are left.
    bool FitsPay(float average) const {
        const auto min = static_cast<float>(MinPay), max = static_cast<float>(MaxPay);
        if (average <= min && average >= max) return true;
        if (MinPay != 0 && MaxPay == 0) return average >= 0;
        return (average > min || average == 1) && average <= max;
    }
};

} // namespace Client
