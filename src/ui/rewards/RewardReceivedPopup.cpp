/*
 * Lists received items, closes itself after a delay and then sends the listed articles flying.
 * Init fills the rows and remembers the article ones in _shown, and OnClose uses their positions
 * as starting points.
 */
#include "ui/rewards/RewardReceivedPopup.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/settings/RateBoxManager.h"
#include "model/jobs/JobModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/game/rewards/ItemExtensions.h"
#include "utils/scene/ObjectPool.h"

namespace {

/// A train is unlocked and given, a place is opened and has work at once: one picture says both.
bool IsShownByAnother(const ItemVO& item, const RewardVO& reward, PresentationContext& context) {
  // Only unlocked content can be left out, and only for an item of another type with the same
  // sprite, so two equal unlocks do not remove each other.
  if (item.Id != ItemType::UnlockedContent) return false;
  const auto spriteOf = [&](const ItemVO& each) { return ItemExtensions::GetVisuals(each, context).Sprite; };
  return std::ranges::any_of(
      reward, [&](const ItemVO& other) { return other.Id != item.Id && spriteOf(other) == spriteOf(item); });
}

}  // namespace

void RewardReceivedPopup::Init(const std::string& mainText, const RewardVO& reward) {
  // A timer from an earlier Init would otherwise close the new list too soon.
  StopAllRoutines();
  _shown.clear();
  Header->Value = mainText;
  ObjectPool::ReturnChildrenInstancesToPool(*ArticleParent, ArticlePrefab);
  if (reward.IsEmpty()) return;

  const std::int32_t gainableXp = Context()->GetModel<IJobModel>()->GetMaxJobXp();
  for (ItemVO item : reward) {
    if (IsShownByAnother(item, reward, *Context())) continue;
    if (item.ToArticle().Id == SpecialArticles::Xp) {
      if (gainableXp < 1) continue;
      // With 30 gainable, 50 Xp is listed as 30; with 0 gainable the row is skipped above.
      item.Amount = std::min(item.Amount, gainableXp);
    }
    ArticleItemBehaviour& element = ObjectPool::RetrieveInstanceFromPool(*ArticleParent, ArticlePrefab);
    element.Init(item);
    // Other kinds of item get a row but do not fly.
    if (item.Id == ItemType::Article) _shown.push_back({item.ToArticle(), &element});
  }
  StartRoutine(AutoClose());
}

engine::Routine RewardReceivedPopup::AutoClose() {
  co_await engine::Seconds(AutoCloseAfterSeconds);
  Context()->PopupManager->Close<RewardReceivedPopup>();
}

void RewardReceivedPopup::OnClose() {
  // The list is emptied before the loop, so closing again animates nothing twice.
  for (const Shown& shown : std::exchange(_shown, {})) {
    Context()->ArticleAnimatorManager->AnimateCollect(shown.Article, shown.Element->GetTransform().Position());
  }
  Context()->RateBoxManager->CheckAndTryToOpenRateBox();
}
