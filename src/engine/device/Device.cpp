#include "engine/device/Device.h"

#include <SDL.h>

#include <algorithm>

#include "engine/core/Identity.h"
#include "engine/files/Files.h"
#include "engine/frame/Engine.h"
#include "engine/log/Logger.h"

namespace engine {
namespace {

bool IsId(std::string_view text) {
  return text.size() == 32 && text.find_first_not_of("0123456789abcdef") == std::string_view::npos;
}

std::string LoadId(const std::filesystem::path& file) {
  if (std::filesystem::exists(file)) {
    const std::string known = ReadTextFile(file);
    if (IsId(known)) return known;
    const std::string beside = file.string() + ".damaged";
    WriteFile(beside, known, Readers::ThisUser);
    Logger::Write(LogType::Error,
                  file.string() + " is damaged: this device gets a new id. The old one is kept as " + beside);
  }
  const std::string made = NewId();
  WriteFile(file, made, Readers::ThisUser);
  return made;
}

bool IsOpen(std::string_view address) {
  constexpr std::string_view Allowed[] = {"http", "https", "mailto", "market"};
  const std::size_t colon = address.find(':');
  if (colon == std::string_view::npos) return false;
  std::string scheme(address.substr(0, colon));
  std::transform(scheme.begin(), scheme.end(), scheme.begin(), [](unsigned char c) { return std::tolower(c); });
  const bool isPlain =
      std::none_of(address.begin(), address.end(), [](unsigned char c) { return c <= ' ' || c == 127; });
  return isPlain && std::find(std::begin(Allowed), std::end(Allowed), scheme) != std::end(Allowed);
}

bool HasWindow() { return SDL_GetCurrentVideoDriver() != nullptr; }

}  // namespace

Device::Device() : Facts(ReadDeviceFacts()), _id(LoadId(Engine::Get().Options().DataFolder / "device-id")) {}

void Device::OpenUrl(const std::string& address) const {
  if (!IsOpen(address)) {
    Logger::Write(LogType::Error, "This address is not opened: " + address);
    return;
  }
  const auto& opener = Engine::Get().Options().UrlOpener;
  if (opener) return opener(address);
  if (SDL_OpenURL(address.c_str()) != 0) {
    Logger::Write(LogType::Error, "Cannot open " + address + ": " + SDL_GetError());
  }
}

void Device::OpenStorePage() const { OpenUrl("market://details?id=" + Engine::Get().Options().Identifier); }

std::string Device::GetClipboard() const {
  if (!HasWindow()) return _clipboard;
  const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), &SDL_free);
  return text.get();
}

void Device::SetClipboard(const std::string& text) {
  _clipboard = text;
  if (HasWindow()) SDL_SetClipboardText(text.c_str());
}

}  // namespace engine
