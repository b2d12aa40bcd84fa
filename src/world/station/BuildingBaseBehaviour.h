#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/PointerEvents.h"
#include "framework/application/VornethBehavior.h"

/// A building that the player can tap.
class BuildingBaseBehaviour : public VornethBehavior<PresentationContext>, public engine::IPointerClickHandler {
 public:
  void OnPointerClick(engine::PointerEventData& pointer) override;
  virtual bool IsInteractionPossible() const = 0;
  virtual void BuildingClickAction() = 0;

  void OnBuildingClick();
  /// In place of the building's own.
  void SetClickAction(engine::Delegate<> action) { _onClickAction = std::move(action); }

 protected:
  /// Whether the game has that feature, and the player its level.
  static bool HasReachedFeature(std::int32_t featureId);
  /// The building's own action, for its marker.
  engine::Delegate<> MarkerAction() { return engine::Bind<&BuildingBaseBehaviour::BuildingClickAction>(this); }

 private:
  engine::Delegate<> _onClickAction;
};
