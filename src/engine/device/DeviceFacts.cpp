#include "engine/device/DeviceFacts.h"

#include <SDL.h>
#include <sys/utsname.h>

#include <array>
#include <charconv>
#include <filesystem>
#include <fstream>
#include <utility>

namespace engine {
namespace {

/// What stands behind "name:" or "name=" in a file of such lines, without quotes.
std::string ReadEntry(const char* file, std::string_view name) {
  std::ifstream lines(file);
  for (std::string line; std::getline(lines, line);) {
    if (!line.starts_with(name)) continue;
    const std::size_t mark = line.find_first_of(":=");
    if (mark == std::string::npos) continue;
    const std::size_t start = line.find_first_not_of(" \t\"", mark + 1);
    if (start == std::string::npos) return {};
    return line.substr(start, line.find_last_not_of(" \t\"") + 1 - start);
  }
  return {};
}

std::string ReadLine(const char* file) {
  std::string line;
  std::ifstream stream(file);
  std::getline(stream, line);
  return line;
}

std::int32_t ToNumber(const std::string& text) {
  double number = 0;
  std::from_chars(text.data(), text.data() + text.size(), number);
  return static_cast<std::int32_t>(number);
}

std::string SystemLanguage() {
  constexpr std::array<std::pair<std::string_view, const char*>, 24> Names{{
      {"cs", "Czech"},    {"da", "Danish"},     {"de", "German"},    {"el", "Greek"},     {"en", "English"},
      {"es", "Spanish"},  {"fi", "Finnish"},    {"fr", "French"},    {"hu", "Hungarian"}, {"it", "Italian"},
      {"ja", "Japanese"}, {"ko", "Korean"},     {"nb", "Norwegian"}, {"nl", "Dutch"},     {"no", "Norwegian"},
      {"pl", "Polish"},   {"pt", "Portuguese"}, {"ro", "Romanian"},  {"ru", "Russian"},   {"sk", "Slovak"},
      {"sv", "Swedish"},  {"tr", "Turkish"},    {"uk", "Ukrainian"}, {"zh", "Chinese"},
  }};
  const std::string preferred = ReadSystemLocale().Language;
  if (preferred.empty()) return "English";
  for (const auto& [code, name] : Names) {
    if (code == preferred) return name;
  }
  return "Unknown";
}

}  // namespace

SystemLocale ReadSystemLocale() {
  const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> preferred(SDL_GetPreferredLocales(), &SDL_free);
  const auto textOf = [](const char* code) { return std::string(code == nullptr ? "" : code); };
  if (preferred == nullptr) return {};
  return {textOf(preferred->language), textOf(preferred->country)};
}

DeviceFacts ReadDeviceFacts() {
  DeviceFacts facts;
  utsname system{};
  ::uname(&system);
  facts.Platform = SDL_GetPlatform();
  facts.OperatingSystem =
      ReadEntry("/etc/os-release", "PRETTY_NAME") + " (" + system.sysname + " " + system.release + ")";
  facts.DeviceName = system.nodename;
  facts.DeviceModel = ReadLine("/sys/class/dmi/id/product_name");
  if (facts.DeviceModel.empty()) facts.DeviceModel = system.machine;
  facts.Language = SystemLanguage();
  facts.ProcessorType = ReadEntry("/proc/cpuinfo", "model name");
  facts.ProcessorCount = SDL_GetCPUCount();
  facts.ProcessorFrequency = ToNumber(ReadEntry("/proc/cpuinfo", "cpu MHz"));
  facts.SystemMemorySize = SDL_GetSystemRAM();
  return facts;
}

Reachability GetReachability() {
  Reachability best = Reachability::None;
  std::error_code error;
  for (const auto& entry : std::filesystem::directory_iterator("/sys/class/net", error)) {
    const std::string name = entry.path().filename();
    if (name == "lo" || ReadLine((entry.path() / "operstate").c_str()) == "down") continue;
    if (!name.starts_with("ww") && !name.starts_with("ppp")) return Reachability::Local;
    best = Reachability::Mobile;
  }
  return best;
}

}  // namespace engine
