#pragma once
#include <string>
#include <string_view>

namespace NumberExtensions {

/// From 100000 on with a letter for the thousands: "123.46K", "2.50M". In the format each "0" behind the point is a
/// digit that is always written and each "#" one that is dropped when it is zero; an empty one writes all there are.
std::string Humanize(float number, std::string_view format = "0.00");

inline std::string Humanize(int number, std::string_view format = "0.00") {
  return Humanize(static_cast<float>(number), format);
}

}  // namespace NumberExtensions
