/*
 * Declares the calendar popup and the popup that asks about a missed day. Both listen for changes
 * of the monthly data but in different ways: the calendar registers in Awake and refreshes if it
 * is visible, the question registers only while enabled and closes. The calendar works on its own
 * copy of the data, and the question keeps nothing but the track that was last decided.
 */
#pragma once
#include "engine/ui/ScrollView.h"
#include "model/rewards/MonthlyRewardsModel.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/rewards/MonthlyRewardCellBehaviour.h"

/// The month's calendar: a row of days, one of which may be claimed.
class MonthlyRewardPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<MonthlyRewardCellBehaviour> RewardCellPrefab;
  engine::Ref<engine::Transform> ScrollContentParent;
  engine::Ref<engine::Text> ProgressText;
  engine::Ref<engine::Text> ExpirationTimeText;
  engine::Ref<engine::ScrollView> ScrollRect;
  engine::Ref<engine::RectTransform> Viewport;
  engine::Ref<engine::RectTransform> Content;
  float AnimationDuration = 0.4f;

  void Init();
  void Awake() override;
  void Update() override;

 private:
  void Refresh();
  void InitVisuals() const;
  void ShowTimeLeft() const;
  void InitRewards();
  MonthlyRewardItemState GetStateBasedOnDay(std::int32_t day) const;
  void SnapToPosition();
  float GetCurrentProgressPosition() const;
  void OnMonthlyRewardsChanged(const MonthlyRewardsModel::OnMonthlyRewardsChanged&);
  void OnMonthlyRewardClaimed(const MonthlyRewardsModel::OnMonthlyRewardClaimed&);

  // A copy from the last Refresh; a change in the model is not seen here until the next one.
  MonthlyRewardsData _monthlyRewardsData;
  // The index is the day, counted from 0. The cells belong to the pool and go back to it when the
  // month has fewer rewards.
  std::vector<engine::Ref<MonthlyRewardCellBehaviour>> _rewardCells;

  BOOST_DESCRIBE_CLASS(MonthlyRewardPopupBehaviour, (GamePopupBehaviour),
                       (RewardCellPrefab, ScrollContentParent, ProgressText, ExpirationTimeText, ScrollRect, Viewport,
                        Content, AnimationDuration),
                       (), ())
};

/// For a player who missed a day: go on after a video, or begin again.
class MonthlyRewardResetPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Text> InfoText;
  std::string InfoTextLocaKey;
  // Named like its type, so inside this class the plain name means the member and the type needs
  // the leading colons.
  engine::Ref<::VideoRewardButtonBehaviour> VideoRewardButtonBehaviour;
  engine::Ref<engine::Button> DeclineButton;

  /// Opens it, unless the player has decided about this track already and the server is about to move it on.
  static void Ask();
  void Init();
  // Paired with OnDisable, so a closed popup gets no event and cannot try to close a second time.
  void OnEnable() override { RegisterEvent<&MonthlyRewardResetPopupBehaviour::OnMonthlyRewardsChanged>(); }
  void OnDisable() override { UnregisterEvent<&MonthlyRewardResetPopupBehaviour::OnMonthlyRewardsChanged>(); }

 private:
  void Decide(const CommandInput& decision);
  void OnDeclined();
  void OnVideoRewardClaimed(DateTime);
  // This ends a declined question: OnDeclined leaves the popup open, and the arrival of new data
  // closes it.
  void OnMonthlyRewardsChanged(const MonthlyRewardsModel::OnMonthlyRewardsChanged&) { OnClosePopup(); }

  // Lives in the popup and not in the model, so the memory of a decision lasts as long as this
  // instance.
  Shared<MonthlyRewardSessionData> _decidedTrack;

  BOOST_DESCRIBE_CLASS(MonthlyRewardResetPopupBehaviour, (GamePopupBehaviour),
                       (InfoText, InfoTextLocaKey, VideoRewardButtonBehaviour, DeclineButton), (), ())
};
