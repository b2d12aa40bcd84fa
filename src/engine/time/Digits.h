#pragma once
#include <cstdint>
#include <string_view>

namespace engine {

/// Walks the fixed forms of dates and durations, where a number has so many digits and no sign or blank.
class Digits {
 public:
  explicit Digits(std::string_view text) : _rest(text) {}

  bool AtEnd() const { return _rest.empty(); }
  bool Take(char expected) {
    if (_rest.empty() || _rest.front() != expected) return false;
    _rest.remove_prefix(1);
    return true;
  }
  bool Number(std::size_t least, std::size_t most, std::int64_t& number) {
    std::size_t count = 0;
    number = 0;
    while (count < most && count < _rest.size() && _rest[count] >= '0' && _rest[count] <= '9') {
      number = number * 10 + (_rest[count++] - '0');
    }
    _rest.remove_prefix(count);
    return count >= least;
  }
  /// ".5" as a count of 100 ns; digits beyond the seventh are dropped. 0 when there is no fraction.
  std::int64_t Fraction() {
    if (_rest.size() < 2 || _rest[0] != '.' || _rest[1] < '0' || _rest[1] > '9') return 0;
    _rest.remove_prefix(1);
    std::int64_t ticks = 0;
    std::int64_t scale = 1'000'000;
    while (!_rest.empty() && _rest.front() >= '0' && _rest.front() <= '9') {
      ticks += (_rest.front() - '0') * scale;
      scale /= 10;
      _rest.remove_prefix(1);
    }
    return ticks;
  }

 private:
  std::string_view _rest;
};

}  // namespace engine
