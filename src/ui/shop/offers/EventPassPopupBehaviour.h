#pragma once
#include "model/goals/UnlockedContentModel.h"
#include "model/shop/SpecialOffer.h"
#include "ui/shop/offers/OfferPopupBehaviour.h"

struct ItemVO;
struct MilestoneData;

/// Articles that are counted together.
struct TrackedArticle {
  engine::Ref<engine::Text> SumOfArticles;
  std::vector<std::int32_t> ArticleIds;
};
BOOST_DESCRIBE_STRUCT(TrackedArticle, (), (SumOfArticles, ArticleIds))

/// Sells the pass of an event, and adds up what its track holds.
class EventPassPopupBehaviour : public OfferPopupBehaviour {
 public:
  engine::Ref<engine::Image> BackgroundImage;
  engine::Ref<engine::Image> Gradient;
  engine::Ref<engine::Image> Footer;
  engine::Ref<engine::Image> OfferImage;
  std::string DebugOfferSpriteId;
  std::vector<TrackedArticle> TrackedArticles;

  void OnEnable() override { RegisterEvent<&EventPassPopupBehaviour::OnContentUnlocked>(); }
  void OnDisable() override { UnregisterEvent<&EventPassPopupBehaviour::OnContentUnlocked>(); }

  void Init(const Shared<SpecialOffer>& offer, const Shared<MilestoneData>& milestone);
  /// For a developer's button in the template: how another picture would look.
  void Debug_DownloadOfferImage() const;

 private:
  void FillTrackedArticles(const std::vector<ItemVO>& items);
  void OnContentUnlocked(const UnlockedContentModel::OnContentUnlocked&) { OnClosePopup(); }

  BOOST_DESCRIBE_CLASS(EventPassPopupBehaviour, (OfferPopupBehaviour),
                       (Debug_DownloadOfferImage, BackgroundImage, Gradient, Footer, OfferImage, DebugOfferSpriteId,
                        TrackedArticles),
                       (), ())
};
