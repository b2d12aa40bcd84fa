/*
 * Declares a button with a counter for dismantling trains in bulk. It reads its state again when
 * enabled, when a popup closes and after a confirmation.
 */
#pragma once
#include "engine/core/Shared.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class PresentationContext;
struct TrainData;

/// Dismantles all surplus trains of the first level at once, and says how many there are.
class MassDismantleButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> MainButton;
  engine::Ref<engine::Text> TrainsCount;

  void OnEnable() override;
  void OnDisable() override;
  void SetOnDismantleAction(engine::Delegate<> action) { _onMassDismantle = std::move(action); }

 private:
  void RefreshState();
  void OnPopupClosed(const OnPopupClosedEvent&) { RefreshState(); }
  void OnMassDismantleButtonClicked();
  void OnMassDismantleConfirmed(const std::vector<Shared<TrainData>>& trains);

  // Runs after each confirmation, even when the command was refused, so a call is no proof that
  // trains are gone. Setting another action replaces this one.
  engine::Delegate<> _onMassDismantle;

  BOOST_DESCRIBE_CLASS(MassDismantleButtonBehaviour, (), (MainButton, TrainsCount), (), ())
};
