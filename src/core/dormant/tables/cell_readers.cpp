/*
 * Turns the text cells of a table row into typed values. TryGetValue picks the conversion by the
 * native type of the target and writes through an untyped pointer; the parsers above it answer
 * nothing for bad text, which it turns into an error of the row that names the column.
 * GetStringArray and GetDateTimeUTC read lists and dates on their own. A missing column reads as
 * empty text, and only the bool case tells the two apart.
 */
#include "core/dormant/tables/cell_readers.h"

#include "base/math/big_int.h"
#include "base/text/text.h"
#include "base/text/type_name.h"
#include "core/dormant/more_strings.h"
#include "core/text/strings.h"
#include "core/types/types.h"
#include "core/values/range.h"

#include <algorithm>
#include <cstdlib>

namespace Vantor {

namespace {

// Three answers: an empty or blank cell is false, while a word in neither list is nothing, so that
// a typing error is not taken for false.
std::optional<bool> ParseBool(std::string_view text) {
    constexpr std::string_view Yes[] = {"true", "1", "yes", "y", "+", "x"};
    constexpr std::string_view No[] = {"", "false", "0", "no", "n", "-"};
    const std::string word = Text::ToLower(Text::Trim(text));
    if (std::ranges::find(Yes, word) != std::end(Yes)) return true;
    if (std::ranges::find(No, word) != std::end(No)) return false;
    return std::nullopt;
}

// A number that is whole once its exponent is applied: "1.0", "1,5e3".
std::optional<BigInt> ParseBigInt(std::string_view text) {
    constexpr long long MostZeros = 100'000; // "1e999999999" is a slip of the hand, and would take all memory
    text = Text::Trim(text);
    const std::size_t mark = std::min(text.find_first_of("eE"), text.size());
    std::string digits(text.substr(0, mark));
    const auto exponent = mark < text.size() ? Text::ParseNumber<int>(text.substr(mark + 1)) : 0;
    if (!exponent) return std::nullopt;

    // "1,5e3" has exponent 3 and one digit behind the comma, so 15 gets 2 zeros: 1500. "1.0" comes
    // to -1, and 10 / 10 is 1. "1.5" comes to -1 too, but 15 leaves a remainder and is refused.
    long long zeros = *exponent; // to add behind the digits, or to take away
    if (const auto point = digits.find_first_of(".,"); point != std::string::npos) {
        zeros -= std::ssize(digits) - static_cast<long long>(point) - 1;
        digits.erase(point, 1);
    }
    const auto number = BigInt::Parse(digits);
    // The limit is tested before the power is built, as its text alone takes a byte for every
    // zero.
    if (!number || std::abs(zeros) > MostZeros) return std::nullopt;
    const BigInt power = *BigInt::Parse("1" + std::string(static_cast<std::size_t>(std::abs(zeros)), '0'));
    if (zeros >= 0) return *number * power;
    return *number % power == 0 ? std::optional(*number / power) : std::nullopt;
}

// One bound or two. The minus between them leaves none for a sign.
template <class R, class T> std::optional<R> MakeRange(const std::vector<T>& bounds) {
    if (bounds.empty() || bounds.size() > 2) return std::nullopt;
    // A single bound is both front and back: "5" is the range from 5 to 5, "3-7" the one from 3 to
    // 7.
    return R(bounds.front(), bounds.back());
}

} // namespace

// The value must point to a live object of exactly the type's native type, since the casts below
// check nothing. False means that the cell gave nothing and the object keeps what it held, which
// leaves a default in place.
bool TryGetValue(const RawTableRow& row, std::string_view column, const ValueType& type, void* value) {
    const std::optional<std::string_view> cell = row.RawValue(column);
    const std::string_view text = cell.value_or("");
    const auto is = [&](const std::type_info& native) { return *type.Native == native; };
    const auto set = [&]<class T>(std::optional<T> read, std::string_view target, std::string_view problem) {
        // The texts below share one order of arguments: column, cell, target. The range text has
        // no use for the cell and leaves {1} out.
        if (!read) throw row.MakeError(Text::Format(problem, column, text, target));
        *static_cast<T*>(value) = *std::move(read);
        return true;
    };
    constexpr std::string_view cannotConvert = "Cannot convert column '{0}' ({1}) to {2}!";
    constexpr std::string_view noRange = "Must be '{2}-{2}' or '{2}' in '{0}'";

    // A missing column leaves the value alone, but an empty cell that is there sets it to false.
    if (is(typeid(bool))) return cell && set(ParseBool(text), "bool", cannotConvert);
    // Both ranges stand before the test for empty text, so an empty or missing cell is an error
    // for them: it has no bounds.
    if (is(typeid(Range))) return set(MakeRange<Range>(Text::SplitIntArray(text, '-')), "int", noRange);
    if (is(typeid(RangeF))) return set(MakeRange<RangeF>(Text::SplitFloatArray(text, '-')), "float", noRange);

    // From here on an empty cell changes nothing, not even a string. It also returns before an
    // unsupported type would be reported.
    if (text.empty()) return false;
    if (is(typeid(int))) return set(Text::ParseNumber<int>(text), "int32", cannotConvert);
    if (is(typeid(float))) return set(Text::ParseNumber<float>(text), "float", cannotConvert);
    if (is(typeid(double))) return set(Text::ParseNumber<double>(text), "double", cannotConvert);
    if (is(typeid(BigInt))) return set(ParseBigInt(text), "BigInteger", cannotConvert);
    if (is(typeid(std::string))) {
        *static_cast<std::string*>(value) = text;
        return true;
    }
    // Every type that is handled by name has returned by now, so what is left must be an enum.
    if (!type.Enum) throw row.MakeError(Text::Format("Type '{0}' is not supported!", TypeName(*type.Native)));
    try {
        return type.SetInteger(value, Enums::ToValue(*type.Enum, text, true));
    } catch (const InvalidOperationError& error) {
        // Thrown anew through the row, so that the message names the column and the cell.
        throw row.MakeError(Text::Format("Cannot convert column '{0}' ({1}): {2}", column, text, error.what()));
    }
}

std::vector<std::string> GetStringArray(
    const RawTableRow& row, std::string_view column, bool optional, char separator) {
    const std::string_view text = row.RawValue(column).value_or("");
    // Looks at the cell and not at the pieces: a required cell that holds only separators passes
    // and gives an empty list.
    if (text.empty() && !optional) throw row.MakeMissingError(column);
    std::vector<std::string> pieces;
    for (const std::string_view piece : Text::Split(text, separator)) {
        if (!piece.empty()) pieces.emplace_back(piece);
    }
    return pieces;
}

DateTime GetDateTimeUTC(
    const RawTableRow& row, std::string_view column, std::string_view pattern, std::optional<DateTime> defaultValue) {
    const std::string_view text = row.RawValue(column).value_or("");
    const std::string_view trimmed = Text::Trim(text);
    if (const auto date = DateTime::Parse(trimmed, pattern)) return *date;
    // The default stands in for a missing or empty cell and also for a text that does not fit the
    // pattern. Only without one are these told apart, as a missing value or a failed conversion.
    if (defaultValue) return *defaultValue;
    if (text.empty()) throw row.MakeMissingError(column);
    // A cell of nothing but blanks is not empty and gets here; its message leaves out the pattern.
    throw row.MakeError(Text::Format("Cannot convert column '{0}' ({1}) to DateTime{2}!", column, text,
        trimmed.empty() ? "" : Text::Format(" ({0})", pattern)));
}

} // namespace Vantor
