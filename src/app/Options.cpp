#include "app/Options.h"

#include <charconv>
#include <initializer_list>
#include <string_view>

namespace {

/// Reads numbers with these marks between them: "640x480".
template <class T>
bool ReadNumbers(std::string_view text, std::string_view marks, std::initializer_list<T*> numbers) {
  const char* at = text.data();
  const char* const end = at + text.size();
  for (T* number : numbers) {
    const auto [next, error] = std::from_chars(at, end, *number);
    if (error != std::errc()) return false;
    at = next;
    if (marks.empty()) continue;
    if (at == end || *at != marks.front()) return false;
    marks.remove_prefix(1);
    ++at;
  }
  return at == end;
}

}  // namespace

std::optional<Options> Options::Read(int count, char** arguments) {
  Options options;
  for (int i = 1; i < count; i += 2) {
    const std::string_view name = arguments[i];
    if (i + 1 == count) return {};
    const std::string_view value = arguments[i + 1];
    bool isGood = true;
    if (name == "--data") {
      options.Data = value;
    } else if (name == "--server") {
      options.Server = value;
    } else if (name == "--link") {
      options.Link = value;
    } else if (name == "--as") {
      options.IsDeveloper = value == "developer";
      isGood = options.IsDeveloper || value == "player";
    } else if (name == "--city") {  // is for the server
      isGood = value == "plain" || value == "growing";
    } else if (name == "--scene") {
      options.Scene = value;
    } else if (name == "--screenshot") {
      options.Screenshot = value;
    } else if (name == "--frames") {
      isGood = ReadNumbers(value, "", {&options.Frames}) && options.Frames >= 0;
    } else if (name == "--size") {
      isGood = ReadNumbers(value, "x", {&options.Width, &options.Height}) && options.Width > 0 && options.Height > 0;
    } else if (name == "--touch") {
      Touch touch;
      const std::size_t at = value.find('@');
      isGood = at != std::string_view::npos && ReadNumbers(value.substr(0, at), ",", {&touch.X, &touch.Y}) &&
               ReadNumbers(value.substr(at + 1), "", {&touch.Frame});
      options.Touches.push_back(touch);
    } else {
      isGood = false;
    }
    if (!isGood) return {};
  }
  if (!options.Screenshot.empty() && options.Frames == 0) options.Frames = 60;
  return options;
}
