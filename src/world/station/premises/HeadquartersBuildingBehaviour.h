/*
 * Ties the building's look and its marker to the player's company, with one handler for each kind
 * of change and a shared check for the marker.
 */
#pragma once
#include "app/presentation/PlayerPresenter.h"
#include "model/player/PlayerModel.h"
#include "world/station/BuildingBaseBehaviour.h"

class CinematicPoint;

/// Grows with the company's rank and leads to the player's profile.
class HeadquartersBuildingBehaviour : public BuildingBaseBehaviour {
 public:
  // The field has the name of its class, hence the leading colons in the type. When it is empty,
  // no rank is shown.
  engine::Ref<::CinematicPoint> CinematicPoint;
  engine::Ref<engine::Transform> MarkerLocation;
  // Gates both the tap's action and the marker.
  std::int32_t FeatureId = 16;

  void Start() override;
  bool IsInteractionPossible() const override { return true; }
  void BuildingClickAction() override;

 private:
  void ShowRank(std::int32_t rank, bool waitForCamera);
  void EvaluateMarker();
  void OnRankClaimed(const PlayerModel::OnCompanyRankClaimed& event);
  void OnValueChanged(const PlayerModel::OnCompanyValueChanged&) { EvaluateMarker(); }
  void OnAvatarsChanged(const PlayerPresenter::IAvatarEvent&) { EvaluateMarker(); }

  BOOST_DESCRIBE_CLASS(HeadquartersBuildingBehaviour, (), (CinematicPoint, MarkerLocation, FeatureId), (), ())
};
