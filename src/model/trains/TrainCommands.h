/*
 * Inputs of the train commands, holding ids only; amounts, prices and times are worked out by the
 * commands from the models. Boost's descriptions make the fields visible to generic code, so a new
 * field has to be added to its macro as well.
 */
#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <vector>

/// Trains are named by their `InstanceId`.
struct DispatchTrainsToJobInput {
  std::int32_t TrainId = 0;
  // The place, not the job: the command looks up the active job there.
  std::int32_t JobLocationId = 0;
};
BOOST_DESCRIBE_STRUCT(DispatchTrainsToJobInput, (), (TrainId, JobLocationId))

struct DispatchTrainToDestinationInput {
  std::int32_t TrainId = 0;
  std::int32_t DestinationId = 0;
};
BOOST_DESCRIBE_STRUCT(DispatchTrainToDestinationInput, (), (TrainId, DestinationId))

struct SpeedUpTrainInput {
  std::int32_t TrainId = 0;
};
BOOST_DESCRIBE_STRUCT(SpeedUpTrainInput, (), (TrainId))

struct UnloadTrainInput {
  std::int32_t TrainId = 0;
};
BOOST_DESCRIBE_STRUCT(UnloadTrainInput, (), (TrainId))

struct UpgradeTrainInput {
  std::int32_t TrainId = 0;
};
BOOST_DESCRIBE_STRUCT(UpgradeTrainInput, (), (TrainId))

struct DismantleTrainInput {
  std::int32_t TrainId = 0;
};
BOOST_DESCRIBE_STRUCT(DismantleTrainInput, (), (TrainId))

struct DismantleTrainsInput {
  // One repeated or unfit id makes the command refuse the whole list.
  std::vector<std::int32_t> TrainIds;
};
BOOST_DESCRIBE_STRUCT(DismantleTrainsInput, (), (TrainIds))
