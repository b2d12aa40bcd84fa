/*
 * Declares the panels that together describe one train of the depot, and the component that
 * animates the price of an upgrade. A panel holds references to its widgets and gets the train or
 * definition through Init; it keeps no copy of either, so the caller decides when to show it anew.
 * Buttons report back through the delegates passed in, which leaves the upgrading and dismantling
 * itself to the caller. The animator needs no such call, as it follows the upgrade event.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "framework/application/VornethBehavior.h"
#include "model/trains/TrainModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/widgets/ImageTextPair.h"

class ArticleAnimatorTargetBehaviour;
class ArticleColorItemBehaviour;
class DisabledButtonCallback;
class PresentationContext;
class StateMachineComponent;

/// Name, rarity, era and region of a train.
class DepotTrainHeaderBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> TrainNameText;
  // Shows the ordering number of the region, not an id from its definition.
  engine::Ref<engine::Text> RegionIdText;
  engine::Ref<engine::Text> RegionNameText;
  ImageTextPair RarityPair;
  ImageTextPair EraPair;
  // On for a train whose IsNew was still set when Init ran.
  engine::Ref<engine::SceneObject> NewIndicator;
  engine::Ref<engine::SceneObject> EventShipIndicator;  ///< may be none, like its logo
  engine::Ref<engine::Image> EventLogo;

  /// The train, if there is one, counts as seen from now on.
  void Init(const TrainDefinition& definition, const Shared<TrainData>& train);

  BOOST_DESCRIBE_CLASS(DepotTrainHeaderBehaviour, (),
                       (TrainNameText, RegionIdText, RegionNameText, RarityPair, EraPair, NewIndicator,
                        EventShipIndicator, EventLogo),
                       (), ())
};

/// Level and power of a train, and what the next level brings and costs.
class DepotTrainCapacityPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> LevelValueRichText;
  engine::Ref<engine::Text> CapacityValueRichText;
  engine::Ref<engine::Slider> CurrentCapacitySlider;
  // Shows the share of the highest power that the next level would reach, so it is level with or
  // ahead of CurrentCapacitySlider as long as power grows with the level.
  engine::Ref<engine::Slider> PostUpgradeCapacitySlider;
  engine::Ref<engine::Image> ColoredSliderImage;
  // Parent of the price items; they are returned to the pool and fetched again at each Init.
  engine::Ref<engine::Transform> RequiredUpgradePartsParent;
  // Hidden at the last level, where LevelMaximumReachedText takes its place.
  engine::Ref<engine::Button> UpgradeButton;
  engine::Ref<engine::Text> LevelMaximumReachedText;
  engine::Ref<ArticleColorItemBehaviour> ArticleItemPrefab;
  // Colours the gain of the next level, in the level text as well as in the power text.
  engine::Color ColorUpgradable;
  engine::Color ColorMaxCapacity;
  // Takes the place of the two colours above once the last level is reached.
  engine::Color ColorFullyUpgraded;
  engine::Color ColorMissingArticle;

  // onUpgrade also runs when the player cannot pay, since the button only changes its look; the
  // receiver has to deal with that case.
  void Init(const TrainData& train, engine::Delegate<> onUpgrade);

 private:
  // isMaxed must agree with the train's level: if it is false, the power of level + 1 is looked
  // up.
  void ShowPower(const TrainData& train, bool isMaxed);
  void ShowPrice(const TrainData& train);

  BOOST_DESCRIBE_CLASS(DepotTrainCapacityPanelBehaviour, (),
                       (LevelValueRichText, CapacityValueRichText, CurrentCapacitySlider, PostUpgradeCapacitySlider,
                        ColoredSliderImage, RequiredUpgradePartsParent, UpgradeButton, LevelMaximumReachedText,
                        ArticleItemPrefab, ColorUpgradable, ColorMaxCapacity, ColorFullyUpgraded, ColorMissingArticle),
                       (), ())
};

/// The picture of a train, and what dismantling it gives or why it cannot be done.
class DepotTrainPreviewPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> BackgroundImage;
  engine::Ref<engine::Button> PreviewTrainButton;
  engine::Ref<engine::Image> TrainImage;
  engine::Ref<engine::Transform> DismantleRewardPartsParent;
  // Not interactable while there is an objection; the reason then stands in
  // DismantleObjectionText.
  engine::Ref<engine::Button> DismantleButton;
  engine::Ref<engine::Text> DismantleObjectionText;
  // Receives the key of the objection, or an empty one when dismantling is possible.
  engine::Ref<DisabledButtonCallback> DismantleObjectionFloatingText;
  engine::Ref<ArticleColorItemBehaviour> ArticleItemPrefab;

  void Init(const TrainData& train, engine::Delegate<> onDismantle);
  // Separate from Init, which does not touch this button, so the action stays when the panel is
  // filled again.
  void SetPreviewButtonListener(engine::Delegate<> action) { PreviewTrainButton->OnClick.Set(std::move(action)); }

  BOOST_DESCRIBE_CLASS(DepotTrainPreviewPanelBehaviour, (),
                       (BackgroundImage, PreviewTrainButton, TrainImage, DismantleRewardPartsParent, DismantleButton,
                        DismantleObjectionText, DismantleObjectionFloatingText, ArticleItemPrefab),
                       (), ())
};

/// A kind that the player does not own. A contractor who gives it as a reward says so.
class DepotTrainNotOwnedPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<StateMachineComponent> StoryJobRewardMachine;  ///< "CommonTrain", "UnlockableTrain"
  engine::Ref<engine::Button> NotOwnedPreviewButton;
  engine::Ref<engine::Image> TrainImage;
  engine::Ref<engine::Image> BackgroundImage;
  // The power at level 1, as there is no train whose level could count.
  engine::Ref<engine::Text> TrainCapacityText;

  void Init(const TrainDefinition& definition, engine::Delegate<> onPreview);

  BOOST_DESCRIBE_CLASS(DepotTrainNotOwnedPanelBehaviour, (),
                       (StoryJobRewardMachine, NotOwnedPreviewButton, TrainImage, BackgroundImage, TrainCapacityText),
                       (), ())
};

/// Lets parts and gold fly from their counters to a train that has been upgraded.
class DepotArticleAnimatorSourceBehaviour : public VornethBehavior<PresentationContext> {
 public:
  // Ties an article to the place on screen where its flight begins.
  struct ArticleSourcePair {
    SpecialArticles::Id Article = SpecialArticles::None;
    engine::Ref<engine::Transform> Source;

    BOOST_DESCRIBE_CLASS(ArticleSourcePair, (), (Article, Source), (), ())
  };

  // Where all the flights end, whatever the article.
  engine::Ref<ArticleAnimatorTargetBehaviour> Target;
  // The first pair with a matching article is used, so a second one for the same article has no
  // effect.
  std::vector<ArticleSourcePair> ArticleSources;

  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnTrainUpgraded(const TrainModel::OnTrainUpgraded& event);

  BOOST_DESCRIBE_CLASS(DepotArticleAnimatorSourceBehaviour, (), (Target, ArticleSources), (), ())
};
