#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <string>

struct ChatMessageData {
  std::string Key;        ///< its place in the store; later messages have greater keys
  std::int64_t Time = 0;  ///< seconds since 1970
  std::string Pid;        ///< who wrote it
  std::string Txt;
  std::int32_t Del = 0;
};
BOOST_DESCRIBE_STRUCT(ChatMessageData, (), (Time, Pid, Txt, Del))
