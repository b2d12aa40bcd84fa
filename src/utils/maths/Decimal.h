#pragma once
#include <cstdint>
#include <string>
#include <string_view>

/// An exact decimal number, for prices with fractions: 100 at 0.07 cost 7, where binary fractions would ask for 8.
class Decimal {
 public:
  constexpr Decimal() = default;

  bool IsZero() const { return _digits == 0; }
  /// The smallest whole number not below this times `amount`; stops at the ends of the 32-bit range.
  std::int32_t TimesRoundedUp(std::int32_t amount) const;

  std::string ToText() const;
  /// Reads "-1.25" and "5e-05"; false for more digits than a price has.
  static bool FromText(std::string_view text, Decimal& result);
  /// Takes the 15 digits that a stored real is good for.
  static bool FromNumber(double number, Decimal& result);

  friend constexpr bool operator==(const Decimal&, const Decimal&) = default;

 private:
  std::int64_t _digits = 0;
  int _fraction = 0;  ///< how many of the digits stand behind the point; the last of them is never 0
};
