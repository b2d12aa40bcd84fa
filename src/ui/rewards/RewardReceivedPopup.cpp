#include "ui/rewards/RewardReceivedPopup.h"

#include "app/settings/RateBoxManager.h"
#include "model/jobs/JobModel.h"
#include "model/values/SpecialArticles.h"
#include "utils/scene/ObjectPool.h"

void RewardReceivedPopup::Init(const std::string& mainText, const RewardVO& reward) {
  StopAllRoutines();
  Header->Value = mainText;
  ObjectPool::ReturnChildrenInstancesToPool(*ArticleParent, ArticlePrefab);
  if (reward.IsEmpty()) return;

  const std::int32_t gainableXp = Context()->GetModel<IJobModel>()->GetMaxJobXp();
  for (ItemVO item : reward) {
    if (item.ToArticle().Id == SpecialArticles::Xp) {
      if (gainableXp < 1) continue;
      item.Amount = std::min(item.Amount, gainableXp);
    }
    ObjectPool::RetrieveInstanceFromPool(*ArticleParent, ArticlePrefab).Init(item);
  }
  StartRoutine(AutoClose());
}

engine::Routine RewardReceivedPopup::AutoClose() {
  co_await engine::Seconds(AutoCloseAfterSeconds);
  Context()->PopupManager->Close<RewardReceivedPopup>();
}

void RewardReceivedPopup::OnClose() { Context()->RateBoxManager->CheckAndTryToOpenRateBox(); }
