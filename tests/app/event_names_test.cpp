/*
 * Starts a game and then asks EventCatalogue for each event name in a fixed table. The table pairs
 * a declaring class with its events in one string; the loop splits that string, puts the class in
 * front and looks the result up as text. Names that the catalogue does not find are gathered in
 * one list, which has to be empty at the end. The lookup goes by text, so an event that is renamed
 * or moved to another class shows up here until its row follows.
 */
#include "support/game/GameTest.h"
#include "utils/text/StringExtensions.h"

namespace {

// Adds nothing to the fixture of GameTest; a class of its own gives the test its own suite name in
// the results.
class EventNames : public GameTest {};

/// Lessons and triggers name the events that they wait for. Listed by the class that declares them.
TEST_F(EventNames, ContentCanNameEveryEvent) {
  // The returned game is not kept, because the lookups go straight to EventCatalogue and read no
  // window or model. They do happen with a game already started.
  Play();
  // The first text of a pair is the class, the second its events with one space between them.
  // Neighbouring literals are joined by the language without a separator, so a row that runs over
  // several lines needs a space at the end of each line but its last; without it
  // "OnPopupClosedEvent " and "OnPopupOpenedEvent" would become one name that nobody declares. The
  // same event name may stand under two classes, as OnCollectContainerClickedEvent does, since the
  // class is part of what is looked up.
  const std::vector<std::pair<std::string, std::string>> events{
      {"",
       "OnCinematicEndedEvent OnCinematicStartedEvent OnNotificationChanged OnPlayerRankClicked OnPopupClosedEvent "
       "OnPopupOpenedEvent OnRegionLoadedEvent OnScreenChangedEvent"},
      {"AIEvents", "OnVehicleClicked OnVehicleWaitingForUnload"},
      {"AchievementModel", "IAchievementChangeEvent OnAchievementRewardCollectedEvent OnAchievementUpdatedEvent"},
      {"ActiveJobManager", "OnJobAppearedEvent OnJobExpiredEvent"},
      {"ActiveTrainManager", "OnTrainTripFinishedEvent"},
      {"ArticleAnimatorBehaviour", "OnArticleAnimationFinished OnArticleAnimationStarted"},
      {"CalendarModel", "OnEventCalendarDayCollected"},
      {"CityBuildingAnimations",
       "CreateAnimationFinishedEvent LevelUpAnimationFinishedEvent RotateAnimationFinishedEvent "
       "SelectAnimationFinishedEvent ToStashAnimationFinishedEvent UpgradeAnimationFinishedEvent"},
      {"CityLoopModel", "OnParcelPurchasedEvent OnParcelWaveChangedEvent"},
      {"CityModelEvents",
       "OnCityBuildingAddedEvent OnCityBuildingChangedPositionRotationEvent OnCityBuildingExpectedToInventoryEvent "
       "OnCityBuildingLeveledUpEvent OnCityBuildingMovedFromInventoryEvent OnCityBuildingMovedToInventoryEvent "
       "OnCityBuildingPopup OnCityBuildingUpgradedEvent OnCityBuildingUpgradeTaskChangedEvent"},
      {"CommunityModel",
       "OnCommunityRewardClaimedEvent OnContributionRewardClaimedEvent OnLeaderBoardInitialUpdateCompleted"},
      {"CompetitionEvents", "OnCompetitionRewardClaimedEvent OnLeaderBoardUpdatedEvent OnPlayerJoinedCompetitionEvent"},
      {"ConnectionLostWarningBehaviour", "ConnectionLostWarningEvent"},
      {"ContainerModel",
       "OnContainerChanged OnContainerExpected OnContainerReceived OnContainerRemoved OnContainersClaimed"},
      {"ContractListModel",
       "IContractListChangeEvent OnContractListContractAddedEvent OnContractListContractRemovedEvent"},
      {"DailyRewardModel", "OnDailyRewardClaimed"},
      {"DemographicSurveyPopupBehaviour", "OnDemographicSurveyClosed"},
      {"DestinationModel", "OnDestinationMultiplierChanged"},
      {"DispatcherModel", "OnDispatcherChangedEvent"},
      {"DispatcherPresentationEvents", "OnDispatcherPurchased"},
      {"EventEvents", "OnEventActivatedEvent OnEventShopPurchaseEvent"},
      {"EventsLogger", "SaveLogRequestedEvent"},
      {"FactoryModel",
       "OnFactoryAcquiredEvent OnProductCancelledEvent OnProductCollectedEvent OnProductOrderChangedEvent "
       "OnProductSpeedUpEvent OnSlotsCountChangedEvent"},
      {"GameModelContext", "OnInitialized"},
      {"GuildModel", "GuildDataChangedEvent"},
      {"JobModel",
       "OnJobAddedEvent OnJobFinishedEvent OnJobReceivedEvent OnJobRemovedEvent OnJobRewardCollectedEvent "
       "OnJobRewardedEvent OnJobUnlockedEvent OnJobUpdated OnStoryJobUnlockedEvent"},
      {"LocationEvents", "OnLocationSkinUpdated"},
      {"MainContext", "OnLoginSucceded"},
      {"MarketModel", "OnMarketChanged OnMarketOfferPurchased OnMarketSoldOut"},
      {"MessageBoardModel", "OnMessageBoardChangedEvent"},
      {"MilestoneModel",
       "OnMilestoneCollectedEvent OnMilestoneNewAvailableFromTimeReceivedEvent OnMilestoneProgressChangedEvent"},
      {"MonthlyRewardsModel", "OnMonthlyRewardClaimed OnMonthlyRewardsChanged"},
      {"PlacementsModel", "OnCompetitionPlacementChanged"},
      {"PlayerFeatureModel", "OnFeatureToggled"},
      {"PlayerModel",
       "ICompanyEvent IPlayerEvent OnCompanyRankClaimed OnCompanyStatsChanged OnCompanyValueChanged "
       "OnPlayerAvatarChanged OnPlayerChangeNameEvent OnPlayerLevelUpEvent OnPlayerNeedLevelUpEvent"},
      {"PlayerPrefsManager", "OnPlayerPrefsChangedEvent"},
      {"PlayerPresenter", "IAvatarEvent OnAvatarsCleared OnAvatarUnlocked"},
      {"PopulationModel", "OnPopulationIncreaseChanged"},
      {"PrestigeModel", "OnPrestigePopupInit"},
      {"RateBoxModel", "OnGoToStoreEvent OnRateBoxDataChanged"},
      {"RegionModel",
       "IRegionQuestEvent OnRegionClaimed OnRegionLoad OnRegionProgressionCreated OnRegionProgressionUpdated "
       "OnRegionQuestUpdated OnRegionVisited"},
      {"ScreenPanelEvents", "OnHudButtonStateChanged OnHudPanelStateChanged"},
      {"ShipContractModel",
       "IShipContractEvent OnShipContractAcceptedEvent OnShipContractActivatedEvent OnShipContractAddedEvent "
       "OnShipContractRemovedEvent"},
      {"ShipModel", "OnShipAcceptedEvent OnShipActivatedEvent OnShipAddedEvent OnShipRejectedEvent"},
      {"ShopModel",
       "OnDailyOfferPurchasedEvent OnDailyOfferReceivedEvent OnShopCategoryVisitedEvent OnSpecialOfferPurchasedEvent "
       "OnSpecialOfferReceivedEvent"},
      {"StationPresenter", "OnStationNotificationChanged"},
      {"TaskListEvents",
       "ITaskListChangeEvent OnTaskAdded OnTaskListRewardChanged OnTaskListRewardClaimed OnTaskRemoved OnTaskUpdated"},
      {"TicketModel", "OnTicketAdded OnTicketRemoved"},
      {"TrainModel",
       "ITrainChangedEvent ITrainEvent OnTrainAdded OnTrainDispatchedEvent OnTrainRemoved OnTrainSentToDepotEvent "
       "OnTrainUnloadEvent OnTrainUpgraded"},
      {"TurntableContainerPrefabBehaviour", "OnCollectContainerClickedEvent"},
      {"TurntablePartsContainerPrefabBehaviour", "OnCollectContainerClickedEvent"},
      {"TurntablePresentationEvents", "OnRouletteStopping"},
      {"TutorialModel", "OnTutorialSequenceChanged OnTutorialSequenceFinished"},
      {"UnlockedContentModel", "OnContentUnlocked"},
      {"VornethCloudAuth", "CloudAuthenticatedEvent"},
      {"VoucherModel", "OnVoucherReceived"},
      {"WarehouseModel", "OnArticleChanged OnWarehouseChanged"},
      {"WhistleModel", "OnWhistleAddedEvent"},
  };
  // Collects the full names instead of failing at the first one, so a single run shows the whole
  // difference between table and catalogue.
  std::vector<std::string> unknown;
  for (const auto& [owner, names] : events) {
    // Splits at single spaces. The row of TicketModel, "OnTicketAdded OnTicketRemoved", gives two
    // names and thus two lookups.
    for (const std::string& name : StringExtensions::ParseStrings(names, ' ')) {
      // A nested event is looked up as "ActiveTrainManager::OnTrainTripFinishedEvent", with the
      // C++ separator. Without an owner the name stands alone, as in "OnPopupOpenedEvent"; a
      // leading "::" would make it another text.
      const std::string full = owner.empty() ? name : owner + "::" + name;
      // Find answers with a pointer, and null means that the catalogue has no such name. Nothing
      // is read through the pointer.
      if (EventCatalogue::Find(full) == nullptr) unknown.push_back(full);
    }
  }
  // IsEmpty prints the leftover names when it fails, which a comparison of the size with zero
  // would not do.
  EXPECT_THAT(unknown, testing::IsEmpty());
}

}  // namespace
