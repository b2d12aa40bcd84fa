#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;
class StateMachineComponent;
struct OnPopupClosedEvent;
struct OnPopupOpenedEvent;

/// How many trains are busy and when the next one is back; a tap opens and closes their list.
class TrainFleetPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateIdle = "Idle";
  std::string StateCollectable = "Collectable";
  std::string StateAllTrainsOccupied = "AllTrainsOccupied";
  std::string StateOnTrip = "OnTrip";
  engine::Ref<engine::SceneObject> BuyMorePanel;  ///< shown while the list is open
  engine::Ref<engine::Button> BuyMoreButton;
  engine::Ref<engine::Button> ShowTrainFleetButton;
  engine::Ref<engine::Text> TrainsCountText;
  engine::Ref<engine::Text> TimerText;
  /// Those that are off when the list first opens are left alone.
  std::vector<engine::Ref<engine::SceneObject>> HideWhenPanelIsOpened;

  void UpdateValues();

  void Start() override;
  /// What it showed when it was hidden is old.
  void OnEnable() override { UpdateValues(); }
  void Update() override;

 private:
  template <class E>
  void OnChange(const E&) {
    UpdateValues();
  }
  void OnPopupOpened(const OnPopupOpenedEvent& opened);
  void OnPopupClosed(const OnPopupClosedEvent& closed);
  void OnTrainListButtonClicked();
  void OnBuyMoreButtonClicked();
  void SetListOpen(bool isOpen);
  void SetActiveHudElements(bool active);
  void UpdateOccupiedTrainCountText(std::int32_t occupied, std::int32_t permanent, std::int32_t temporary);
  void SetPanelState(const std::string& state, const std::string& text);

  std::optional<std::vector<engine::Ref<engine::SceneObject>>> _hiddenByList;

  BOOST_DESCRIBE_CLASS(TrainFleetPanelBehaviour, (),
                       (MainStateMachine, StateIdle, StateCollectable, StateAllTrainsOccupied, StateOnTrip,
                        BuyMorePanel, BuyMoreButton, ShowTrainFleetButton, TrainsCountText, TimerText,
                        HideWhenPanelIsOpened),
                       (), ())
};
