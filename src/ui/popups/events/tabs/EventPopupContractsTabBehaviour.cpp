#include "ui/popups/events/tabs/EventPopupContractsTabBehaviour.h"

#include <stdexcept>

#include "app/managers/ArticleAnimatorManager.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"
#include "ui/popups/events/EventUtils.h"

void ContractListInstance::Init(const Shared<ContractSessionData>& contract) {
  const ArticleVO wanted = contract->Conditions;
  const std::int32_t stock = Context()->GetModel<IWarehouseModel>()->GetAmount(wanted.Id);
  const bool isComplete = stock >= wanted.Amount;
  MainStateMachine->SetState(isComplete ? StateCollectable : StateInProgress);
  ProgressBar->Value = isComplete ? 1 : static_cast<float>(stock) / static_cast<float>(wanted.Amount);
  ProgressLabel->Value = fmt::format("{}/{}", std::min(stock, wanted.Amount), wanted.Amount);
  CollectButton->OnClick.Set([contract] { OnCollectButtonClicked(*contract); });
  RequiredArticleButton->Init(wanted, true);
  if (const auto article = EventUtils::FirstArticle(contract->Reward))
    Reward.Set(Context()->AssetManager->GetArticleSprite(*article), std::to_string(article->Amount));
}

void ContractListInstance::OnCollectButtonClicked(const ContractSessionData& contract) {
  const std::optional<ArticleVO> article = EventUtils::FirstArticle(contract.Reward);
  Context()->ProcessCommand(CollectContractInput{contract.ContractListId, contract.ContractId});
  if (article) Context()->ArticleAnimatorManager->AnimateCollect(*article);
}

void EventPopupContractsTabBehaviour::Awake() {
  LayoutAnimator = std::make_unique<decltype(LayoutAnimator)::element_type>(*ContractParent, ContractPrefab, true, -1);
}

bool EventPopupContractsTabBehaviour::HasContent() const {
  return _eventData && _eventData->Definition->ContractListId != 0 &&
         _eventData->Availability().HasStarted(Context()->ServerTime());
}

void EventPopupContractsTabBehaviour::Show() {
  RegisterEvent<&EventPopupContractsTabBehaviour::OnContractListChanged>();
  if (!_eventData->Availability().IsRunning(Context()->ServerTime())) return LayoutAnimator->RemoveAllInstances();
  const ContractList* contracts =
      Context()->GetModel<IContractListModel>()->FindContractList(_eventData->Definition->ContractListId);
  if (contracts == nullptr) throw std::logic_error("Contracts tab can not be opened. Event has no contracts");
  LayoutAnimator->SetInstances(*contracts, true);
}

void EventPopupContractsTabBehaviour::Hide() {
  UnregisterEvent<&EventPopupContractsTabBehaviour::OnContractListChanged>();
}
