/*
 * Fetches an address with a client of its own and writes the body to a file, which is touched only
 * after a success status.
 */
#include "backend/http/DownloadUtils.h"

#include <fmt/format.h>

#include "backend/http/HttpClient.h"
#include "engine/files/Files.h"
#include "engine/time/DateTime.h"
#include "framework/logging/Log.h"

engine::Task<> DownloadUtils::DownloadFile(std::string url, std::filesystem::path path) {
  // The tick count gives each call a new address. It follows a "?", so `url` must come without a
  // query.
  const std::string address = fmt::format("{0}?={1}", url, DateTime::UtcNow().Ticks());
  Log::Debug("Downloading file! url=" + address);
  HttpClient client({.AnswerSeconds = 10, .TotalSeconds = 10});
  const engine::Task<HttpResponse> sending = client.Send({.Url = address});
  const HttpResponse response = co_await sending;
  if (!response.IsSuccess()) {
    Log::Error("Error downloading file! url=" + address);
    co_return;
  }
  engine::WriteFile(path, response.Body);
  Log::Debug("File downloaded! path=" + path.string());
}
