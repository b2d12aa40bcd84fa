/*
 * Declares a contract row for a list that hands each element its data through Init. The row keeps
 * no contract or stock in its fields; the contract lives on only in the click handler. Its state
 * names are described fields next to the state machine they are meant for.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/goals/ContractListModel.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/ImageTextPair.h"
#include "utils/layout/LayoutElements.h"

class RequiredArticleElementBehaviour;

/// One contract: how much of its article is in stock, and what it pays.
class ContractListInstance : public VornethBehavior<PresentationContext>,
                             public ILayoutElementInitiator<Shared<ContractSessionData>> {
 public:
  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateInProgress = "InProgress";
  std::string StateCollectable = "Collectable";
  engine::Ref<engine::Slider> ProgressBar;
  engine::Ref<engine::Text> ProgressLabel;
  ImageTextPair Reward;
  engine::Ref<engine::Button> CollectButton;
  engine::Ref<RequiredArticleElementBehaviour> RequiredArticleButton;

  // Reads the stock once. The row does not follow later changes by itself and needs another Init
  // to show them.
  void Init(const Shared<ContractSessionData>& contract) override;

 private:
  // Static, so the click handler needs the contract but no pointer to the row.
  static void OnCollectButtonClicked(const ContractSessionData& contract);

  BOOST_DESCRIBE_CLASS(ContractListInstance, (),
                       (MainStateMachine, StateInProgress, StateCollectable, ProgressBar, ProgressLabel, Reward,
                        CollectButton, RequiredArticleButton),
                       (), ())
};
