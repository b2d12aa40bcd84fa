/*
 * Declares the building blocks of offer cards, each a small component with widget references and
 * at least one Init that fills them. They keep no copy of the values they are given, so a further
 * Init with other values is all it takes to reuse one. Some take an id and look up the rest,
 * others just print the number they get.
 */
#pragma once
#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ItemVO.h"
#include "ui/framework/texts/ImageTextPair.h"

class PresentationContext;
class StateMachineComponent;
struct TrainDefinition;

// The icons and badges that offer cards are made of. They come from the pool: Init writes all that one shows.

/// A container with its number; a tap tells its chances.
class ShopRewardBigContainerIconElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> CountText;
  engine::Ref<engine::Button> TemporaryViewInfoButton;
  engine::Ref<StateMachineComponent> ContainerTypeStateMachine;
  // Both names are handed to ContainerTypeStateMachine, so they have to match its states.
  std::string PartsState = "Parts";
  std::string TrainState = "Train";
  // Init gives a sprite only to the image for the container's kind. The other keeps its old one,
  // so the state has to be set along with it.
  engine::Ref<engine::Image> TrainContainerImage;
  engine::Ref<engine::Image> PartsContainerImage;
  // If set, the name of the container type follows the number, and the text shows even for a
  // single container.
  bool ShowName = false;

  // Expects a container item, whose value is the container's id.
  void Init(const ItemVO& item, std::int32_t count);

  BOOST_DESCRIBE_CLASS(ShopRewardBigContainerIconElementBehaviour, (),
                       (CountText, TemporaryViewInfoButton, ContainerTypeStateMachine, PartsState, TrainState,
                        TrainContainerImage, PartsContainerImage, ShowName),
                       (), ())
};

// The picture of a train, found by its definition id.
class ShopRewardTrainIconElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> TrainThumbnail;

  void Init(std::int32_t trainDefinitionId);

  BOOST_DESCRIBE_CLASS(ShopRewardTrainIconElementBehaviour, (), (TrainThumbnail), (), ())
};

// An item with its amount and, where there is a label for it, its name.
class ShopOfferPackArticleElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  ImageTextPair ImageText;
  engine::Ref<engine::Text> ArticleName;  ///< may be none

  // Turned into an item first, so that articles and other items are shown by the same code.
  void Init(ArticleVO article) { Init(ItemVO::FromArticle(article)); }
  void Init(const ItemVO& item);

  BOOST_DESCRIBE_CLASS(ShopOfferPackArticleElementBehaviour, (), (ImageText, ArticleName), (), ())
};

// The rarity of a train. It takes the train's id and not the rarity itself.
class ShopOfferPackRarityElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> RarityImage;

  void Init(std::int32_t trainDefinitionId);

  BOOST_DESCRIBE_CLASS(ShopOfferPackRarityElementBehaviour, (), (RarityImage), (), ())
};

// Rarity and region of a train in one element. Unlike the separate badges for the two, its Init
// does not switch the object on, so a hidden one stays hidden.
class RarityAndRegionElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> RegionIdLabel;
  engine::Ref<engine::Image> RarityImage;

  void Init(const TrainDefinition& train);

  BOOST_DESCRIBE_CLASS(RarityAndRegionElementBehaviour, (), (RegionIdLabel, RarityImage), (), ())
};

class RegionElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> RegionNumberText;

  /// 1000 stands for the player's region.
  void Init(std::int32_t region);

  BOOST_DESCRIBE_CLASS(RegionElementBehaviour, (), (RegionNumberText), (), ())
};

// A capacity, alone or against its maximum. The overload for a train works out both numbers and
// hands them to the one with count and maximum.
class CapacityElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> CapacityCountText;

  // Writes the number alone, without a slash or a maximum.
  void Init(std::int32_t count);
  void Init(std::int32_t count, std::int32_t maximum);
  /// What the train carries when it comes with this power, and at its last level.
  void Init(const TrainDefinition& train, std::int32_t containerPower);

  BOOST_DESCRIBE_CLASS(CapacityElementBehaviour, (), (CapacityCountText), (), ())
};

// The picture of an era. Init changes the sprite only and leaves the visibility alone.
class EraElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> EraImage;

  void Init(std::int32_t eraId);

  BOOST_DESCRIBE_CLASS(EraElementBehaviour, (), (EraImage), (), ())
};

class PopulationElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> PopulationText;

  // Written without any grouping of digits: 12500 stays 12500.
  void Init(std::int32_t population) { PopulationText->Value = std::to_string(population); }

  BOOST_DESCRIBE_CLASS(PopulationElementBehaviour, (), (PopulationText), (), ())
};
