/*
 * Declares the card for one kind of train and the row that groups such cards under a region's
 * number and name. The card's fields are references to scene objects and sprites, which Init fills
 * or switches and which must be set before it runs. The row has no logic of its own and just
 * exposes its parts.
 */
#pragma once
#include <span>

#include "engine/core/Shared.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

class PresentationContext;
struct TrainData;
struct TrainDefinition;

/// The older card of a kind of train: a shadow until the player has one.
class TrainCardUiInstanceBehaviour : public engine::Component {
 public:
  engine::Ref<engine::Image> TrainImage;
  engine::Ref<engine::Text> TrainName;
  engine::Ref<engine::Text> TrainLevel;
  engine::Ref<engine::Text> TrainsCount;
  engine::Ref<engine::Text> TrainPower;
  engine::Ref<engine::SceneObject> IsTrainRewardLabel;
  engine::Ref<engine::Image> MultiImage;
  // Init switches this holder and the locked one in opposite ways, so one of the two is active at
  // a time.
  engine::Ref<engine::SceneObject> HolderNormalTrain;
  engine::Ref<engine::SceneObject> HolderLockedTrain;
  engine::Ref<engine::Image> RarityBackgroundImage;
  // Gets the rarity colour when the player has no such train; otherwise the colour goes to
  // RarityBackgroundImage.
  engine::Ref<engine::Image> LockedRarityBackgroundImage;
  engine::Ref<engine::Image> RarityImage;
  engine::Ref<engine::Image> UpgradeImage;
  engine::Ref<engine::Image> NewMarkImage;
  // Init does not touch the button, so a handler set on it stays when the card is filled again.
  engine::Ref<engine::Button> CardButton;
  // RaritySprite falls back to this one for a rarity that has no sprite field of its own.
  engine::Ref<engine::Sprite> RarityCommonSprite;
  engine::Ref<engine::Sprite> RarityRareSprite;
  engine::Ref<engine::Sprite> RarityEpicSprite;
  engine::Ref<engine::Sprite> RarityLegendarySprite;

  /// `owned` are the player's trains of this kind; the first one is told of.
  void Init(const PresentationContext& context, const TrainDefinition& kind, std::span<const Shared<TrainData>> owned);

 private:
  // Needs at least one train, since the name, level and power are read from the first.
  void ShowOwned(const PresentationContext& context, std::span<const Shared<TrainData>> owned);
  engine::Ref<engine::Sprite> RaritySprite(const TrainDefinition& kind) const;

  // Boost.Describe makes the listed members known by name at compile time; a new field has to be
  // added here to be seen by code that walks the description.
  BOOST_DESCRIBE_CLASS(TrainCardUiInstanceBehaviour, (),
                       (TrainImage, TrainName, TrainLevel, TrainsCount, TrainPower, IsTrainRewardLabel, MultiImage,
                        HolderNormalTrain, HolderLockedTrain, RarityBackgroundImage, LockedRarityBackgroundImage,
                        RarityImage, UpgradeImage, NewMarkImage, CardButton, RarityCommonSprite, RarityRareSprite,
                        RarityEpicSprite, RarityLegendarySprite),
                       (), ())
};

/// A region's row of such cards.
class TrainCardsRegionUiInstanceBehaviour : public engine::Component {
 public:
  engine::Ref<engine::Text> RegionNumberText;
  engine::Ref<engine::Text> RegionNameText;
  engine::Ref<engine::Transform> CardsParent;

  BOOST_DESCRIBE_CLASS(TrainCardsRegionUiInstanceBehaviour, (), (RegionNumberText, RegionNameText, CardsParent), (), ())
};
