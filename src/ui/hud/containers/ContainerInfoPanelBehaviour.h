#pragma once
#include "engine/time/DateTime.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/values/ArticleVO.h"

class BuyButtonPrefabBehaviour;
class NumberInputBehaviour;
class PresentationContext;
class RarityDropChancePanelBehaviour;
class RegionElementBehaviour;
class VideoRewardButtonBehaviour;

struct ContainerPanelParameters {
  Row<ContainerDefinition> Definition;
  std::optional<ArticleVO> Price = {};  ///< of one; none: CustomPrice is shown
  std::string PriceText = {};           ///< in place of its amount, beside its icon
  std::string CustomPrice = {};
  std::string AlsoInside = {};  ///< what else the price buys
  std::optional<std::int32_t> AvailableCount = {};
  std::optional<std::string> CustomAvailableCount = {};
  DateTime AvailableAt = {};
  DateTime EndsAt = DateTime::MaxValue();  ///< from then on it cannot be bought
  bool AllowMultiPurchase = false;
  engine::Delegate<int> OnBuyClick = {};  ///< with the amount; none: it cannot be bought
};

/// A container on offer: what it can give, what it costs, how many are left.
class ContainerInfoPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  static constexpr int MaxSinglePurchaseCount = 50;

  engine::Ref<BuyButtonPrefabBehaviour> BuyButton;
  engine::Ref<VideoRewardButtonBehaviour> VideoButton;
  engine::Ref<engine::Text> AvailableCountText;
  engine::Ref<engine::Text> AvailableInText;
  std::vector<engine::Ref<engine::Graphic>> BackgroundColorables;
  std::vector<engine::Ref<engine::Graphic>> TextColorables;
  // A template may leave these out.
  engine::Ref<NumberInputBehaviour> AmountInput;
  engine::Ref<engine::Text> RewardCountText;
  engine::Ref<engine::Text> RarityDropChanceText;
  engine::Ref<RarityDropChancePanelBehaviour> TrainRarities;
  engine::Ref<RarityDropChancePanelBehaviour> PartsRarities;
  engine::Ref<engine::Text> AlsoInsideText;
  engine::Ref<engine::Image> MainImage;
  engine::Ref<RegionElementBehaviour> RegionElement;

  void Init(const ContainerPanelParameters& parameters);

 private:
  void InitRarities(const ContainerDefinition& container);
  void InitRegion(const ContainerDefinition& container);
  void InitPrice();
  void SetArticlePrice(ArticleVO price);
  bool CanBuy() const;
  void InitCount();
  /// Once it can be had, also several at a time.
  void OnAvailable();
  void OnEnded();
  void OnAmountChanged(int amount);
  void Buy();

  ContainerPanelParameters _offer;
  int _amountToPurchase = 1;  ///< 0 while one types another

  BOOST_DESCRIBE_CLASS(ContainerInfoPanelBehaviour, (),
                       (BuyButton, VideoButton, AvailableCountText, AvailableInText, BackgroundColorables,
                        TextColorables, AmountInput, RewardCountText, RarityDropChanceText, TrainRarities,
                        PartsRarities, AlsoInsideText, MainImage, RegionElement),
                       (), ())
};
