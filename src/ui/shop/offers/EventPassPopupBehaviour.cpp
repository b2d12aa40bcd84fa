/*
 * Fills the popup of an event pass and totals the articles along the event's track. Init gathers
 * the rewards of the milestone steps, scaled to the player's region, into one list.
 * FillTrackedArticles then writes one sum for each entry that the template tracks.
 */
#include "ui/shop/offers/EventPassPopupBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "backend/tracking/EventTracking.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/events/MilestoneModel.h"
#include "model/shop/ShopModel.h"
#include "ui/shop/offers/OfferDisplay.h"

namespace {

std::int64_t GetTrackedArticleSum(const std::vector<ItemVO>& items, const TrackedArticle& tracked) {
  std::int64_t sum = 0;
  for (const ItemVO& item : items) {
    // The count is 0 for an article that is not tracked, which drops it from the sum. With ids 3
    // and 7, the items 10 of 3, 5 of 7 and 2 of 9 add up to 10 + 5 + 0 = 15.
    if (item.Id == ItemType::Article) sum += item.Amount * std::ranges::count(tracked.ArticleIds, item.Value);
  }
  return sum;
}

}  // namespace

void EventPassPopupBehaviour::Init(const Shared<SpecialOffer>& offer, const Shared<MilestoneData>& milestone) {
  ShowOffer(offer);
  const OfferSpecialPackDefinition& pack = *offer->Definition;
  if (BackgroundImage) BackgroundImage->Color = pack.UiBackgroundColor();
  if (Gradient) Gradient->Color = pack.UiGradientColor();
  if (Footer) Footer->Color = pack.UiFooterColor();
  OfferDisplay::ShowPicture(OfferImage, pack.UiOfferImage, *Context());

  std::vector<ItemVO> items;
  for (const auto& step : milestone->RewardDefinitions) {
    // A step with articles may bring other items into the list too; GetTrackedArticleSum passes
    // over those.
    if (!step->Reward().HasItems(ItemType::Article)) continue;
    const RewardVO reward = Context()->GetModel<IShopModel>()->ScaleRewardArticlesByPlayerRegion(step->Reward());
    items.insert(items.end(), reward.begin(), reward.end());
  }
  FillTrackedArticles(items);
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateEventPassDetail(offer->TrackingReferenceId()));
}

void EventPassPopupBehaviour::Debug_DownloadOfferImage() const {
  OfferImage->Sprite = Context()->AssetManager->GetSprite(DebugOfferSpriteId);
}

void EventPassPopupBehaviour::FillTrackedArticles(const std::vector<ItemVO>& items) {
  for (const TrackedArticle& tracked : TrackedArticles) {
    const std::int64_t sum = GetTrackedArticleSum(items, tracked);
    // A sum of 0 blanks the label instead of showing "x0".
    OfferDisplay::SetText(tracked.SumOfArticles, sum < 1 ? "" : "x" + std::to_string(sum));
  }
}
