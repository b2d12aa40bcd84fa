#pragma once
#include <string>
#include <string_view>

/// Sends these bytes to a port of this machine, and gives all that comes back until the server ends the connection.
std::string Exchange(int port, std::string_view text);
