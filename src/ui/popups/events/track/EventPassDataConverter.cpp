/*
 * Turns the progress of one or two milestone rows into the columns of a track. Rewards are first
 * gathered by their mark, then each becomes a cell with a scaled reward, a state and a tap action.
 * The state follows from the lock, the claim index and the total progress at the time of the call,
 * so a change in these needs a new conversion.
 */
#include "ui/popups/events/track/EventPassDataConverter.h"

#include <algorithm>
#include <map>

#include "app/presentation/PresentationContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/EventDefinition.h"
#include "ui/popups/events/EventUtils.h"

std::vector<EventPassVerticalGroupVO> EventPassDataConverter::ConvertToGroupData(
    std::int32_t totalProgress, const MilestoneData& eventPassProgress, const MilestoneData& freeProgress) const {
  std::vector<EventPassVerticalGroupVO> columns = Convert(totalProgress, eventPassProgress, &freeProgress);
  // The video reward takes the lower cell of the first column, replacing whatever the free row had
  // there. LowerAction stays as Convert made it. The check for columns comes first because front()
  // needs one.
  if (!columns.empty() && _context.GetModel<IMilestoneModel>()->HasMilestoneFreeVideoReward(freeProgress.Id())) {
    columns.front().LowerReward = EventUtils::Scaled(freeProgress.Definition->Reward(), _context);
    columns.front().LowerState = EventPassRewardItemState::VideoReward;
  }
  return columns;
}

std::vector<EventPassVerticalGroupVO> EventPassDataConverter::Convert(std::int32_t totalProgress,
                                                                      const MilestoneData& upper,
                                                                      const MilestoneData* lower) const {
  struct Levels {
    Row<MilestoneRewardDefinition> Upper, Lower;
  };
  // The map sorts and joins by mark: a pass with marks 10 and 30 and a free row with 10 and 20
  // give columns 10, 20 and 30, where 20 has no upper reward and 30 no lower one.
  std::map<std::int32_t, Levels> byMark;
  for (const auto& [mark, reward] : upper.GetMilestoneRewardDefinitionDictionary()) byMark[mark].Upper = reward;
  if (lower != nullptr) {
    for (const auto& [mark, reward] : lower->GetMilestoneRewardDefinitionDictionary()) byMark[mark].Lower = reward;
  }

  std::vector<EventPassVerticalGroupVO> columns;
  for (const auto& [mark, levels] : byMark) {
    const EventPassRewardVO above = MakeCell(levels.Upper, totalProgress, upper);
    // Without a lower row the cell has no tap action at all; a gap in an existing row is also
    // Hidden, but its action still reports an empty definition.
    const EventPassRewardVO below =
        lower != nullptr ? MakeCell(levels.Lower, totalProgress, *lower) : EventPassRewardVO();
    // Filled by position, so the order must match the struct; swapped states or actions would
    // still compile.
    columns.push_back({mark, above.Reward, below.Reward, above.State, below.State, above.OnClick, below.OnClick});
  }
  return columns;
}

EventPassRewardVO EventPassDataConverter::MakeCell(const Row<MilestoneRewardDefinition>& reward,
                                                   std::int32_t totalProgress, const MilestoneData& row) const {
  const EventPassRewardItemState state = GetRewardState(reward, totalProgress, row.NextMilestoneClaimIndex());
  // The action holds its own copies of the delegate, row and state, so it does not need the
  // converter to outlive the track.
  return {GetScaledRewardFromRewardDef(reward), state,
          [onClick = _onRewardClick, reward, state] { onClick(reward, state); }};
}

EventPassRewardItemState EventPassDataConverter::GetRewardState(const Row<MilestoneRewardDefinition>& reward,
                                                                std::int32_t totalProgress,
                                                                std::int32_t milestoneClaimIndex) const {
  using enum EventPassRewardItemState;
  // Must come first, as everything below reads the definition.
  if (!reward) return Hidden;
  // A lock outranks progress: even a reward whose mark is reached stays Locked, or PremiumShip if
  // it is a first level holding only containers outside the airport event.
  if (_context.GetModel<IMilestoneModel>()->IsMilestoneLocked(reward->MilestoneId)) {
    const bool isTeaser = reward->MilestoneLevel == 1 && reward->Reward().HasOnlyItems(ItemType::Container) &&
                          !IsOfAirport(reward->MilestoneId);
    return isTeaser ? PremiumShip : Locked;
  }
  if (reward->MilestoneLevel <= milestoneClaimIndex) return Claimed;
  // Claims go strictly in order. With claim index 2 and progress 50, level 2 is Claimed, level 3
  // at mark 50 is Claimable, and level 4 at mark 50 would still be Unlocked.
  const bool isNext = reward->MilestoneLevel == milestoneClaimIndex + 1;
  return isNext && totalProgress >= reward->MilestoneMarkAmount ? Claimable : Unlocked;
}

bool EventPassDataConverter::IsOfAirport(std::int32_t milestoneId) const {
  const auto event = _context.Definitions().Find<EventDefinition>(
      [&](const EventDefinition& row) { return std::ranges::count(row.MilestoneIds(), milestoneId) > 0; });
  // A milestone that belongs to no event counts as not of the airport.
  return event && event->Id == EventUtils::AirportEventId;
}

RewardVO EventPassDataConverter::GetScaledRewardFromRewardDef(const Row<MilestoneRewardDefinition>& reward) const {
  return reward ? EventUtils::Scaled(reward->Reward(), _context) : RewardVO();
}
