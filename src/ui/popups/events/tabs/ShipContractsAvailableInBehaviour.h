/*
 * Declares a countdown with two labels, one for the list's title and one for the time left; Init
 * sets both and Update refreshes the time.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/ShipContractListDefinition.h"

/// Counts down to the day on which a list of ship contracts opens.
class ShipContractsAvailableInBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> AvailableInLabel;
  engine::Ref<engine::Text> AvailableInTimeText;

  void Init(Row<ShipContractListDefinition> list);
  void Update() override;

 private:
  void UpdateTime() const;

  // Empty until Init, and Update does nothing before then.
  Row<ShipContractListDefinition> _contractListDefinition;

  BOOST_DESCRIBE_CLASS(ShipContractsAvailableInBehaviour, (), (AvailableInLabel, AvailableInTimeText), (), ())
};
