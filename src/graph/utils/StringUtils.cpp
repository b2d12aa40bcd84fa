/*
 * Formats whole numbers with dots, working on their decimal text.
 */
#include "graph/utils/StringUtils.h"

namespace Ostrel {

std::string StringUtils::GetDotFormat(std::int32_t number) {
  std::string text = std::to_string(number);
  const std::size_t firstDigit = number < 0 ? 1 : 0;
  // Goes from the right: "1234567" gets dots at 4 and 1. The sign is not counted, so "-123" stays
  // whole.
  for (std::size_t at = text.size(); at > firstDigit + 3;) text.insert(at -= 3, 1, '.');
  return text;
}

}  // namespace Ostrel
