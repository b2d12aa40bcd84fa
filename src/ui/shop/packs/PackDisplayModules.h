#pragma once
#include "graph/runtime/OstrelController.h"
#include "ui/framework/game/rewards/RewardBehaviour.h"
#include "ui/framework/texts/CountdownBehaviour.h"
#include "ui/shop/cards/TrainBadges.h"
#include "ui/shop/packs/SpecialOfferPackBehaviour.h"
#include "utils/scene/PooledElements.h"

class SpecialOfferNameModuleBehaviour : public SpecialOfferPackModuleBehaviour {
  void Show() override;

  engine::Ref<engine::Text> nameText;

  BOOST_DESCRIBE_CLASS(SpecialOfferNameModuleBehaviour, (), (), (), (nameText))
};

class SpecialOfferImageModuleBehaviour : public SpecialOfferPackModuleBehaviour {
  void Show() override;
  void OnDisable() override;

  engine::Ref<engine::Image> _backgroundImage;  ///< may be none
  engine::Ref<engine::Image> _foregroundImage;  ///< may be none
  std::vector<engine::Ref<engine::Image>> _coloredImages;
  engine::Ref<Ostrel::OstrelController> _ostrel;  ///< moves the picture while the card is shown; may be none

  BOOST_DESCRIBE_CLASS(SpecialOfferImageModuleBehaviour, (), (), (),
                       (_backgroundImage, _foregroundImage, _coloredImages, _ostrel))
};

/// The pack's own badge, and the logo of the event that its train belongs to. A template may leave out either pair.
class SpecialOfferBadgeModuleBehaviour : public SpecialOfferPackModuleBehaviour {
  void Show() override;
  void ShowEventLogo();

  engine::Ref<engine::Image> _badgeImage;
  engine::Ref<engine::Text> _badgeText;
  engine::Ref<engine::Image> _eventLogo;
  engine::Ref<engine::SceneObject> _eventShipPanel;

  BOOST_DESCRIBE_CLASS(SpecialOfferBadgeModuleBehaviour, (), (), (),
                       (_badgeImage, _badgeText, _eventLogo, _eventShipPanel))
};

class SpecialOfferExpirationModuleBehaviour : public SpecialOfferPackModuleBehaviour {
  void Show() override;

  engine::Ref<CountdownBehaviour> _countdown;

  BOOST_DESCRIBE_CLASS(SpecialOfferExpirationModuleBehaviour, (), (), (), (_countdown))
};

class SpecialOfferRewardModuleBehaviour : public SpecialOfferPackModuleBehaviour {
  void Show() override;

  engine::Ref<RewardBehaviour> _rewards;

  BOOST_DESCRIBE_CLASS(SpecialOfferRewardModuleBehaviour, (), (), (), (_rewards))
};

/// The amount of the first item is the card's headline; the others are listed.
class SpecialOfferPrimaryRewardModuleBehaviour : public SpecialOfferPackModuleBehaviour {
  void Show() override;

  engine::Ref<engine::Text> _majorRewardText;
  engine::Ref<RewardBehaviour> _rewards;

  BOOST_DESCRIBE_CLASS(SpecialOfferPrimaryRewardModuleBehaviour, (), (), (), (_majorRewardText, _rewards))
};

/// One icon for each kind of item but articles.
class SpecialOfferRewardIconsModuleBehaviour : public SpecialOfferPackModuleBehaviour {
  static constexpr std::size_t PrimaryIconsMaxCount = 2;

  void Show() override;

  engine::Ref<engine::RectTransform> _primaryIconsParent;
  engine::Ref<engine::RectTransform> _secondaryIconsParent;
  engine::Ref<ItemElementBehaviour> _iconPrefab;
  PooledElements _icons;

  BOOST_DESCRIBE_CLASS(SpecialOfferRewardIconsModuleBehaviour, (), (), (),
                       (_primaryIconsParent, _secondaryIconsParent, _iconPrefab))
};

/// Tells of the trains in the pack's first container. Each part may be none.
class SpecialOfferTrainModuleBehaviour : public SpecialOfferPackModuleBehaviour {
  void Show() override;

  engine::Ref<engine::Text> _uniqueTrainText;
  engine::Ref<RegionBadgeBehaviour> _regionBadge;
  engine::Ref<CapacityBadgeBehaviour> _capacityBadge;
  engine::Ref<RarityBadgeBehaviour> _rarityBadge;
  engine::Ref<engine::RectTransform> _articlesParent;

  BOOST_DESCRIBE_CLASS(SpecialOfferTrainModuleBehaviour, (), (), (),
                       (_uniqueTrainText, _regionBadge, _capacityBadge, _rarityBadge, _articlesParent))
};
