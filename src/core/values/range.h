#pragma once

#include "core/json/json_forms.h"

#include <algorithm>
#include <string>

namespace Vantor {

// Whole numbers from Min up to and including Max: the levels that a rule is for, or how many of a thing there may be.
// Bounds given the wrong way round are exchanged.
class Range {
public:
    constexpr Range() = default;
    constexpr explicit Range(int constant) : _min(constant), _max(constant) {}
    constexpr Range(int from, int to) : _min(std::min(from, to)), _max(std::max(from, to)) {}

    constexpr int Min() const { return _min; }
    constexpr int Max() const { return _max; }

    constexpr bool IsInRange(int x) const { return _min <= x && x <= _max; }
    constexpr bool IsZero() const { return _min == 0 && _max == 0; }
    constexpr long long Length() const { return 1LL + _max - _min; } // how many numbers it has
    int GetMiddle() const;                                           // a half goes to the even neighbour
    float Lerp(float k) const;                                       // as that of RangeF
    int Clamp(int x) const { return std::clamp(x, _min, _max); }
    float Clamp(float x) const { return std::clamp(x, static_cast<float>(_min), static_cast<float>(_max)); }

    int GetRandom() const; // both bounds included

    bool operator==(const Range&) const = default;

private:
    int _min = 0, _max = 0;
};

// The same with fractions: a random delay in seconds, or how far a camera may go.
class RangeF {
public:
    constexpr RangeF() = default;
    constexpr explicit RangeF(float constant) : _min(constant), _max(constant) {}
    constexpr RangeF(float from, float to) : _min(std::min(from, to)), _max(std::max(from, to)) {}

    constexpr float Min() const { return _min; }
    constexpr float Max() const { return _max; }

    constexpr bool IsInRange(float x) const { return _min <= x && x <= _max; }
    constexpr bool IsZero() const { return _min == 0 && _max == 0; }
    constexpr float Length() const { return _max - _min; }
    constexpr float GetMiddle() const { return (_min + _max) / 2; }
    float Clamp(float x) const { return std::clamp(x, _min, _max); }
    float ClampDelta(float x, float delta) const; // as much of a step from x as stays inside

    float GetRandom() const; // both bounds included

    // Positions in the range as fractions: 0 is Min, 1 is Max, and what lies beyond counts as the nearer bound.
    float GetK(float x) const; // 0 when the range is a single number
    float Lerp(float k) const;

    // Bound by bound
    constexpr RangeF operator*(const RangeF& by) const { return {_min * by._min, _max * by._max}; }
    constexpr RangeF operator/(const RangeF& by) const { return {_min / by._min, _max / by._max}; }
    constexpr RangeF operator*(float k) const { return *this * RangeF(k); }
    constexpr RangeF operator/(float k) const { return *this / RangeF(k); }

    bool operator==(const RangeF&) const = default;

private:
    float _min = 0, _max = 0;
};

std::string ToText(const Range& range);  // "[1, 5]", or "[3]" for a single number
std::string ToText(const RangeF& range); // "[1.000, 2.500]"

// Documents hold [1, 5], or just 3 for a single number.
void WriteJson(JsonWriter& json, const Range& range);
void WriteJson(JsonWriter& json, const RangeF& range);
void ReadJson(const Json& json, Range& range);
void ReadJson(const Json& json, RangeF& range);

} // namespace Vantor
