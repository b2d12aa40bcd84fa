#pragma once

#include <memory>

#include "engine/ui/Slider.h"
#include "model/goals/ContractListModel.h"
#include "ui/framework/widgets/ImageTextPair.h"
#include "ui/popups/events/EventPopupTab.h"
#include "utils/layout/LayoutAnimatorPooled.h"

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

  void Init(const Shared<ContractSessionData>& contract) override;

 private:
  static void OnCollectButtonClicked(const ContractSessionData& contract);

  BOOST_DESCRIBE_CLASS(ContractListInstance, (),
                       (MainStateMachine, StateInProgress, StateCollectable, ProgressBar, ProgressLabel, Reward,
                        CollectButton, RequiredArticleButton),
                       (), ())
};

class EventPopupContractsTabBehaviour : public EventPopupTab {
 public:
  engine::Ref<engine::RectTransform> ContractParent;
  engine::Ref<ContractListInstance> ContractPrefab;

  const char* Identifier() const override { return EventPopupTabs::Contracts; }
  void Awake() override;
  /// Throws when a running event has no list.
  void Show() override;
  void Hide() override;
  bool HasContent() const override;

 private:
  void OnContractListChanged(const ContractListModel::IContractListChangeEvent&) { Show(); }

  std::unique_ptr<LayoutAnimatorPooled<ContractListInstance, Shared<ContractSessionData>>> LayoutAnimator;

  BOOST_DESCRIBE_CLASS(EventPopupContractsTabBehaviour, (EventPopupTab), (ContractParent, ContractPrefab), (), ())
};
