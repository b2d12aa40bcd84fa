#pragma once
#include "model/definitions/Columns.h"
#include "model/definitions/DefinitionBase.h"

/// What the player watches a video for.
enum class VideoRewardType : std::int32_t {
  None = 0,
  ShipAccepting = 1,
  JobReplacement = 2,
  DailyRewardClaim = 3,
  TemporaryDispatcher = 4,
  DailyOffer = 5,
  Achievement = 6,
  SpeedUpProduct = 7,
  CityTaskReplacement = 8,
  Whistle = 9,
  EventMilestone = 10,
  OfferContainer = 11,
  EventCalendar = 12,
  TaskListReplacement = 13,
  ShipContractReplacement = 15,
  ShipContractRent = 16,
  StagedOffer = 17,
  WhistleRegion = 21,
  WhistleEventRegion = 22,
  EventPass = 23,
  MonthlyRewardClaim = 24,
  MonthlyRewardContinue = 25,
};
BOOST_DESCRIBE_ENUM(VideoRewardType, None, ShipAccepting, JobReplacement, DailyRewardClaim, TemporaryDispatcher,
                    DailyOffer, Achievement, SpeedUpProduct, CityTaskReplacement, Whistle, EventMilestone,
                    OfferContainer, EventCalendar, TaskListReplacement, ShipContractReplacement, ShipContractRent,
                    StagedOffer, WhistleRegion, WhistleEventRegion, EventPass, MonthlyRewardClaim,
                    MonthlyRewardContinue)

/// A place in the game where watching a video pays.
struct VideoRewardDefinition : DefinitionBase {
  static constexpr std::string_view Table = "video_reward";

  VideoRewardType Id = VideoRewardType::None;
  std::int32_t CoolDownDuration = 0;   ///< seconds until the next video; 0: none
  std::string Placement;               ///< its name at the advertising service; empty: no video here
  IntListColumn FakeRewardErrorCodes;  ///< errors of the service after which the reward is given anyway

  VideoRewardType Key() const { return Id; }
};
BOOST_DESCRIBE_STRUCT(VideoRewardDefinition, (), (Id, CoolDownDuration, Placement, FakeRewardErrorCodes))
