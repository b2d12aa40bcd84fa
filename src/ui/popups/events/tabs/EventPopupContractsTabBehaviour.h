/*
 * Declares the contracts tab, whose two public references are the inputs from which Awake builds
 * the pooled layout that Show fills.
 */
#pragma once
#include <memory>

#include "model/goals/ContractListModel.h"
#include "ui/popups/events/EventPopupTab.h"
#include "ui/popups/events/tabs/ContractListInstance.h"
#include "utils/layout/LayoutAnimatorPooled.h"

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

  // Null until Awake has run, and Show uses it without a check, so Awake must come first.
  std::unique_ptr<LayoutAnimatorPooled<ContractListInstance, Shared<ContractSessionData>>> LayoutAnimator;

  BOOST_DESCRIBE_CLASS(EventPopupContractsTabBehaviour, (EventPopupTab), (ContractParent, ContractPrefab), (), ())
};
