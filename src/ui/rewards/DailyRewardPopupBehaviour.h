/*
 * Declares the popup of daily rewards and the cell for one day. The popup owns the claim and its
 * timing, while a cell knows only its reward and how to show it. They meet in _todayBehaviour,
 * whose reward is read at the moment of claiming, so doubling the cell also changes what is
 * animated.
 */
#pragma once
#include "engine/tweens/Tween.h"
#include "model/values/RewardVO.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class StateMachineComponent;
class VideoRewardButtonBehaviour;
struct DailyRewardSessionData;

/// One day of the daily rewards.
class DailyRewardDayBehaviour : public ArticleItemBehaviour {
 public:
  // Used as an index into the state names in Init, so the order must match there.
  enum class ClaimState { Unclaimed, Ready, Claimed };

  engine::Ref<StateMachineComponent> MainStateMachine;
  engine::Ref<engine::Text> Title;
  engine::Color TextColor{0, 0, 0, 1};
  engine::Color TextTodayColor{1, 1, 1, 1};

  void Init(const RewardVO& rewardVo, ClaimState state, const std::string& title);
  void MakeItDouble();
  /// As it is shown: doubled after a video.
  const RewardVO& GetReward() const { return _initialRewardVo; }

 private:
  void SetGraphic();

  // Holds the doubled reward after MakeItDouble, despite its name.
  RewardVO _initialRewardVo;
  engine::TweenHandle _counting;

  BOOST_DESCRIBE_CLASS(DailyRewardDayBehaviour, (ArticleItemBehaviour),
                       (MainStateMachine, Title, TextColor, TextTodayColor), (), ())
};

/// The days of the week's rewards. Closing it claims today's; a video before that doubles it.
class DailyRewardPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Transform> DaysParent;
  engine::Ref<DailyRewardDayBehaviour> DayPrefab;
  engine::Ref<VideoRewardButtonBehaviour> VideoRewardButton;

  void OnOpenPopup(const PopupArgs& args) override;
  void OnClose() override;
  void Update() override;

 private:
  void Init(const DailyRewardSessionData& session);
  void OnVideoRewardClaimed(DateTime pressedAt);
  void Claim(const CommandInput& input, const RewardVO& shown) const;

  // Refers to a pooled cell and is null when no reward falls on the session's day.
  engine::Ref<DailyRewardDayBehaviour> _todayBehaviour;
  // What closing will do: a plain claim, a claim with a video, or empty once used or if there is
  // nothing to claim.
  engine::Delegate<> _rewardClaimAction;

  BOOST_DESCRIBE_CLASS(DailyRewardPopupBehaviour, (GamePopupBehaviour), (DaysParent, DayPrefab, VideoRewardButton), (),
                       ())
};
