/*
 * Declares a single-container card that replaces both icon steps of the base Init and adds a step
 * of its own after it.
 */
#pragma once
#include "ui/shop2019/ISpecialOffer.h"
#include "ui/shop2019/cards/OfferWideElementBehaviour.h"
#include "ui/shop2019/cards/SpecialOfferWideSingleContainerElementBehaviour.h"

/// Rarity and power for each container in the row, and all articles in the column.
class SpecialOfferWideElementGuanoBehaviour : public SpecialOfferWideSingleContainerElementBehaviour {
 public:
  engine::Ref<engine::Image> ContentSeparator;

  void Init(const Shared<SpecialOffer>& offer) override;

 private:
  // Called from within the base Init, before the rest of this class's Init has run.
  void CreateBigIconsFromItems(const RewardVO& reward) override;
  // Reached only while CreateRewardIconsToggle is on; the traits are not used.
  void CreateRewardIcons(const RewardVO& reward, const TrainTraits& traits) override;
  void CreateRarityAndPowerItems(const RewardVO& reward);

  BOOST_DESCRIBE_CLASS(SpecialOfferWideElementGuanoBehaviour, (SpecialOfferWideSingleContainerElementBehaviour),
                       (ContentSeparator), (), ())
};
