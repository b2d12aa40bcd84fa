#include "engine/device/Device.h"

#include <SDL.h>

#include <algorithm>

#include "engine/core/Identity.h"
#include "engine/files/Files.h"
#include "engine/files/KeptObject.h"
#include "engine/frame/Engine.h"
#include "engine/log/Logger.h"

namespace engine {
namespace {

std::string LoadId(const std::filesystem::path& file) {
  std::string id;
  ReadKept(file, [&](const std::string& text) {
    const bool isId = text.size() == 32 && text.find_first_not_of("0123456789abcdef") == std::string::npos;
    if (!isId) throw std::runtime_error("expected 32 hexadecimal digits");
    id = text;
  });
  if (!id.empty()) return id;
  id = NewId();
  WriteFile(file, id, Readers::ThisUser);
  return id;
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
