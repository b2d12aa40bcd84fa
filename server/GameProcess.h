#pragma once
#include <string>
#include <vector>

namespace server {

/// From now on the signals that ask a program to end wait for one of the functions below. Call it before any thread
/// starts.
void HoldSignals();

void WaitForSignal();

/// Runs the game until it ends, and gives its exit code. `setting` is added to its environment, "NAME=value". A signal
/// asks it to end, as closing its window does; a second Ctrl-C ends it at once. When the server itself is killed, the
/// game ends as well.
int RunGame(std::vector<std::string> command, std::string setting);

}  // namespace server
