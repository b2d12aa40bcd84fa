#pragma once
#include <string>

struct Url;

/// A server that was started together with this game serves nobody else: every request to it carries a key that only
/// the two have. It stands in no address, so whoever logs, keeps or opens one knows nothing of it.
namespace ServerKey {

constexpr const char* Header = "VRNT-Server-Key";

/// For the environment of the game, which no other user can read.
std::string Setting(const std::string& address, const std::string& key);
/// Leaves nothing of it there: neither what the game starts nor who looks at the game finds it.
void TakeFromEnvironment();
/// Empty for any other server.
std::string For(const Url& url);

}  // namespace ServerKey
