/*
 * Turns numbers into short text: Humanize scales large ones down by thousands and picks a letter,
 * Format writes the digits that the pattern asks for.
 */
#include "ui/framework/texts/NumberExtensions.h"

#include <fmt/format.h>

namespace {

std::string Format(float number, std::string_view format) {
  if (format.empty()) return fmt::format("{:.7g}", number);
  // Without a point the fraction comes out empty, so no decimals are written.
  const std::string_view fraction = format.substr(std::min(format.find('.'), format.size() - 1) + 1);
  std::string text = fmt::format("{:.{}f}", number, fraction.size());
  // With "0.##", 5 becomes "5.00", then "5." and finally "5".
  for (auto optional = std::ranges::count(fraction, '#'); optional > 0 && text.back() == '0'; --optional) {
    text.pop_back();
  }
  if (text.back() == '.') text.pop_back();
  return text;
}

}  // namespace

std::string NumberExtensions::Humanize(float number, std::string_view format) {
  if (number < 100000 || !std::isfinite(number)) return Format(number, format);

  constexpr std::string_view Suffixes = " KMGTPEZYabcd";  // as far as a float reaches
  // 123456 has a logarithm of about 5.09, a third of it cuts to 1, hence 123.456 and "K".
  const int thousands = static_cast<int>(std::log10(static_cast<double>(number)) / 3);
  const auto scaled = static_cast<float>(number / std::pow(1000.0, thousands));
  return Format(scaled, format) + Suffixes[static_cast<std::size_t>(thousands)];
}
