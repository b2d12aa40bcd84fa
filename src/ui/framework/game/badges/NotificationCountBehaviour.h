/*
 * Declares a badge that picks its number by an enum value. Both the Behaviour field and the names
 * of the enum's values are described to Boost.Describe, so the choice can be read and set by
 * reflection. The base supplies the text, the background and SetNumber, while this class adds the
 * evaluation and the event handler.
 */
#pragma once
#include "ui/framework/game/badges/NotificationCountBehaviourBase.h"

/// A badge whose template chooses what it counts.
class NotificationCountBehaviour : public NotificationCountBehaviourBase {
 public:
  // A new value also needs an entry in BOOST_DESCRIBE_ENUM below, or it has no described name, and
  // a case in Count, or evaluating it throws.
  enum class NotificationBehaviour {
    None,
    CountPurchasableOffers,
    CountNewJobs,
    CountFinishedJobs,
    // Has no case in Count; EvaluateBehaviour sets no number for it.
    CountDispatcherOffers,
    CountFinishedAchievements,
    CountCityBuildingsShopOffers,
    CountUnreadMessageBoardItems,
    CountUpgradableTrains,
    CountNewRegions,
    CountDailyOfferItems,
    CountSpecialOfferGroups,
    CountAllShopItems,
    CountPermanentDispatchers,
    CountTemporaryDispatchers,
    CountUnclaimedProgressionRewards,
    CountUnclaimedRegionJobRewards,
    CountUnclaimedRegionStoryJobRewards,
    CountUnclaimedRegionFactoryJobRewards,
    CountUnclaimedEventMilestoneRewards,  ///< obsolete
    CountFinishedCompetitionTasks,
    CountNewCityBuildingsInInventory,
    CountClaimableCommunityLeaderBoardRewards,     ///< obsolete
    CountClaimableContributionLeaderBoardRewards,  ///< obsolete
    CountOfferWallPromotions
  };

  NotificationBehaviour Behaviour = NotificationBehaviour::None;

  void EvaluateBehaviour() override;
  void Start() override;

 private:
  int Count() const;
  // Defined in the .cpp file, which is enough because Start, its only user, is there too.
  template <class E>
  void OnChange(const E& change);

  BOOST_DESCRIBE_CLASS(NotificationCountBehaviour, (NotificationCountBehaviourBase), (Behaviour), (), ())
};

BOOST_DESCRIBE_ENUM(NotificationCountBehaviour::NotificationBehaviour, None, CountPurchasableOffers, CountNewJobs,
                    CountFinishedJobs, CountDispatcherOffers, CountFinishedAchievements, CountCityBuildingsShopOffers,
                    CountUnreadMessageBoardItems, CountUpgradableTrains, CountNewRegions, CountDailyOfferItems,
                    CountSpecialOfferGroups, CountAllShopItems, CountPermanentDispatchers, CountTemporaryDispatchers,
                    CountUnclaimedProgressionRewards, CountUnclaimedRegionJobRewards,
                    CountUnclaimedRegionStoryJobRewards, CountUnclaimedRegionFactoryJobRewards,
                    CountUnclaimedEventMilestoneRewards, CountFinishedCompetitionTasks,
                    CountNewCityBuildingsInInventory, CountClaimableCommunityLeaderBoardRewards,
                    CountClaimableContributionLeaderBoardRewards, CountOfferWallPromotions)
