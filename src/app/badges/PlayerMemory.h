/*
 * Answers the IPlayerMemory questions from the preferences and notification managers, so that
 * model code can ask what was seen without knowing them. It stores no answers: each is read from a
 * manager at the time of the call.
 */
#pragma once
#include "app/badges/NotificationManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/settings/PlayerPrefsManager.h"
#include "model/core/IPlayerMemory.h"

/// What the managers know of what the player has seen, for the models' counts.
class PlayerMemory : public IPlayerMemory {
 public:
  explicit PlayerMemory(const PresentationContext& context) : _context(context) {}

  bool GetBool(const std::string& key, bool otherwise) const override {
    return _context.PlayerPrefsManager->GetBool(key, otherwise);
  }
  bool HasSeenDailyOfferExpireTime(DateTime expireAt) const override {
    return _context.PlayerPrefsManager->HasSeenDailyOfferExpireTime(expireAt);
  }
  bool HasSeenNotification(const std::string& identifier) const override {
    return _context.NotificationManager->HasSeenNotification(identifier);
  }

 private:
  // Not owned, so the context has to outlive this object.
  const PresentationContext& _context;
};
