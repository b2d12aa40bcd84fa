/*
 * Declares the dispatcher card, whose owner calls Init to choose its look and connect its buttons;
 * before that a tap does nothing here.
 */
#pragma once
#include <string>

#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;
class StateMachineComponent;

/// The card beside the trains that leads to the shop's dispatchers.
class BottomDispatcherPanelInstanceBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<StateMachineComponent> DispatcherTypeStateMachine;
  // Init passes one of these two names to DispatcherTypeStateMachine, so they must match the
  // states set up there.
  std::string BuyState = "Buy";
  std::string ActivateState = "Activate";
  engine::Ref<engine::Button> BuyButton;
  engine::Ref<engine::Button> ActivateButton;

  void Init(bool isVideoDispatcher);

 private:
  void OnButtonClicked();

  BOOST_DESCRIBE_CLASS(BottomDispatcherPanelInstanceBehaviour, (),
                       (DispatcherTypeStateMachine, BuyState, ActivateState, BuyButton, ActivateButton), (), ())
};
