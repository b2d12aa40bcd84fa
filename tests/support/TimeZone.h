#pragma once
#include <cstdlib>
#include <ctime>
#include <string>

/// This program's clock stands in another time zone, such as "UTC" or "CET-1CEST,M3.5.0,M10.5.0/3".
class TimeZone {
 public:
  explicit TimeZone(const char* name) { Set(name); }
  ~TimeZone() { Set(_own.empty() ? nullptr : _own.c_str()); }
  TimeZone(const TimeZone&) = delete;
  TimeZone& operator=(const TimeZone&) = delete;

 private:
  static void Set(const char* name) {
    name == nullptr ? unsetenv("TZ") : setenv("TZ", name, 1);
    tzset();
  }

  const std::string _own = std::getenv("TZ") != nullptr ? std::getenv("TZ") : "";
};
