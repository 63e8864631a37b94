#include "base/math/big_int.h"

#include "base/error.h"
#include "base/text/numbers.h"

#include <gmp.h>

#include <cmath>
#include <numbers>

namespace Vantor {

namespace {

void Invert(std::vector<std::uint8_t>& bytes) {
    for (std::uint8_t& byte : bytes) byte = static_cast<std::uint8_t>(~byte);
}

} // namespace

// A number on the heap.
struct BigInt::Large {
    Large() { mpz_init(Value); }
    Large(const Large& other) { mpz_init_set(Value, other.Value); }
    Large& operator=(const Large&) = delete;
    ~Large() { mpz_clear(Value); }

    // A number as GMP takes it; small ones are only dressed up for the call.
    class View {
    public:
        View(const BigInt& number) {
            if (number._large) {
                _value = number._large->Value;
                return;
            }
            const auto bits = static_cast<mp_limb_t>(number._small);
            // Negated as unsigned, because the lowest value has no positive twin in 64 bits: -2^63
            // gives the limb 2^63, and the sign goes into the size below.
            _limb = number._small < 0 ? -bits : bits;
            _value = mpz_roinit_n(_dressed, &_limb, number._small < 0 ? -1 : 1);
        }
        // A copy would still point at the limb and the dressed number of the first view.
        View(const View&) = delete;
        operator mpz_srcptr() const { return _value; }

    private:
        mp_limb_t _limb = 0;
        mpz_t _dressed;
        mpz_srcptr _value;
    };

    using Operation = void (*)(mpz_ptr result, mpz_srcptr a, mpz_srcptr b);
    static BigInt& Apply(Operation operation, BigInt& a, const BigInt& b) {
        // Both views are taken before a gets its heap number. Taken later, a small a would be read
        // as the fresh zero, and so would b in a += a. GMP may write a result over its own
        // operands.
        const View left(a), right(b);
        if (!a._large) a._large = new Large();
        operation(a._large->Value, left, right);
        return Settle(a);
    }

    template <class Function> static BigInt Make(const Function& fill) {
        BigInt number;
        number._large = new Large();
        fill(number._large->Value);
        Settle(number);
        return number;
    }

    // Takes a number that fits 64 bits off the heap.
    static BigInt& Settle(BigInt& number) {
        mpz_srcptr value = number._large->Value;
        // A number that stays large leaves _small stale, so look at _large before reading _small.
        if (!mpz_fits_slong_p(value)) return number;
        number._small = mpz_get_si(value);
        Free(std::exchange(number._large, nullptr));
        return number;
    }

