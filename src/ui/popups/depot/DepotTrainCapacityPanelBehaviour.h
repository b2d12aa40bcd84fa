/*
 * Presents a train's level, power and upgrade cost. Init is the single way in and refills the
 * whole panel, so one instance can serve train after train.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/trains/TrainData.h"

class ArticleColorItemBehaviour;
class PresentationContext;

/// Level and power of a train, and what the next level brings and costs.
class DepotTrainCapacityPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> LevelValueRichText;
  engine::Ref<engine::Text> CapacityValueRichText;
  engine::Ref<engine::Slider> CurrentCapacitySlider;
  // Measured against the same top power as CurrentCapacitySlider, so the stretch between the two
  // is the gain of one level.
  engine::Ref<engine::Slider> PostUpgradeCapacitySlider;
  engine::Ref<engine::Image> ColoredSliderImage;
  engine::Ref<engine::Transform> RequiredUpgradePartsParent;
  engine::Ref<engine::Button> UpgradeButton;
  engine::Ref<engine::Text> LevelMaximumReachedText;
  engine::Ref<ArticleColorItemBehaviour> ArticleItemPrefab;
  // This colour and the next two become rich text tags in the level and power texts; the last two
  // tint the price rows.
  engine::Color ColorUpgradable;
  engine::Color ColorMaxCapacity;
  engine::Color ColorFullyUpgraded;
  engine::Color ColorArticle{1, 1, 1, 1};
  engine::Color ColorMissingArticle;

  // The delegate also runs when the upgrade cannot be paid for, so the receiver has to check that
  // itself.
  void Init(const TrainData& train, engine::Delegate<> onUpgrade);

 private:
  void ShowPower(const TrainData& train, bool isMaxed);
  void ShowPrice(const TrainData& train);

  BOOST_DESCRIBE_CLASS(DepotTrainCapacityPanelBehaviour, (),
                       (LevelValueRichText, CapacityValueRichText, CurrentCapacitySlider, PostUpgradeCapacitySlider,
                        ColoredSliderImage, RequiredUpgradePartsParent, UpgradeButton, LevelMaximumReachedText,
                        ArticleItemPrefab, ColorUpgradable, ColorMaxCapacity, ColorFullyUpgraded, ColorArticle,
                        ColorMissingArticle),
                       (), ())
};
