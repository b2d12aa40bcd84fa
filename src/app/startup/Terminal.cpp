/*
 * Prints each line to standard output, or hands it to the listener instead if one is set.
 */
#include "app/startup/Terminal.h"

#include <cstdio>

namespace {
std::function<void(const std::string&)> listener;
}

void Terminal::Say(std::string_view line) {
  if (listener) return listener(std::string(line));
  // A string_view need not end in a zero, so its length is passed along.
  std::printf("%.*s\n", static_cast<int>(line.size()), line.data());
  // Flushed at once, so the line shows even when output is buffered.
  std::fflush(stdout);
}

void Terminal::SetListener(std::function<void(const std::string&)> newListener) { listener = std::move(newListener); }
