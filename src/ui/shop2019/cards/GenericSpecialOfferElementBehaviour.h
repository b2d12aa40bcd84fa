/*
 * Declares a card that shows one special offer handed over through Init. Its public fields are
 * references into the card's template and switches set there, and the private update methods each
 * cover one part of the card. The train parts rest on a chain of lookups: the offer gives the
 * pack, the pack may give a container, and the container may give a train. As two of those steps
 * can yield none, code that follows the chain has to check each result before it goes on.
 */
#pragma once
#include "model/definitions/DefinitionBase.h"
#include "model/shop/SpecialOffer.h"
#include "ui/shop2019/ISpecialOffer.h"
#include "ui/shop2019/Shop2019ElementBehaviour.h"
#include "ui/shop2019/rewards/OfferElements.h"
#include "ui/shop2019/rewards/ShopOfferConstraintsBehaviour.h"
#include "ui/shop2019/rewards/ShopOfferPackBadgeBehaviour.h"
#include "ui/shop2019/rewards/ShopOfferRewardCustomizer.h"

// Used here only behind Ref and Row or as a reference parameter, so a forward declaration is
// enough. A source file that reads their members has to include their headers.
class ShopPriceElementBehaviour;
class ShowOfferButtonBehaviour;
struct ContainerDefinition;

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
  engine::Ref<ShopPriceElementBehaviour> PriceElement;

  void Init(const Shared<SpecialOffer>& offer) override;
  bool HasId(std::int32_t id) const override;

 private:
  const OfferSpecialPackDefinition& PackDefinition() const;
  /// The first of the pack; may be none.
  Row<ContainerDefinition> GetContainerDefinition() const;
  /// None for a container that names no trains.
  static Row<TrainDefinition> GetVehicleDefinition(const ContainerDefinition& container);
  void UpdateVisuals();
  void UpdateConstraints();
  void UpdateName();
  void UpdateRewards();
  void UpdateVehicleVisuals();
  // The container is a reference and has to exist, while the train is a Row and is none when
  // GetVehicleDefinition found no trains.
  void UpdateVehicleCapacity(const ContainerDefinition& container, const Row<TrainDefinition>& vehicle);
  void OnShowOfferButtonClicked();

  Shared<SpecialOffer> _specialOffer;

  // The list names all the public fields, since reflection sees only what is described. A new
  // field for the template has to be added here too.
  BOOST_DESCRIBE_CLASS(GenericSpecialOfferElementBehaviour, (Shop2019ElementBehaviour),
                       (OfferConstraints, NameText, DescriptionText, DisplayPowerNumber, BackgroundColorGraphics,
                        OfferImage, Rewards, DisplayContainerReward, ShowOfferButton, BadgePanel, SoldOutOverlay,
                        VehicleRegion, VehicleRarity, VehicleRarityLabel, VehicleName, VehicleCapacity,
                        ShowOnlyMinimalVehicleCapacity, PriceElement),
                       (), ())
};
