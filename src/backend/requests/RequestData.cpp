/*
 * Sets up a request, guards its headers against duplicates and logs its timing.
 */
#include "backend/requests/RequestData.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/core/Identity.h"
#include "framework/logging/Log.h"

RequestData::RequestData(std::string url, ::RequestMethod requestMethod, bool isBinary)
    : Url(std::move(url)), RequestMethod(requestMethod), RequestId(engine::NewGuid()), IsBinary(isBinary) {}

void RequestData::AddHeader(std::string name, std::string value) {
  // Names are compared exactly, and the throw comes before Headers changes.
  if (std::ranges::find(Headers, name, &HttpHeaders::value_type::first) != Headers.end()) {
    throw std::invalid_argument("The request has a header " + name + " already");
  }
  Headers.emplace_back(std::move(name), std::move(value));
}

void RequestData::LogElapsedTime(std::string_view action) const {
  // No DebugData means that this request is not timed.
  if (DebugData == nullptr) return;
  Log::Debug(fmt::format("Request {} action: {} time: {}", Url, action, DebugData->Elapsed().ToText()), "Debug");
}
