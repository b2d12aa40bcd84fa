/*
 * Splits the display of an offer into modules that do not depend on one another, so a card can
 * carry just the ones it needs. Init is private in each of them, so callers reach it through
 * OfferModuleBehaviour. Apart from the offer they are given, they share no state.
 */
#pragma once
#include "ui/framework/badges/NotificationBehaviour.h"
#include "ui/framework/game/rewards/RewardBehaviour.h"
#include "ui/framework/texts/CountdownBehaviour.h"
#include "ui/shop/cards/ShopOfferBehaviour.h"
#include "ui/shop/cards/TrainBadges.h"

// Shows the count while it is above zero and the overlay at exactly zero; the two do not appear
// together.
class OfferAvailabilityModuleBehaviour : public OfferModuleBehaviour {
  void Init(const Shared<IOffer>& offer) override;

  engine::Ref<engine::SceneObject> _soldOutOverlay;  ///< may be none
  engine::Ref<engine::Text> _availabilityText;       ///< may be none

  BOOST_DESCRIBE_CLASS(OfferAvailabilityModuleBehaviour, (), (), (), (_soldOutOverlay, _availabilityText))
};

// Hides the countdown for an offer without a real end.
class OfferExpirationModuleBehaviour : public OfferModuleBehaviour {
  void Init(const Shared<IOffer>& offer) override;

  engine::Ref<CountdownBehaviour> _countdown;

  BOOST_DESCRIBE_CLASS(OfferExpirationModuleBehaviour, (), (), (), (_countdown))
};

// The text names the required level even when the player has reached it; only the overlay tells
// the two cases apart.
class OfferLevelFromModuleBehaviour : public OfferModuleBehaviour {
  void Init(const Shared<IOffer>& offer) override;

  engine::Ref<engine::SceneObject> _overlay;
  engine::Ref<engine::Text> _levelFromText;

  BOOST_DESCRIBE_CLASS(OfferLevelFromModuleBehaviour, (), (), (), (_overlay, _levelFromText))
};

class OfferNameModuleBehaviour : public OfferModuleBehaviour {
  void Init(const Shared<IOffer>& offer) override;

  engine::Ref<engine::Text> _nameText;

  BOOST_DESCRIBE_CLASS(OfferNameModuleBehaviour, (), (), (), (_nameText))
};

/// The badge that is kept for this very offer.
class OfferNotificationModuleBehaviour : public OfferModuleBehaviour {
  void Init(const Shared<IOffer>& offer) override;

  NotificationStyle _notificationStyle = NotificationStyle::WithCumulativeNumber;
  // Goes to the badge together with the offer's id, so cards can share one identifier and still
  // ask for their own offer.
  NotificationId _notificationIdentifier;
  engine::Ref<NotificationBehaviour> _notification;  ///< may be none

  BOOST_DESCRIBE_CLASS(OfferNotificationModuleBehaviour, (), (), (),
                       (_notificationStyle, _notificationIdentifier, _notification))
};

// Hands over the whole reward, unlike the train module, which looks at the first container.
class OfferRewardModuleBehaviour : public OfferModuleBehaviour {
  void Init(const Shared<IOffer>& offer) override;

  engine::Ref<RewardBehaviour> _rewards;

  BOOST_DESCRIBE_CLASS(OfferRewardModuleBehaviour, (), (), (), (_rewards))
};

/// Tells of the trains in the offer's first container.
class OfferTrainModuleBehaviour : public OfferModuleBehaviour {
  void Init(const Shared<IOffer>& offer) override;

  engine::Ref<engine::Text> _nameText;  ///< may be none
  // Needs a container that holds only trains and reports a unique one.
  engine::Ref<engine::Text> _uniqueTrainText;
  // Needs trains of one shared region and a reward without articles; the container need not hold
  // only trains.
  engine::Ref<RegionBadgeBehaviour> _regionBadge;
  // Needs a container that holds only trains and has a Power above zero.
  engine::Ref<CapacityBadgeBehaviour> _capacityBadge;

  BOOST_DESCRIBE_CLASS(OfferTrainModuleBehaviour, (), (), (),
                       (_nameText, _uniqueTrainText, _regionBadge, _capacityBadge))
};
