#include "backend/requests/RequestData.h"

#include <fmt/format.h>
#include <openssl/rand.h>

#include <algorithm>
#include <stdexcept>

#include "framework/logging/Log.h"

RequestData::RequestData(std::string url, ::RequestMethod requestMethod, bool isBinary)
    : Url(std::move(url)), RequestMethod(requestMethod), RequestId(NewGuid()), IsBinary(isBinary) {}

void RequestData::AddHeader(std::string name, std::string value) {
  if (std::ranges::find(Headers, name, &HttpHeaders::value_type::first) != Headers.end()) {
    throw std::invalid_argument("The request has a header " + name + " already");
  }
  Headers.emplace_back(std::move(name), std::move(value));
}

void RequestData::LogElapsedTime(std::string_view action) const {
  if (DebugData == nullptr) return;
  Log::Debug(fmt::format("Request {} action: {} time: {}", Url, action, DebugData->Elapsed().ToText()), "Debug");
}

std::string NewGuid() {
  unsigned char bytes[16];
  if (RAND_bytes(bytes, sizeof bytes) != 1) throw std::runtime_error("The system gives no random numbers");
  bytes[6] = (bytes[6] & 0x0f) | 0x40;
  bytes[8] = (bytes[8] & 0x3f) | 0x80;
  std::string text;
  for (std::size_t i = 0; i < sizeof bytes; ++i) {
    if (i == 4 || i == 6 || i == 8 || i == 10) text += '-';
    text += fmt::format("{:02x}", bytes[i]);
  }
  return text;
}
