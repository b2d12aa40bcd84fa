#include "ui/rewards/RewardReceivedPopup.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/settings/RateBoxManager.h"
#include "model/jobs/JobModel.h"
#include "model/values/SpecialArticles.h"
#include "utils/scene/ObjectPool.h"

void RewardReceivedPopup::Init(const std::string& mainText, const RewardVO& reward) {
  StopAllRoutines();
  for (const Shown& before : std::exchange(_shown, {})) Context()->ArticleAnimatorManager->Arrive(before.Article);
  Header->Value = mainText;
  ObjectPool::ReturnChildrenInstancesToPool(*ArticleParent, ArticlePrefab);
  if (reward.IsEmpty()) return;

  const std::int32_t gainableXp = Context()->GetModel<IJobModel>()->GetMaxJobXp();
  for (ItemVO item : reward) {
    if (item.ToArticle().Id == SpecialArticles::Xp) {
      if (gainableXp < 1) continue;
      item.Amount = std::min(item.Amount, gainableXp);
    }
    ArticleItemBehaviour& element = ObjectPool::RetrieveInstanceFromPool(*ArticleParent, ArticlePrefab);
    element.Init(item);
    if (item.Id != ItemType::Article) continue;
    _shown.push_back({item.ToArticle(), &element});
    Context()->ArticleAnimatorManager->SetOut(item.ToArticle());
  }
  StartRoutine(AutoClose());
}

engine::Routine RewardReceivedPopup::AutoClose() {
  co_await engine::Seconds(AutoCloseAfterSeconds);
  Context()->PopupManager->Close<RewardReceivedPopup>();
}

void RewardReceivedPopup::OnClose() {
  ArticleAnimatorManager& flights = *Context()->ArticleAnimatorManager;
  for (const Shown& shown : std::exchange(_shown, {})) {
    flights.AnimateCollect(shown.Article, shown.Element->GetTransform().Position());
    flights.Arrive(shown.Article);  // the flight counts by itself from here on
  }
  Context()->RateBoxManager->CheckAndTryToOpenRateBox();
}
