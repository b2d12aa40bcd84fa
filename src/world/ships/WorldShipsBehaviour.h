#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"

/// Rejects the ship offers and contracts whose time has run out.
class WorldShipsBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Update() override;

 private:
  void CheckRegularShipExpiration();
  void CheckMarivoShipExpiration();

  BOOST_DESCRIBE_CLASS(WorldShipsBehaviour, (), (), (), ())
};
