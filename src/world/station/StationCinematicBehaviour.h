/*
 * Declares a listener for acquired factories, which takes the place from the station's parcels and
 * the camera point from a pool.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/factories/FactoryModel.h"
#include "world/station/FactoriesManagerBehaviour.h"

class CinematicPoint;

/// Takes the camera to a factory that the player has just got.
class StationCinematicBehaviour : public VornethBehavior<PresentationContext> {
 public:
  // Must be set before OnEnable, or nothing is registered; the handler itself does not check it.
  engine::Ref<FactoriesManagerBehaviour> FactoriesManager;
  engine::Ref<CinematicPoint> CinematicPointPrefab;

  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnFactoryAcquired(const FactoryModel::OnFactoryAcquiredEvent& event);

  BOOST_DESCRIBE_CLASS(StationCinematicBehaviour, (), (FactoriesManager, CinematicPointPrefab), (), ())
};
