/*
 * Keeps one key and the server it belongs to, and gives the key out only for addresses on that
 * server. TakeFromEnvironment must run before requests start, as nothing locks these variables.
 */
#include "backend/http/ServerKey.h"

#include <cstdlib>
#include <cstring>
#include <optional>

#include "backend/http/Url.h"

namespace {

constexpr const char* Name = "KELMOOR_SERVER_KEY";

std::optional<Url> keyedServer;
std::string serverKey;

}  // namespace

std::string ServerKey::Setting(const std::string& address, const std::string& key) {
  return std::string(Name) + "=" + key + " " + address;
}

void ServerKey::TakeFromEnvironment() {
  char* const setting = std::getenv(Name);
  if (setting == nullptr) return;
  const std::string text = setting;
  const std::size_t address = text.find(' ') + 1;
  serverKey = text.substr(0, address - 1);
  keyedServer = Url::Parse(text.substr(address));
  ::explicit_bzero(setting, text.size());
  ::unsetenv(Name);
}

std::string ServerKey::For(const Url& url) {
  return keyedServer && keyedServer->Covers(url) ? serverKey : std::string();
}
