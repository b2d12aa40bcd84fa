/*
 * Writes or removes the small XML file that tells the next start which server to ask for its
 * endpoints. ConnectTo asks for the name of a development environment, ConnectToProd takes the
 * production host, and both restart the game once the file is written. The host names come from
 * the BackendHosts asset.
 */
#include "debug/options/DebugChangeEnvironmentBehaviour.h"

#include <boost/algorithm/string/replace.hpp>

#include "debug/options/RunningGame.h"
#include "engine/files/Files.h"
#include "ui/framework/game/dialogs/InputPopupBehaviour.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "utils/files/FileUtils.h"

namespace {

constexpr const char* DefaultEnvironment = "dev";

const BackendHosts& Hosts() { return *engine::Engine::Get().GetResources().Load<BackendHosts>("Configs/BackendHosts"); }

std::string DiscoveryUrl(const std::string& host) { return "https://" + host + "/get-endpoints"; }

// The ampersand has to go first: done last, it would turn "&lt;" into "&amp;lt;".
std::string EscapeXml(std::string text) {
  boost::replace_all(text, "&", "&amp;");
  boost::replace_all(text, "<", "&lt;");
  boost::replace_all(text, ">", "&gt;");
  return text;
}

}  // namespace

void DebugChangeEnvironmentBehaviour::ConnectTo() {
  const auto connect = [](const std::string& environment) {
    const std::optional<std::string> url = DevelopmentUrl(environment);
    if (!url)
      return FloatingNotificationTextProvider::ShowText("Only letters, digits, \"-\" and \".\" name an environment.");
    WriteConfigXml(*url);
    RunningGame().Restart();
  };
  Context()->PopupManager->Open<InputPopupBehaviour>()->Init("Environment", connect, DefaultEnvironment);
}

void DebugChangeEnvironmentBehaviour::ConnectToProd() {
  WriteConfigXml(DiscoveryUrl(Hosts().ProductionHost));
  RunningGame().Restart();
}

// Does not restart the game. A file that does not exist is no error.
void DebugChangeEnvironmentBehaviour::RemoveConfig() {
  std::filesystem::remove(FileUtils::GetPersistentPath(CONFIG_FILE_NAME));
}

std::optional<std::string> DebugChangeEnvironmentBehaviour::DevelopmentUrl(const std::string& environment) {
  // Letting a "/" through would end the host early and cut off the suffix. The unsigned type
  // matters, since isalnum is undefined for negative values.
  const auto fitsHost = [](unsigned char sign) { return std::isalnum(sign) != 0 || sign == '-' || sign == '.'; };
  if (!std::ranges::all_of(environment, fitsHost)) return {};
  // An empty name passes the check above and means "dev".
  return DiscoveryUrl(Hosts().DevelopmentHostPrefix + (environment.empty() ? DefaultEnvironment : environment) +
                      Hosts().DevelopmentHostSuffix);
}

void DebugChangeEnvironmentBehaviour::WriteConfigXml(const std::string& discoveryUrl) {
  engine::WriteFile(FileUtils::GetPersistentPath(CONFIG_FILE_NAME),
                    "<config>\n  <apiUrl>" + EscapeXml(discoveryUrl) + "</apiUrl>\n</config>\n");
}
