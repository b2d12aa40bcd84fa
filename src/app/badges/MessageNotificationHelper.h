/*
 * Declares the badge helper that recounts unread messages when the board changes.
 */
#pragma once
#include "app/badges/NotificationHelper.h"

/// Unread messages.
class MessageNotificationHelper final : public NotificationHelper {
 public:
  explicit MessageNotificationHelper(PresentationContext& context);
  void UpdateModel() override;
};
