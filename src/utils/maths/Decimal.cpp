/*
 * Keeps a decimal as whole digits and a count of places, so 0.07 is 7 with 2 places, and reckons
 * in integers alone. FromNumber goes through text, so FromText is where both kinds of input are
 * checked and brought to the one form that comparison relies on.
 */
#include "utils/maths/Decimal.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>

namespace {

constexpr int MostDigits = 18;

constexpr std::int64_t PowerOfTen(int exponent) {
  std::int64_t power = 1;
  for (int i = 0; i < exponent; ++i) power *= 10;
  return power;
}

}  // namespace

std::int32_t Decimal::TimesRoundedUp(std::int32_t amount) const {
  const std::int64_t one = PowerOfTen(_fraction);
  const __int128 product = static_cast<__int128>(_digits) * amount;
  // Division cuts towards zero, so only a positive remainder needs one more: 0.07 times 101 is 707
  // / 100, which gives 8, while -125 / 100 is already rounded up at -1.
  const __int128 whole = product / one + (product % one > 0 ? 1 : 0);
  return static_cast<std::int32_t>(std::clamp<__int128>(whole, INT32_MIN, INT32_MAX));
}

std::string Decimal::ToText() const {
  // Padding leaves a digit before the point: 7 with 2 places becomes "007", then "0.07".
  std::string digits = fmt::format("{:0{}}", std::abs(_digits), _fraction + 1);
  if (_fraction > 0) digits.insert(digits.size() - static_cast<std::size_t>(_fraction), 1, '.');
  return _digits < 0 ? "-" + digits : digits;
}

bool Decimal::FromText(std::string_view text, Decimal& result) {
  int exponent = 0;
  if (const std::size_t mark = text.find_first_of("eE"); mark != text.npos) {
    std::string_view power = text.substr(mark + 1);
    if (power.starts_with('+')) power.remove_prefix(1);
    const auto [end, error] = std::from_chars(power.data(), power.data() + power.size(), exponent);
    if (error != std::errc() || end != power.data() + power.size()) return false;
    if (exponent < -MostDigits || exponent > MostDigits) return false;
    text = text.substr(0, mark);
  }
  std::string digits(text);
  if (const std::size_t point = digits.find('.'); point != digits.npos) {
    digits.erase(point, 1);
    // With the point gone, "1.25" is "125" and the exponent drops by 3 - 1 = 2.
    exponent -= static_cast<int>(digits.size() - point);
  }
  if (digits.size() > MostDigits + 1) return false;
  Decimal read;
  const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), read._digits);
  if (error != std::errc() || end != digits.data() + digits.size()) return false;

  // Equality compares the fields, so 1.50 must end as 15 with 1 place, like 1.5. A zero loses all
  // its places.
  for (; exponent < 0 && read._digits % 10 == 0; ++exponent) read._digits /= 10;
  for (; exponent > 0; --exponent) {
    if (std::abs(read._digits) >= PowerOfTen(MostDigits - 1)) return false;
    read._digits *= 10;
  }
  if (-exponent > MostDigits) return false;
  read._fraction = -exponent;
  // Stored only here, so a failed read leaves the caller's value as it was.
  result = read;
  return true;
}

bool Decimal::FromNumber(double number, Decimal& result) { return FromText(fmt::format("{:.15g}", number), result); }
