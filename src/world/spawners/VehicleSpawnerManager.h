#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/shop/ShopModel.h"
#include "world/trains/AIEvents.h"

class AIAssignmentBehaviour;
class DailyRewardSpawnerBehaviour;
class PassOfferSpawnerBehaviour;
class SpecialOfferSpawnerBehaviour;
class WorldTrainsBehaviour;

/// Calls the special trains whenever the station is shown, and keeps the fleet off the port track while offers use it.
/// It must be enabled after its spawners and the station's rails.
class VehicleSpawnerManager : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<WorldTrainsBehaviour> WorldTrains;
  engine::Ref<DailyRewardSpawnerBehaviour> DailyRewardSpawner;  ///< may be none
  engine::Ref<SpecialOfferSpawnerBehaviour> SpecialOfferSpawner;
  engine::Ref<PassOfferSpawnerBehaviour> PassOfferSpawner;

  void OnEnable() override;
  void OnDisable() override;
  /// A new day brings a reward, and an offer's train leaves without a word when the offer ends.
  void Update() override;

  void ReservePortAiAssignment(std::size_t index, bool isReserved);
  bool IsPortAiAssignmentReserved(std::size_t index) const;

 private:
  AIAssignmentBehaviour& StationAssignment(std::size_t index) const;
  void RefreshReservation();
  void OnVehicleClicked(const AIEvents::OnVehicleClicked&) { RefreshReservation(); }
  /// Else the fleet would queue behind the new offer's train, which may stand there for days.
  void OnOfferReceived(const ShopModel::OnSpecialOfferReceivedEvent&) { RefreshReservation(); }

  BOOST_DESCRIBE_CLASS(VehicleSpawnerManager, (),
                       (WorldTrains, DailyRewardSpawner, SpecialOfferSpawner, PassOfferSpawner), (), ())
};
