#pragma once
#include <vector>

#include "engine/core/Delegate.h"
#include "model/events/MilestoneModel.h"

class PresentationContext;

enum class EventPassRewardItemState : std::int32_t {
  Hidden,    ///< the row has no reward at this mark
  Locked,    ///< the row is not the player's
  Unlocked,  ///< not reached, or an earlier one is still to be claimed
  Claimable,
  Claimed,
  PremiumShip,  ///< the first of a locked row: its train can be looked at
  VideoReward,
};

/// A tap on a reward; the definition is none where the row is empty.
using EventPassAction = engine::Delegate<Row<MilestoneRewardDefinition>, EventPassRewardItemState>;

/// One cell of a track.
struct EventPassRewardVO {
  RewardVO Reward;
  EventPassRewardItemState State = EventPassRewardItemState::Hidden;
  engine::Delegate<> OnClick;
};

/// One column: the pass above, the free row below. A track of one row has only the upper one.
struct EventPassVerticalGroupVO {
  std::int32_t Milestone = 0;
  RewardVO UpperReward;
  RewardVO LowerReward;
  EventPassRewardItemState UpperState = EventPassRewardItemState::Hidden;
  EventPassRewardItemState LowerState = EventPassRewardItemState::Hidden;
  engine::Delegate<> UpperAction;
  engine::Delegate<> LowerAction;
};

/// Makes the columns of a track, by ascending mark. A tap reports the state that its reward had then.
class EventPassDataConverter {
 public:
  EventPassDataConverter(PresentationContext& context, EventPassAction onRewardClick)
      : _context(context), _onRewardClick(std::move(onRewardClick)) {}

  std::vector<EventPassVerticalGroupVO> ConvertToGroupData(std::int32_t totalProgress,
                                                           const MilestoneData& eventPassProgress,
                                                           const MilestoneData& freeProgress) const;
  EventPassRewardItemState GetRewardState(const Row<MilestoneRewardDefinition>& reward, std::int32_t totalProgress,
                                          std::int32_t milestoneClaimIndex) const;
  RewardVO GetScaledRewardFromRewardDef(const Row<MilestoneRewardDefinition>& reward) const;

 protected:
  /// `lower` may be none.
  std::vector<EventPassVerticalGroupVO> Convert(std::int32_t totalProgress, const MilestoneData& upper,
                                                const MilestoneData* lower) const;

 private:
  EventPassRewardVO MakeCell(const Row<MilestoneRewardDefinition>& reward, std::int32_t totalProgress,
                             const MilestoneData& row) const;
  bool IsOfAirport(std::int32_t milestoneId) const;

  PresentationContext& _context;
  EventPassAction _onRewardClick;
};

class GlobalRewardsDataConverter : public EventPassDataConverter {
 public:
  using EventPassDataConverter::EventPassDataConverter;

  std::vector<EventPassVerticalGroupVO> ConvertToGroupData(std::int32_t totalProgress,
                                                           const MilestoneData& globalRewardsProgress) const {
    return Convert(totalProgress, globalRewardsProgress, nullptr);
  }
};
