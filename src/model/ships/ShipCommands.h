#pragma once
#include <boost/describe.hpp>
#include <cstdint>

#include "engine/time/DateTime.h"

/// The first ship of the harbour is accepted, in the state of `AcceptedAt`: when the button was pressed or the video
/// began.
struct ShipAcceptInput {
  DateTime AcceptedAt;
};
BOOST_DESCRIBE_STRUCT(ShipAcceptInput, (), (AcceptedAt))

struct ShipAcceptWithVideoRewardInput {
  DateTime AcceptedAt;
};
BOOST_DESCRIBE_STRUCT(ShipAcceptWithVideoRewardInput, (), (AcceptedAt))

struct ShipActivateInput {
  std::int32_t ShipId = 0;
};
BOOST_DESCRIBE_STRUCT(ShipActivateInput, (), (ShipId))

struct ShipRejectInput {
  std::int32_t ShipId = 0;
};
BOOST_DESCRIBE_STRUCT(ShipRejectInput, (), (ShipId))

struct ShipSpeedUpInput {
  std::int32_t ShipId = 0;
};
BOOST_DESCRIBE_STRUCT(ShipSpeedUpInput, (), (ShipId))
