#pragma once

#include "base/namespace.h"

#include <compare>
#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Vantor {

// A whole number without limits: amounts of money and all that is counted with them. As long as it fits 64 bits it
// costs little more than a plain number.
class BigInt {
public:
    BigInt() = default;
    template <std::integral T>
        requires(std::signed_integral<T> || sizeof(T) < sizeof(std::int64_t))
    BigInt(T value) : _small(value) {}
    BigInt(const BigInt& other) : _small(other._small), _large(other._large ? Copy(other._large) : nullptr) {}
    BigInt(BigInt&& other) noexcept : _small(other._small), _large(std::exchange(other._large, nullptr)) {}
    BigInt& operator=(BigInt other) noexcept {
        std::swap(_small, other._small);
        std::swap(_large, other._large);
        return *this;
    }
    ~BigInt() {
        if (_large) Free(_large);
    }

    // Division cuts towards zero; dividing by zero throws ArgumentError.
    BigInt& operator+=(const BigInt& other);
    BigInt& operator-=(const BigInt& other);
    BigInt& operator*=(const BigInt& other);
    BigInt& operator/=(const BigInt& other);
    BigInt& operator%=(const BigInt& other);
    friend BigInt operator+(BigInt a, const BigInt& b) { return std::move(a += b); }
    friend BigInt operator-(BigInt a, const BigInt& b) { return std::move(a -= b); }
    friend BigInt operator*(BigInt a, const BigInt& b) { return std::move(a *= b); }
    friend BigInt operator/(BigInt a, const BigInt& b) { return std::move(a /= b); }
    friend BigInt operator%(BigInt a, const BigInt& b) { return std::move(a %= b); }
    BigInt operator-() const { return 0 - *this; }

    friend bool operator==(const BigInt& a, const BigInt& b) { return (a <=> b) == 0; }
    friend std::strong_ordering operator<=>(const BigInt& a, const BigInt& b);

    // Plain numbers. Both throw OverflowError for what does not fit: a number beyond 64 bits, infinity, not a number.
    std::int64_t ToInt64() const;
    static BigInt FromDouble(double value); // cut towards zero
    double ToDouble() const;                // the nearest one; infinity beyond the range
    double Log() const;                     // natural logarithm

    // Decimal digits, with a sign or without.
    static std::optional<BigInt> Parse(std::string_view text);
    friend std::string ToText(const BigInt& number);

    // The shortest two's-complement form, lowest byte first. 0 is one zero byte, and no bytes read as 0.
    static BigInt FromBytes(std::span<const std::uint8_t> bytes);
    std::vector<std::uint8_t> ToBytes() const;

private:
    struct Large;
    static Large* Copy(const Large* large);
    static void Free(Large* large);

    std::int64_t _small = 0;
    Large* _large = nullptr; // holds the number when it does not fit _small, and only then
};

// How many times `target` goes into `source`, with fractions and at any size: the progress towards an amount.
double Divide(const BigInt& source, const BigInt& target);

} // namespace Vantor