    mpz_t Value;
};

// Settle reads values as long, and a View has room for a single limb.
static_assert(sizeof(long) == sizeof(std::int64_t) && GMP_NUMB_BITS == 64);

BigInt::Large* BigInt::Copy(const Large* large) { return new Large(*large); }
void BigInt::Free(Large* large) { delete large; }

BigInt& BigInt::operator+=(const BigInt& other) {
    std::int64_t sum;
    // The builtin writes to a local, so the old value is still there when Apply starts over:
    // 9223372036854775807 + 1 becomes a large 9223372036854775808.
    if (_large || other._large || __builtin_add_overflow(_small, other._small, &sum))
        return Large::Apply(mpz_add, *this, other);
    _small = sum;
    return *this;
}

BigInt& BigInt::operator-=(const BigInt& other) {
    std::int64_t difference;
    if (_large || other._large || __builtin_sub_overflow(_small, other._small, &difference))
        return Large::Apply(mpz_sub, *this, other);
    _small = difference;
    return *this;
}

BigInt& BigInt::operator*=(const BigInt& other) {
    std::int64_t product;
    if (_large || other._large || __builtin_mul_overflow(_small, other._small, &product))
        return Large::Apply(mpz_mul, *this, other);
    _small = product;
    return *this;
}

BigInt& BigInt::operator/=(const BigInt& other) {
    if (other == 0) throw ArgumentError("Division by zero", "other");
    // -2^63 / -1 is 2^63, which a plain division cannot hold, so the divisor -1 takes the way
    // through GMP.
    if (_large || other._large || other._small == -1) return Large::Apply(mpz_tdiv_q, *this, other);
    _small /= other._small;
    return *this;
}

BigInt& BigInt::operator%=(const BigInt& other) {
    if (other == 0) throw ArgumentError("Division by zero", "other");
    // Both ways give the remainder the sign of the dividend: -7 % 3 is -1.
    if (_large || other._large || other._small == -1) return Large::Apply(mpz_tdiv_r, *this, other);
    _small %= other._small;
    return *this;
}

std::strong_ordering operator<=>(const BigInt& a, const BigInt& b) {
    if (!a._large && !b._large) return a._small <=> b._small;
    return mpz_cmp(BigInt::Large::View(a), BigInt::Large::View(b)) <=> 0;
}

std::int64_t BigInt::ToInt64() const {
    if (_large) throw OverflowError(ToText(*this) + " does not fit 64 bits");
    return _small;
}

BigInt BigInt::FromDouble(double value) {
    if (!std::isfinite(value)) throw OverflowError(Vantor::ToText(value) + " is not a whole number");
    return Large::Make([&](mpz_ptr number) { mpz_set_d(number, value); });
}

double BigInt::ToDouble() const {
    if (!_large) return static_cast<double>(_small);
    // The 64 highest bits, the lowest of them set if anything follows, are rounded like the whole number.
    mpz_srcptr value = _large->Value;
    // A large number has at least 64 bits, so this cannot wrap below zero; for 2^63 it is 0.
    const std::size_t below = mpz_sizeinbase(value, 2) - 64;
    Large top;
    mpz_tdiv_q_2exp(top.Value, value, below);
    // 2^64 + 2049 drops one bit and leaves 2^63 + 1024, halfway between two doubles, which would
    // round down to even. The dropped 1 makes it 2^63 + 1025, and that rounds up, as the whole
    // number does.
    const std::uint64_t rest = mpz_scan1(value, 0) < below ? 1 : 0;
    const double magnitude = std::ldexp(static_cast<double>(mpz_get_ui(top.Value) | rest), static_cast<int>(below));
    return mpz_sgn(value) < 0 ? -magnitude : magnitude;
}

double BigInt::Log() const {
    if (!_large) return std::log(static_cast<double>(_small));
    long exponent = 0;
    // With the power of two kept apart, this also works where the number itself is beyond the
    // range of double.
    const double mantissa = mpz_get_d_2exp(&exponent, _large->Value);
    return std::log(mantissa) + static_cast<double>(exponent) * std::numbers::ln2;
}

std::optional<BigInt> BigInt::Parse(std::string_view text) {
    const bool negative = text.starts_with('-');
    if (negative || text.starts_with('+')) text.remove_prefix(1);
    if (text.empty() || text.find_first_not_of("0123456789") != std::string_view::npos) return {};
    return Large::Make([&](mpz_ptr number) {
        // Only digits are left here, so the conversion cannot fail. The copy supplies the closing
        // zero that GMP needs.
        mpz_set_str(number, std::string(text).c_str(), 10);
        if (negative) mpz_neg(number, number);
    });
}

std::string ToText(const BigInt& number) {
    if (!number._large) return std::to_string(number._small);
    mpz_srcptr value = number._large->Value;
    std::string text(mpz_sizeinbase(value, 10) + 2, '\0'); // room for a sign and the closing zero
    mpz_get_str(text.data(), 10, value);
    // The size in base 10 may be one digit too high, so the text is cut where it really ends.
    text.resize(text.find('\0'));
    return text;
}

BigInt BigInt::FromBytes(std::span<const std::uint8_t> bytes) {
    const bool negative = !bytes.empty() && bytes.back() >= 128;
    std::vector<std::uint8_t> magnitude(bytes.begin(), bytes.end());
    if (negative) Invert(magnitude);
    return Large::Make([&](mpz_ptr number) {
        mpz_import(number, magnitude.size(), -1, 1, 0, 0, magnitude.data());
        // Turning all bits over makes -1 - n of n: the byte 0x80 became 127 and gives -128 here.
        if (negative) mpz_com(number, number);
    });
}

std::vector<std::uint8_t> BigInt::ToBytes() const {
    // A negative number has the bytes of -1 - number, all bits turned over.
    BigInt magnitude = *this < 0 ? -1 - *this : *this;
    const Large::View value(magnitude);
    // 127 has 7 bits and takes one byte; 128 has 8 and takes two, or it would read back as -128.
    // Bytes that mpz_export leaves alone, as for 0, stay zero.
    std::vector<std::uint8_t> bytes(
        magnitude == 0 ? 1 : mpz_sizeinbase(value, 2) / 8 + 1); // the highest bit stays free for the sign
    mpz_export(bytes.data(), nullptr, -1, 1, 0, 0, value);
    if (*this < 0) Invert(bytes);
    return bytes;
}

double Divide(const BigInt& source, const BigInt& target) {
    const double a = source.ToDouble(), b = target.ToDouble();
    if (std::isfinite(a) && std::isfinite(b)) return a / b;
    // 10^400 and 10^399 are both infinite as doubles, but their logarithms differ by ln 10, which
    // gives about 10.
    return std::exp(source.Log() - target.Log());
}

} // namespace Vantor
