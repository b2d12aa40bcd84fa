#include <charconv>
#include <cstdio>
#include <cstring>
#include <string>

#include "engine/frame/Engine.h"

namespace {

struct Options {
  int Frames = 0;  ///< 0 runs until the player leaves
  std::string Data = "data";
};

bool Parse(int count, char** arguments, Options& options) {
  for (int i = 1; i + 1 < count; i += 2) {
    const std::string_view name = arguments[i];
    const std::string_view value = arguments[i + 1];
    if (name == "--data") {
      options.Data = value;
    } else if (name != "--frames" ||
               std::from_chars(value.data(), value.data() + value.size(), options.Frames).ptr != value.end()) {
      return false;
    }
  }
  return count % 2 == 1;
}

}  // namespace

int main(int count, char** arguments) {
  Options options;
  if (!Parse(count, arguments, options)) {
    std::fprintf(stderr, "Usage: play [--frames N] [--data DIR]\n");
    return 2;
  }
  engine::Engine engine({.DataFolder = options.Data});
  for (int frame = 0; options.Frames == 0 || frame < options.Frames; ++frame) engine.Step();
  return 0;
}
