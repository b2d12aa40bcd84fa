#pragma once
#include <boost/describe.hpp>
#include <cstdint>

#include "engine/time/DateTime.h"

class IGameModelContext;
class ITripTarget;

enum class RouteType : std::int32_t { None, Job, Destination };
BOOST_DESCRIBE_ENUM(RouteType, None, Job, Destination)

/// A train's trip. Nothing ticks: whoever asks compares the arrival with the server's time.
struct RouteVO {
  ::RouteType RouteType = ::RouteType::None;
  std::int32_t DefinitionId = 0;  ///< the job location or the destination; 0 for a train that was never sent
  DateTime DepartureTime;
  DateTime ArrivalTime;

  /// A trip that starts at `time`.
  void SetValues(const ITripTarget& tripTarget, DateTime time);
  void ForceArrive(DateTime time) { ArrivalTime = time; }
  bool IsArrived(DateTime time) const { return ArrivalTime <= time; }
  /// 0 at the departure, 1 at the arrival; below and above outside of the trip.
  float GetCurrentTripProgress(DateTime time) const;

  friend bool operator==(const RouteVO&, const RouteVO&) = default;
};
BOOST_DESCRIBE_STRUCT(RouteVO, (), (RouteType, DefinitionId, DepartureTime, ArrivalTime))

namespace RouteExtensions {

/// The location on the map that the route leads to; 0 for none.
std::int32_t GetLocationId(const RouteVO& route, const IGameModelContext& context);

}  // namespace RouteExtensions
