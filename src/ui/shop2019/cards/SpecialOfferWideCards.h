#pragma once

#include "ui/shop2019/ISpecialOffer.h"
#include "ui/shop2019/cards/OfferWideElementBehaviour.h"

/// A pack of a special offer. A tap opens the pack's own popup.
class SpecialOfferWideElementBehaviour : public OfferWideElementBehaviour, public ISpecialOffer {
 public:
  engine::Ref<engine::Text> RemainingTimeText;
  /// Off: no small icons, and the power is written into CapacityText.
  bool CreateRewardIconsToggle = true;
  engine::Ref<engine::Text> CapacityText;

  void Init(const Shared<SpecialOffer>& offer) override;
  void Update() override;
  bool HasId(std::int32_t id) const override;

 protected:
  virtual void OnBuyButtonClicked();

  Shared<SpecialOffer> _specialOffer;

 private:
  void RefreshAvailability();

  std::int32_t _shownPurchaseCount = 0;

  BOOST_DESCRIBE_CLASS(SpecialOfferWideElementBehaviour, (OfferWideElementBehaviour),
                       (RemainingTimeText, CreateRewardIconsToggle, CapacityText), (), ())
};

/// A pack around one container, with a subtitle. A tap takes it to the turntable.
class SpecialOfferWideSingleContainerElementBehaviour : public SpecialOfferWideElementBehaviour {
 public:
  engine::Ref<engine::Text> SubtitleText;  ///< may be none
  std::vector<engine::Ref<engine::Graphic>> ColorableTexts;

  void Init(const Shared<SpecialOffer>& offer) override;

 private:
  void OnBuyButtonClicked() override;

  BOOST_DESCRIBE_CLASS(SpecialOfferWideSingleContainerElementBehaviour, (SpecialOfferWideElementBehaviour),
                       (SubtitleText, ColorableTexts), (), ())
};

/// Rarity and power for each container in the row, and all articles in the column.
class SpecialOfferWideElementGuanoBehaviour : public SpecialOfferWideSingleContainerElementBehaviour {
 public:
  engine::Ref<engine::Image> ContentSeparator;

  void Init(const Shared<SpecialOffer>& offer) override;

 private:
  void CreateBigIconsFromItems(const RewardVO& reward) override;
  void CreateRewardIcons(const RewardVO& reward, const TrainTraits& traits) override;
  void CreateRarityAndPowerItems(const RewardVO& reward);

  BOOST_DESCRIBE_CLASS(SpecialOfferWideElementGuanoBehaviour, (SpecialOfferWideSingleContainerElementBehaviour),
                       (ContentSeparator), (), ())
};
