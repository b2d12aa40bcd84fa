#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace engine {

/// Walks the forms of dates and durations, where a number has so many digits and no sign.
class Digits {
 public:
  explicit Digits(std::string_view text) : _rest(text) {}

  bool AtEnd() const { return _rest.empty(); }
  std::size_t Left() const { return _rest.size(); }
  bool Take(char expected) {
    if (_rest.empty() || _rest.front() != expected) return false;
    _rest.remove_prefix(1);
    return true;
  }
  /// Blanks and any of these others; says whether there were some.
  bool SkipBlanks(std::string_view others = {}) {
    const std::size_t before = _rest.size();
    constexpr std::string_view Blanks = " \t\r\n";
    while (!_rest.empty() && (Blanks.find(_rest.front()) != Blanks.npos || others.find(_rest.front()) != others.npos)) {
      _rest.remove_prefix(1);
    }
    return _rest.size() < before;
  }
  /// A word of the list, whole or by its first three letters, in any letter case: its place, or -1.
  int Name(std::span<const std::string_view> names) {
    std::string word;
    for (const char letter : _rest) {
      const char lower = static_cast<char>(letter | ' ');
      if (lower < 'a' || lower > 'z') break;
      word += lower;
    }
    for (std::size_t place = 0; !word.empty() && place < names.size(); ++place) {
      if (word != names[place] && word != names[place].substr(0, 3)) continue;
      _rest.remove_prefix(word.size());
      return static_cast<int>(place);
    }
    return -1;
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
