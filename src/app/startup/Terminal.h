#pragma once
#include <functional>
#include <string>
#include <string_view>

/// Plain lines for the player on the terminal: what the game is doing, and where it stands.
namespace Terminal {

void Say(std::string_view line);
/// For tests: gets the lines instead.
void SetListener(std::function<void(const std::string& line)> listener);

}  // namespace Terminal
