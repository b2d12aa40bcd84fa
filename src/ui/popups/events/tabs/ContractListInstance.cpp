/*
 * Draws a contract row by comparing the stock of the wanted article with the amount asked for, and
 * sends the collect command on a click.
 */
#include "ui/popups/events/tabs/ContractListInstance.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/AssetManager.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"
#include "ui/popups/events/EventUtils.h"

void ContractListInstance::Init(const Shared<ContractSessionData>& contract) {
  const ArticleVO wanted = contract->Conditions;
  const std::int32_t stock = Context()->GetModel<IWarehouseModel>()->GetAmount(wanted.Id);
  const bool isComplete = stock >= wanted.Amount;
  MainStateMachine->SetState(isComplete ? StateCollectable : StateInProgress);
  // A stock of 3 out of 12 gives 0.25, and 15 out of 12 gives a full bar. A wanted amount of 0
  // counts as complete with an empty stock, so it is not divided by.
  ProgressBar->Value = isComplete ? 1 : static_cast<float>(stock) / static_cast<float>(wanted.Amount);
  // The stock is capped, so 15 out of 12 reads "12/12".
  ProgressLabel->Value = fmt::format("{}/{}", std::min(stock, wanted.Amount), wanted.Amount);
  // The handler holds the shared pointer itself, which keeps the contract alive until the click.
  CollectButton->OnClick.Set([contract] { OnCollectButtonClicked(*contract); });
  RequiredArticleButton->Init(wanted, true);
  if (const auto article = EventUtils::FirstArticle(contract->Reward))
    Reward.Set(Context()->AssetManager->GetArticleSprite(*article), std::to_string(article->Amount));
}

void ContractListInstance::OnCollectButtonClicked(const ContractSessionData& contract) {
  // Taken before the command runs, so the animation does not rely on the contract afterwards.
  const std::optional<ArticleVO> article = EventUtils::FirstArticle(contract.Reward);
  Context()->ProcessCommand(CollectContractInput{contract.ContractListId, contract.ContractId});
  if (article) Context()->ArticleAnimatorManager->AnimateCollect(*article);
}
