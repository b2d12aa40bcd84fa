#pragma once
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/destinations/DestinationData.h"

class IDestinationModel : public IReadOnlyModel {
 public:
  /// The first one there that takes only so many trains, or none.
  virtual Shared<DestinationData> GetLimitTrainDestinationByRegion(std::int32_t regionId) const = 0;
};

/// The destinations: those that the server has given, and one at each location that the game data has one for.
class DestinationModel : public ModelOf<std::vector<Shared<DestinationSessionData>>>, public IDestinationModel {
 public:
  struct OnDestinationMultiplierChanged : IEvent {
    std::int32_t DestinationId = 0;
    std::int32_t MultiplierDelta = 0;  ///< the new value
  };

  void Init() override;
  /// Replaces the player's own multiplier; nothing for an unknown destination.
  void ChangeMultiplier(std::int32_t destinationId, std::int32_t multiplier);

  Shared<DestinationData> GetDestinationByLocationId(std::int32_t locationId) const;
  Shared<DestinationData> GetDestinationById(std::int32_t destinationId) const;
  Shared<DestinationData> GetLimitTrainDestinationByRegion(std::int32_t regionId) const override;

 private:
  void AddDestination(const Shared<DestinationSessionData>& session);
  void AddDefaultDestinations();

  std::vector<Shared<DestinationData>> _destinationDatas;
};
