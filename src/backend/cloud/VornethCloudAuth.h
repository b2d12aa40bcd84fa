#pragma once
#include <string>

#include "engine/tasks/Task.h"
#include "framework/events/EventAggregator.h"

/// Signs the player into the cloud that keeps chat, profiles and changed texts.
class VornethCloudAuth : public engine::Lived {
 public:
  /// Comes with the next frame; also for a user who is still signed in from the last run.
  struct CloudAuthenticatedEvent : IEvent {};

  explicit VornethCloudAuth(engine::Ref<EventAggregator> events);

  bool IsSignedIn() const { return !_uid.empty(); }
  const std::string& Uid() const { return _uid; }
  /// Never fails: IsSignedIn tells how it went.
  engine::Task<> SignIn(std::string token);
  void SignOut();

 private:
  void AuthStateChanged();

  engine::Ref<EventAggregator> _events;
  std::string _uid;
};
