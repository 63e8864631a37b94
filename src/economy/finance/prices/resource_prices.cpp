/*
 * Builds prices in a resource and works out what they cost. The fractional kind keeps its double
 * and becomes a whole number only in Cost(), while the exact kind is a BigInt throughout. CostOf
 * lets callers read a cost without knowing the kind of price.
 */
#include "economy/finance/prices/resource_prices.h"

#include "framework/helpers/math_extensions.h"
#include "framework/text/scientific_notation.h"

namespace Client {

// The cast of a null pointer is null too, so a missing price and a FreePrice both end at 0.
BigInt CostOf(const PricePtr& price) {
    const auto* resource = dynamic_cast<const IResourcePrice*>(price.get());
    return resource ? resource->Cost() : 0;
}

// Id belongs to the base struct, so it cannot stand in the initializer list and is set in the
// body.
GameResourcePrice::GameResourcePrice(GameResourceId id, double amount) : Amount(amount) { Id = std::move(id); }

std::shared_ptr<const GameResourcePrice> GameResourcePrice::Soft(double amount) {
    return std::make_shared<GameResourcePrice>(GameResourceId::SoftCurrency, amount);
}

std::shared_ptr<const GameResourcePrice> GameResourcePrice::Hard(double amount) {
    return std::make_shared<GameResourcePrice>(GameResourceId::HardCurrency, amount);
}

BigInt GameResourcePrice::Cost() const { return ToBigInteger(Amount); }

// Writes Amount, not Cost(), so the log is made from the value before its fraction is dropped.
std::string GameResourcePrice::LogText() const { return Id.Id() + "=" + ScientificNotation::ToShortString(Amount); }

GameResourceBigPrice::GameResourceBigPrice(GameResourceId id, BigInt amount) : Amount(std::move(amount)) {
    Id = std::move(id);
}

std::shared_ptr<const GameResourceBigPrice> GameResourceBigPrice::Soft(BigInt amount) {
    return std::make_shared<GameResourceBigPrice>(GameResourceId::SoftCurrency, std::move(amount));
}

std::shared_ptr<const GameResourceBigPrice> GameResourceBigPrice::Hard(BigInt amount) {
    return std::make_shared<GameResourceBigPrice>(GameResourceId::HardCurrency, std::move(amount));
}

std::string GameResourceBigPrice::LogText() const { return Id.Id() + "=" + ScientificNotation::ToShortString(Amount); }

} // namespace Client
