/*
 * Declares the dock marker, its four states and the widgets for each. The state is recomputed as a
 * whole by Evaluate, while the drawing methods only read it together with the ship kept beside it.
 */
#pragma once
#include "engine/ui/Text.h"
#include "ui/framework/game/markers/MarkerBehaviour.h"

class StateMachineComponent;
struct ShipData;

enum class DockMarkerStates { Locked, Unlocked, Ticket, Ship };

// Lists the enumerators for the lookup of their names. One that is added above but not here would
// not be found by name in SetState.
BOOST_DESCRIBE_ENUM(DockMarkerStates, Locked, Unlocked, Ticket, Ship)

/// Over the dock: the level that opens it, the wait for a ship, the tickets that call one, or the ship that lies there.
class DockMarkerBehaviour : public MarkerBehaviour {
 public:
  DockMarkerStates CurrentState = DockMarkerStates::Locked;

  using MarkerBehaviour::Init;
  void Init(engine::Delegate<> onClickAction);
  void Update() override;

 private:
  // One template serves several event types; the event only triggers a new evaluation.
  template <class E>
  void OnChanged(const E&) {
    Evaluate();
  }
  DockMarkerStates GetNewState() const;
  void Evaluate();
  void SetState(DockMarkerStates state);
  void RefreshLook();
  void ShowTickets();
  void ShowShip();

  engine::Ref<engine::Image> LevelRequiredImage, OfferInProgressImage;
  engine::Ref<engine::Image> ShipBackgroundClickable, ShipOfferInProgress, ShipIcon;
  engine::Ref<engine::Text> LevelRequiredText, RemainingTimeText, ShipRemainingTimeText, TicketCountText,
      NextTicketText;
  engine::Ref<engine::Sprite> ShipOfferActivatedSprite, ShipCargoReadySprite, ShipActivateSprite;
  engine::Ref<StateMachineComponent> DockUnlockStateMachine;
  // The first ship in the model's list, or null when there is none; replaced on each Evaluate.
  Shared<ShipData> _shipData;
  bool _isInitialised = false;

  BOOST_DESCRIBE_CLASS(DockMarkerBehaviour, (MarkerBehaviour), (), (),
                       (LevelRequiredImage, OfferInProgressImage, ShipBackgroundClickable, ShipOfferInProgress,
                        ShipIcon, LevelRequiredText, RemainingTimeText, ShipRemainingTimeText, TicketCountText,
                        NextTicketText, ShipOfferActivatedSprite, ShipCargoReadySprite, ShipActivateSprite,
                        DockUnlockStateMachine))
};
