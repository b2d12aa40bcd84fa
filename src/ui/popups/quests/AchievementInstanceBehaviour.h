/*
 * Declares an achievement row and the row of stars inside it. The owner calls Init with an
 * achievement; the row passes the current and the highest level on to its stars and sends one
 * state name to both state machines. It holds on to the achievement so that it can redraw itself
 * when an update event arrives.
 */
#pragma once
#include <string>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/goals/AchievementModel.h"
#include "utils/scene/PooledElements.h"

// The header uses these types just as template arguments, so declarations do; the source file that
// calls their methods needs the full headers.
class ArticleItemBehaviour;
class PresentationContext;
class StateMachineComponent;
class VideoRewardButtonBehaviour;

/// A star for each level, lit for those that have been collected.
class StarsControllerBehaviour : public engine::Component {
 public:
  engine::Ref<engine::Image> StarPrefab;
  engine::Color StarEnabledColor;
  engine::Color StarDisabledColor;

  // May be called again on the same object, as it rebuilds the stars from nothing.
  void Init(std::int32_t enabledStars, std::int32_t allStars);

 private:
  PooledElements _stars;

  BOOST_DESCRIBE_CLASS(StarsControllerBehaviour, (), (StarPrefab, StarEnabledColor, StarDisabledColor), (), ())
};

/// One achievement, with the way to its next level and the reward for that.
class AchievementInstanceBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> AssetImage;
  engine::Ref<engine::Slider> ProgressBar;  ///< up to 100
  engine::Ref<engine::Text> TitleText;
  engine::Ref<engine::Text> DescriptionText;
  engine::Ref<engine::Text> ProgressText;
  engine::Ref<StarsControllerBehaviour> StarsController;
  engine::Ref<engine::Button> CollectButton;
  engine::Ref<ArticleItemBehaviour> CollectArticle;
  engine::Ref<ArticleItemBehaviour> RewardArticle;
  engine::Ref<VideoRewardButtonBehaviour> VideoRewardButton;
  engine::Ref<StateMachineComponent> ProgressStateMachine;
  engine::Ref<StateMachineComponent> RewardStateMachine;
  // These three names go to both state machines, so each of the machines has to know all three.
  std::string ProgressState = "Progress";
  std::string CollectState = "Collect";
  std::string DoneState = "Done";

  void Init(const Shared<AchievementData>& achievement);
  void OnDisable() override;

 private:
  void Fill(const AchievementData& achievement) const;
  void OnAchievementUpdated(const AchievementModel::OnAchievementUpdatedEvent& event);

  // Shared ownership keeps the data alive while the row shows it. Fill reads it afresh on each
  // update.
  Shared<AchievementData> _achievement;

  // Boost.Describe sees what is listed here, so a new public field stays invisible to reflection
  // until its name is added.
  BOOST_DESCRIBE_CLASS(AchievementInstanceBehaviour, (),
                       (AssetImage, ProgressBar, TitleText, DescriptionText, ProgressText, StarsController,
                        CollectButton, CollectArticle, RewardArticle, VideoRewardButton, ProgressStateMachine,
                        RewardStateMachine, ProgressState, CollectState, DoneState),
                       (), ())
};
