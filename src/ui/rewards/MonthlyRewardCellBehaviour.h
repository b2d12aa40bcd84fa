/*
 * Declares a calendar cell and the small record it is filled from. The owner of the cells works
 * out the state of a day and hands it over in a RewardWrapper; the cell keeps that record and
 * judges later clicks by it. Two state machines share the look: one follows the day's state, the
 * other the kind of reward.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "framework/commands/Command.h"
#include "model/values/RewardVO.h"

class CountdownBehaviour;
class PresentationContext;
class StateMachineComponent;
class VideoRewardButtonBehaviour;

// The values serve as indexes into the list of state names in UpdateState, so a new or moved value
// needs the same change there.
enum class MonthlyRewardItemState { Locked, Upcoming, Claimable, Claimed };

// Filled by position as {day, reward, state}, so the order of the fields matters to callers.
struct RewardWrapper {
  std::int32_t Day = 0;  ///< from 0
  RewardVO Reward;
  MonthlyRewardItemState State = MonthlyRewardItemState::Locked;
};

/// One day of the month's calendar.
class MonthlyRewardCellBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateLocked = "Locked";
  std::string StateUpcoming = "Upcoming";
  std::string StateClaimable = "Claimable";
  std::string StateClaimed = "Claimed";
  engine::Ref<StateMachineComponent> VisualiserStateMachine;
  std::string StateGold = "Gold";
  std::string StateContainer = "Container";
  std::string StateOther = "Other";
  engine::Ref<engine::Button> MainButton;
  engine::Ref<engine::Button> ClaimButton;
  engine::Ref<VideoRewardButtonBehaviour> VideoRewardButton;
  engine::Ref<engine::Image> RewardIcon;
  engine::Ref<engine::Text> AmountText;
  engine::Ref<engine::Text> CurrentDayText;
  engine::Ref<CountdownBehaviour> AvailableTextCountdown;

  void Init(const RewardWrapper& wrapper);

 private:
  void UpdateState();
  void SetVisuals(const ItemVO& item);
  void OnCellClicked() const;
  void OnClaimClicked();
  void OnVideoRewardClaimed(DateTime pressedAt);
  void ClaimReward(const CommandInput& input, std::int32_t factor);

  // Locked by default, so ClaimReward refuses until Init has brought a claimable day.
  RewardWrapper _currentReward;

  BOOST_DESCRIBE_CLASS(MonthlyRewardCellBehaviour, (),
                       (MainStateMachine, StateLocked, StateUpcoming, StateClaimable, StateClaimed,
                        VisualiserStateMachine, StateGold, StateContainer, StateOther, MainButton, ClaimButton,
                        VideoRewardButton, RewardIcon, AmountText, CurrentDayText, AvailableTextCountdown),
                       (), ())
};
