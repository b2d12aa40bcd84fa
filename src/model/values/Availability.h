#pragma once
#include <boost/describe.hpp>

#include "engine/time/DateTime.h"

/// The four instants of timed content, asked with the server's time.
struct Availability {
  DateTime ActivatesAt;  ///< from here the content is known
  DateTime StartsAt;     ///< from here it can be played
  DateTime EndsAt;       ///< from here it can only be finished
  DateTime ExpiresAt;    ///< from here it is gone

  bool HasActivated(DateTime serverTime) const { return serverTime >= ActivatesAt; }
  bool HasStarted(DateTime serverTime) const { return serverTime >= StartsAt; }
  bool HasEnded(DateTime serverTime) const { return serverTime >= EndsAt; }
  bool HasExpired(DateTime serverTime) const { return serverTime >= ExpiresAt; }

  bool IsValid(DateTime serverTime) const { return HasActivated(serverTime) && !HasExpired(serverTime); }
  bool IsPlayable(DateTime serverTime) const { return HasStarted(serverTime) && !HasEnded(serverTime); }
  bool IsRunning(DateTime serverTime) const { return HasStarted(serverTime) && !HasExpired(serverTime); }
  /// The time to finish and collect, after the end.
  bool IsExpiring(DateTime serverTime) const { return HasEnded(serverTime) && !HasExpired(serverTime); }

  /// Negative once the instant has passed.
  TimeSpan GetTimeUntilStarts(DateTime serverTime) const { return StartsAt - serverTime; }
  TimeSpan GetTimeUntilEnds(DateTime serverTime) const { return EndsAt - serverTime; }
  TimeSpan GetTimeUntilExpires(DateTime serverTime) const { return ExpiresAt - serverTime; }

  friend bool operator==(const Availability&, const Availability&) = default;
};
BOOST_DESCRIBE_STRUCT(Availability, (), (ActivatesAt, StartsAt, EndsAt, ExpiresAt))
