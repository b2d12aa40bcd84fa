#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/DefinitionBase.h"
#include "world/trains/AIEvents.h"

class WorldTrainsBehaviour;
struct TrainDefinition;

/// Base of those who bring a train that is not the player's to a platform, where it waits for a tap.
class SpecialTrainSpawnerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// Among the station's assignments.
  static constexpr std::size_t RewardAssignmentIndex = 0;
  static constexpr std::size_t PortAssignmentIndex = 1;

 protected:
  struct SpecialTrain {
    std::int32_t InstanceId = 0;  ///< negative
    Row<TrainDefinition> Definition;
    std::int32_t ArticleId = 0;
    DateTime Arrival;
    DateTime Expiry;
    std::size_t AssignmentIndex = 0;
  };

  /// The fallback locomotive when the game data lacks it; the error line then begins with `what`.
  Row<TrainDefinition> FindTrainDefinition(std::int32_t id, std::string_view what) const;
  void SpawnSpecialTrain(const SpecialTrain& train);
  /// The player may tap now, and the train stands loaded at its platform.
  bool IsTapOnWaitingTrain(const AIEvents::OnVehicleClicked& event) const;
  /// One that is still on its way runs through. Says whether there is such a train.
  bool SendAway(std::int32_t instanceId);

  engine::Ref<WorldTrainsBehaviour> _worldTrains;

  BOOST_DESCRIBE_CLASS(SpecialTrainSpawnerBehaviour, (), (), (_worldTrains), ())
};
