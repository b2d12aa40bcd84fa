#pragma once
#include <boost/json.hpp>
#include <cstdint>
#include <string>

namespace server {

/// Thrown to refuse a request. Players see the message.
struct Refusal {
  std::int64_t Code;
  std::string Message;
  boost::json::value Context = nullptr;
};

}  // namespace server
