/*
 * Declares the achievements tab, which asks the model anew for its list and its count instead of
 * storing either.
 */
#pragma once
#include "model/goals/AchievementModel.h"
#include "ui/framework/tabs/TabbedPopup.h"

class AchievementInstanceBehaviour;

class AchievementsTabBehaviour : public PopupTab {
 public:
  engine::Ref<engine::RectTransform> AchievementsParent;
  engine::Ref<AchievementInstanceBehaviour> AchievementInstancePrefab;

  void Init() override;
  void Show() override;
  void Close() override;
  /* Fetches the sorted list just to see whether it is empty, so each call costs a full query. */
  bool HasContent() const override { return !Achievements().empty(); }
  std::string GetHeaderText() const override;
  int EvaluateNotification() const override { return CountCollectable(); }
  /* Static, so that a badge outside the popup gets the same number as the tab. */
  static int CountCollectable();

 private:
  static IAchievementModel::List Achievements();
  void Refresh();
  void OnCollectAchievementReward(const AchievementModel::OnAchievementRewardCollectedEvent& event);
  /* No rebuild here: the row concerned fills itself again and the others keep their places. */
  void OnAchievementUpdated(const AchievementModel::OnAchievementUpdatedEvent&) { DispatchNotification(); }
  static void AnimateCollect(const RewardVO& reward);

  BOOST_DESCRIBE_CLASS(AchievementsTabBehaviour, (PopupTab), (AchievementsParent, AchievementInstancePrefab), (), ())
};
