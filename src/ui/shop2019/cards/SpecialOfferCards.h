#pragma once

#include "model/definitions/DefinitionBase.h"
#include "ui/shop2019/ISpecialOffer.h"
#include "ui/shop2019/Shop2019ElementBehaviour.h"
#include "ui/shop2019/rewards/OfferElements.h"
#include "ui/shop2019/rewards/OfferRewardPanels.h"
#include "ui/shop2019/rewards/OfferWidgets.h"

class BuyButtonPrefabBehaviour;
class ShowOfferButtonBehaviour;
struct ContainerDefinition;

/// None for a pack without a container.
Row<ContainerDefinition> GetFirstContainer(const SpecialOffer& offer, const PresentationContext& context);
/// The shop steps aside while the roulette shows and sells a pack with a container.
void ShowOnTurntable(const Shared<SpecialOffer>& offer, PresentationContext& context);

/// A pack and the train in its container. Its template chooses what is shown: most fields may be none.
class GenericSpecialOfferElementBehaviour : public Shop2019ElementBehaviour, public ISpecialOffer {
 public:
  engine::Ref<ShopOfferConstraintsBehaviour> OfferConstraints;
  engine::Ref<engine::Text> NameText;
  engine::Ref<engine::Text> DescriptionText;
  /// The name gets the container's power for its "{0}".
  bool DisplayPowerNumber = false;
  std::vector<engine::Ref<engine::Graphic>> BackgroundColorGraphics;
  engine::Ref<engine::Image> OfferImage;
  ShopOfferRewardCustomizer Rewards;
  bool DisplayContainerReward = false;
  engine::Ref<ShowOfferButtonBehaviour> ShowOfferButton;
  engine::Ref<ShopOfferPackBadgeBehaviour> BadgePanel;
  engine::Ref<engine::SceneObject> SoldOutOverlay;
  engine::Ref<RegionElementBehaviour> VehicleRegion;
  engine::Ref<ShopOfferPackRarityElementBehaviour> VehicleRarity;
  engine::Ref<engine::Text> VehicleRarityLabel;
  engine::Ref<engine::Text> VehicleName;
  engine::Ref<CapacityElementBehaviour> VehicleCapacity;
  bool ShowOnlyMinimalVehicleCapacity = false;

  void Init(const Shared<SpecialOffer>& offer) override;
  bool HasId(std::int32_t id) const override;

 private:
  void UpdateConstraints();
  void UpdateRewards();
  void UpdateVehicleVisuals(const ContainerDefinition& container);
  void OnShowOfferButtonClicked();

  Shared<SpecialOffer> _specialOffer;

  BOOST_DESCRIBE_CLASS(GenericSpecialOfferElementBehaviour, (Shop2019ElementBehaviour),
                       (OfferConstraints, NameText, DescriptionText, DisplayPowerNumber, BackgroundColorGraphics,
                        OfferImage, Rewards, DisplayContainerReward, ShowOfferButton, BadgePanel, SoldOutOverlay,
                        VehicleRegion, VehicleRarity, VehicleRarityLabel, VehicleName, VehicleCapacity,
                        ShowOnlyMinimalVehicleCapacity),
                       (), ())
};

/// A pack that is bought on its card. It asks first when dispatchers of the pack are at work already.
class Shop2019SpecialOfferPackElementBehaviour : public Shop2019ElementBehaviour, public ISpecialOffer {
 public:
  engine::Ref<engine::Text> TitleText;
  engine::Ref<engine::Text> RemainingTimeText;
  engine::Ref<engine::Text> AvailableCountText;  ///< may be none
  engine::Ref<BuyButtonPrefabBehaviour> BuyButton;
  engine::Ref<engine::Button> ChanceInfoButton;
  std::vector<engine::Ref<engine::Image>> BackgroundImages;
  engine::Ref<engine::SceneObject> SoldOutOverlay;
  engine::Ref<ShopRewardItemIconsPanelBehaviour> ShopRewardItemIconsPanel;  ///< may be none
  engine::Ref<ShopRewardAmountsPanelBehaviour> ShopRewardAmountsPanel;      ///< may be none
  /// A part of the card, and no template.
  engine::Ref<ShopOfferPackBadgeBehaviour> BadgePrefab;

  void Init(const Shared<SpecialOffer>& offer) override;
  void Update() override;
  bool HasId(std::int32_t id) const override;

 private:
  void UpdateAvailableCount();
  void OnBuyButtonClicked();
  /// Empty when none of the pack's dispatchers is at work.
  std::string ActiveDispatchersWarning() const;
  void Buy();

  Shared<SpecialOffer> _specialOffer;
  std::int32_t _shownPurchaseCount = 0;
  bool _shownAsBuyable = false;

  BOOST_DESCRIBE_CLASS(Shop2019SpecialOfferPackElementBehaviour, (Shop2019ElementBehaviour),
                       (TitleText, RemainingTimeText, AvailableCountText, BuyButton, ChanceInfoButton, BackgroundImages,
                        SoldOutOverlay, ShopRewardItemIconsPanel, ShopRewardAmountsPanel, BadgePrefab),
                       (), ())
};
