#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"

/// A place where a whistle can wait.
class PlayerStationPlatformBehaviour : public VornethBehavior<PresentationContext> {
 public:
  std::int32_t RailsCountToUnlockPlatform = 1;
  /// Kept by the whistle manager.
  bool IsEmpty = true;

  bool IsAvailable() const;

  BOOST_DESCRIBE_CLASS(PlayerStationPlatformBehaviour, (), (RailsCountToUnlockPlatform), (), ())
};
