/*
 * Holds the notices in a vector that Schedule and CancelAll alter and Save writes out; Initialize
 * merely sets a flag, which scheduling does not check.
 */
#pragma once
#include <filesystem>
#include <vector>

#include "engine/services/LocalNotifications.h"

namespace engine {

/// Writes down what a phone would show, and when.
class LocalNotificationList : public LocalNotifications {
 public:
  explicit LocalNotificationList(const std::filesystem::path& folder) : _file(folder / "notifications.json") {}

  bool IsInitialized() const override { return _isInitialized; }
  void Initialize() override { _isInitialized = true; }
  void Schedule(LocalNotification notification) override;
  void CancelAll() override;

 private:
  void Save() const;

  std::filesystem::path _file;
  // Starts empty in each run: the file is not read back, so Save writes only what this run has
  // scheduled.
  std::vector<LocalNotification> _scheduled;
  bool _isInitialized = false;
};

}  // namespace engine
