#pragma once
#include <functional>
#include <string>

/// Tells the player that the game cannot go on, and offers the one way out.
class IServerErrorPopup {
 public:
  virtual ~IServerErrorPopup() = default;
  virtual void ShowInfo(const std::string& message, const std::string& actionName, std::function<void()> action) = 0;
  /// With a short code by which support finds the request.
  virtual void ShowError(const std::string& message, const std::string& hash, const std::string& actionName,
                         std::function<void()> action) = 0;
};

/// As long as the interface has no popups, errors stand on the terminal.
class TerminalErrorPopup final : public IServerErrorPopup {
 public:
  void ShowInfo(const std::string& message, const std::string& actionName, std::function<void()> action) override;
  void ShowError(const std::string& message, const std::string& hash, const std::string& actionName,
                 std::function<void()> action) override;
};
