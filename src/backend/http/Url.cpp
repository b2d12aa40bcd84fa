/*
 * Splits addresses with curl's own parser, so the parts agree with what curl connects to, and
 * compares servers by them.
 */
#include "backend/http/Url.h"

#include <curl/curl.h>

#include <memory>

std::optional<Url> Url::Parse(const std::string& text) {
  const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parsed(curl_url(), &curl_url_cleanup);
  if (curl_url_set(parsed.get(), CURLUPART_URL, text.c_str(), CURLU_NON_SUPPORT_SCHEME) != CURLUE_OK) return {};
  const auto get = [&](CURLUPart part) {
    char* found = nullptr;
    const CURLUcode result = curl_url_get(parsed.get(), part, &found, CURLU_DEFAULT_PORT);
    std::string value = result == CURLUE_OK && found != nullptr ? found : "";
    curl_free(found);
    return value;
  };
  return Url{get(CURLUPART_SCHEME), get(CURLUPART_HOST), get(CURLUPART_PORT), get(CURLUPART_PATH)};
}

bool Url::IsLoopback() const {
  // Keeps a name such as "127.example.com" from counting as loopback.
  const bool isNumber = Host.find_first_not_of("0123456789.") == std::string::npos;
  return Host == "localhost" || Host == "[::1]" || (isNumber && Host.starts_with("127."));
}

bool Url::Covers(const Url& other) const {
  if (Host != other.Host) return false;
  // One way only: http on 80 covers https on 443, but not the reverse.
  return Port == other.Port || (Scheme == "http" && Port == "80" && other.Scheme == "https" && other.Port == "443");
}
