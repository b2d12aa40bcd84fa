/*
 * Declares the owner of the badge helpers, which live from LateInit to Dispose.
 */
#pragma once
#include <memory>
#include <vector>

#include "app/presentation/Manager.h"

class NotificationHelper;

/// Counts what waits behind each button.
class NotificationHelperManager : public Manager {
 public:
  explicit NotificationHelperManager(PresentationContext& context);
  // Kept out of the header, where NotificationHelper is incomplete and could not be deleted.
  ~NotificationHelperManager() override;
  void LateInit() override;
  void Dispose() override;

 private:
  template <class... Helper>
  void Add();

  std::vector<std::unique_ptr<NotificationHelper>> _helpers;
};
