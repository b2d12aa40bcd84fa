#pragma once
#include <string>

#include "engine/device/DeviceFacts.h"

namespace engine {

/// The machine the game runs on.
class Device {
 public:
  Device();

  /// 32 hexadecimal digits, made at the first start and kept. It alone lets the player in: never log it.
  const std::string& Id() const { return _id; }
  DeviceFacts Facts;

  /// Opens a web, mail or store address in the program that the player uses for it. Any other kind is refused with a
  /// log line: addresses come from servers and texts.
  void OpenUrl(const std::string& address) const;
  /// This game's page in the store.
  void OpenStorePage() const;

  std::string GetClipboard() const;
  void SetClipboard(const std::string& text);

 private:
  std::string _id;
  std::string _clipboard;  ///< for a run without a window
};

}  // namespace engine
