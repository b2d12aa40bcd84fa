/*
 * Gathers the badge identifiers as compile-time strings and describes them to Boost.Describe, so
 * that code can use the constants directly while content refers to them by field name. Each entry
 * thus has two names: content holds the field's, such as NewJobs, and NotificationId turns it into
 * the value, new_jobs. The value is what gets merged with a special identifier and compared with
 * change events. Renaming a field therefore affects the content that names it, and changing a
 * value affects whoever stores or sends numbers under the old one.
 */
#pragma once
#include <boost/describe.hpp>

#include "model/core/IPlayerMemory.h"

/// The identifiers under which the NotificationManager keeps the numbers of badges. Content names them by constant.
struct NotificationConstants {
  // A key like the others and not an empty string, so it differs from what NotificationId yields
  // when no constant is named.
  static constexpr const char* None = "none";
  static constexpr const char* NewRegion = "new_region";
  static constexpr const char* CollectableAchievements = "collectable_achievements";
  static constexpr const char* TutorialTaskList = "tutorial_task_list";
  static constexpr const char* CompetitionTaskList = "competition_task_list";
  static constexpr const char* NewAvatar = "new_avatar";
  static constexpr const char* ClaimableRank = "claimable_rank";
  static constexpr const char* PrestigeLeaderboardRewards = "prestige_leaderboard_rewards";
  static constexpr const char* AdhocAllRewards = "adhoc_all_rewards";
  static constexpr const char* AdhocMilestoneRewards = "adhoc_milestone_rewards";
  static constexpr const char* AdhocPassRewards = "adhoc_pass_rewards";
  static constexpr const char* LastLevelAllRewards = "last_level_all_rewards";
  static constexpr const char* LastLevelMilestoneRewards = "last_level_milestone_rewards";
  static constexpr const char* NewJobs = "new_jobs";
  static constexpr const char* FinishedJobs = "finished_jobs";
  static constexpr const char* UpgradableShips = "upgradable_ships";
  static constexpr const char* NewCityBuildingsInInventory = "new_city_buildings_in_inventory";
  static constexpr const char* CityBuildingsShopOffers = "city_buildings_shop_offers";
  static constexpr const char* AllShopItems = "all_shop_items";
  static constexpr const char* PermanentDispatchers = "permanent_dispatchers";
  // The key is singular although the field is plural. Keys can't be derived from field names, so
  // look them up here.
  static constexpr const char* PurchasableOffers = "purchasable_offer";
  static constexpr const char* DailyOfferItems = "daily_offer_items";
  static constexpr const char* SpecialOfferGroups = "special_offer_groups";
  static constexpr const char* TemporaryDispatchers = "temporary_dispatchers";
  static constexpr const char* OfferWallPromotions = "offer_wall_promotions";
  // Taken from the player memory's own constant, so that both sides use the same key even if it
  // changes there.
  static constexpr const char* PurchasableOfferElement = IPlayerMemory::PurchasableOfferElement;
  static constexpr const char* NewMessages = "new_messages";
  static constexpr const char* FinishedCompetitionTasks = "finished_competition_tasks";
  static constexpr const char* ClaimableCompetitionRewards = "claimable_competition_rewards";
  static constexpr const char* QuestLogProgression = "quest_log_progression";
  static constexpr const char* CalendarUnclaimedDays = "calendar_unclaimed_days";
  static constexpr const char* AvailableOrCompleteContract = "available_or_complete_contract";
  static constexpr const char* HasCompletedContract = "has_completed_contract";
  static constexpr const char* ClaimableLeaderBoardRewards = "claimable_leaderboard_rewards";
  static constexpr const char* ClaimableProgressionRewards = "claimable_progression_rewards";
  static constexpr const char* ClaimableCommunityProgressionRewards = "claimable_community_progression_rewards";
  static constexpr const char* ClaimableContributionRewards = "claimable_contribution_rewards";
  static constexpr const char* CanPurchaseTreasure = "can_purchase_treasure";
};
// Boost.Describe sees only what is listed here. A new constant that is left out still compiles and
// works in code, but a lookup by field name through the description can't find it. A listed name
// that the struct lacks doesn't compile, so removing or renaming a constant means changing both
// places.
BOOST_DESCRIBE_STRUCT(NotificationConstants, (),
                      (None, NewRegion, CollectableAchievements, TutorialTaskList, CompetitionTaskList, NewAvatar,
                       ClaimableRank, PrestigeLeaderboardRewards, AdhocAllRewards, AdhocMilestoneRewards,
                       AdhocPassRewards, LastLevelAllRewards, LastLevelMilestoneRewards, NewJobs, FinishedJobs,
                       UpgradableShips, NewCityBuildingsInInventory, CityBuildingsShopOffers, AllShopItems,
                       PermanentDispatchers, PurchasableOffers, DailyOfferItems, SpecialOfferGroups,
                       TemporaryDispatchers, OfferWallPromotions, PurchasableOfferElement, NewMessages,
                       FinishedCompetitionTasks, ClaimableCompetitionRewards, QuestLogProgression,
                       CalendarUnclaimedDays, AvailableOrCompleteContract, HasCompletedContract,
                       ClaimableLeaderBoardRewards, ClaimableProgressionRewards, ClaimableCommunityProgressionRewards,
                       ClaimableContributionRewards, CanPurchaseTreasure))
