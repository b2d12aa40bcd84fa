#pragma once
#include "model/values/RewardVO.h"
#include "ui/shop2019/Shop2019ElementBehaviour.h"
#include "ui/shop2019/rewards/OfferElements.h"
#include "ui/shop2019/rewards/OverlayBehaviour.h"
#include "ui/shop2019/rewards/ShopOfferPackBadgeBehaviour.h"
#include "utils/scene/PooledElements.h"

/// Base of the cards that fill a row: big icons, a row and a column of small ones, and one button.
class OfferWideElementBehaviour : public Shop2019ElementBehaviour {
 public:
  /// What all trains of a container share; 0 where they differ.
  struct TrainTraits {
    std::int32_t Power = 0;
    std::int32_t Region = 0;
    std::int32_t Era = 0;
  };

  engine::Ref<engine::Button> MainBuyButton;
  engine::Ref<OverlayBehaviour> ProcessingOverlay;
  engine::Ref<engine::SceneObject> SoldOutOverlay;
  std::vector<engine::Ref<engine::Image>> ColorableImages;
  engine::Ref<engine::Image> TrainImage;  ///< may be none
  engine::Ref<engine::Text> TitleRichText;
  engine::Ref<engine::Text> SeeOfferButtonText;  ///< may be none
  engine::Ref<engine::Text> AvailableCountText;
  engine::Ref<engine::Transform> BigIconElementsRoot;
  engine::Ref<ShopRewardBigContainerIconElementBehaviour> BigContainerElementPrefab;
  engine::Ref<ShopRewardTrainIconElementBehaviour> TrainIconElementPrefab;
  engine::Ref<engine::Transform> OfferPackElementsRoot;
  engine::Ref<engine::Transform> OfferPackElementsVerticalRoot;
  engine::Ref<RegionElementBehaviour> RegionElementPrefab;
  engine::Ref<CapacityElementBehaviour> CapacityElementPrefab;
  engine::Ref<EraElementBehaviour> EraElementPrefab;
  engine::Ref<ShopOfferPackArticleElementBehaviour> ArticleElementPrefab;
  engine::Ref<ShopOfferPackRarityElementBehaviour> RarityElementPrefab;
  /// A part of the card, and no template.
  engine::Ref<ShopOfferPackBadgeBehaviour> BadgePrefab;
  bool ShowNonArticleElements = true;

 protected:
  virtual void OnBuyButtonClicked() = 0;
  void UpdateImageColors(const engine::Color& color);
  void ShowProcessingOverlay(bool enable, bool showText = true);
  void ShowSoldOutOverlay(bool enable);
  void SetAvailabilityCount(std::int32_t remaining, bool isInfinite);
  /// Of a reward that begins with a container of trains only.
  static TrainTraits GetPowerRegionAndEra(const RewardVO& reward);

  virtual void CreateBigIconsFromItems(const RewardVO& reward);
  virtual void CreateRewardIcons(const RewardVO& reward, const TrainTraits& traits);
  /// None for a reward without articles.
  void CreateArticleElements(const RewardVO& reward, const engine::Ref<engine::Transform>& root);

  PooledElements _elements;

  BOOST_DESCRIBE_CLASS(OfferWideElementBehaviour, (Shop2019ElementBehaviour),
                       (MainBuyButton, ProcessingOverlay, SoldOutOverlay, ColorableImages, TrainImage, TitleRichText,
                        SeeOfferButtonText, AvailableCountText, BigIconElementsRoot, BigContainerElementPrefab,
                        TrainIconElementPrefab, OfferPackElementsRoot, OfferPackElementsVerticalRoot,
                        RegionElementPrefab, CapacityElementPrefab, EraElementPrefab, ArticleElementPrefab,
                        RarityElementPrefab, BadgePrefab, ShowNonArticleElements),
                       (), ())
};
