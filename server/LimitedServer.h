#pragma once
#include <cstddef>
#include <memory>

namespace httplib {
class Server;
}

namespace server {

constexpr std::size_t LongestBody = 2 << 20;

/// Reads only so much of a request, whoever sends it.
std::unique_ptr<httplib::Server> MakeLimitedServer();

}  // namespace server
