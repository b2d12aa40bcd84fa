/*
 * Fills a pooled list with the contracts of the event while the event runs and empties it
 * otherwise, running Show again at each change of the contract lists until Hide ends the
 * listening.
 */
#include "ui/popups/events/tabs/EventPopupContractsTabBehaviour.h"

#include <stdexcept>

void EventPopupContractsTabBehaviour::Awake() {
  LayoutAnimator =
      std::make_unique<decltype(LayoutAnimator)::element_type>(*ContractParent, ContractPrefab, WithoutCulling);
}

bool EventPopupContractsTabBehaviour::HasContent() const {
  return _eventData && _eventData->Definition->ContractListId != 0 &&
         _eventData->Availability().HasStarted(Context()->ServerTime());
}

void EventPopupContractsTabBehaviour::Show() {
  RegisterEvent<&EventPopupContractsTabBehaviour::OnContractListChanged>();
  // HasContent asks for a started event, Show for a running one, so a tab with content may still
  // have its list cleared here.
  if (!_eventData->Availability().IsRunning(Context()->ServerTime())) return LayoutAnimator->RemoveAllInstances();
  const ContractList* contracts =
      Context()->GetModel<IContractListModel>()->TryGetContractList(_eventData->Definition->ContractListId);
  if (contracts == nullptr) throw std::logic_error("Contracts tab can not be opened. Event has no contracts");
  LayoutAnimator->SetInstances(*contracts);
}

void EventPopupContractsTabBehaviour::Hide() {
  UnregisterEvent<&EventPopupContractsTabBehaviour::OnContractListChanged>();
}
