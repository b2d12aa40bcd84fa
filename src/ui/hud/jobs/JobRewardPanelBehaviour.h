/*
 * Declares a job panel that shows a reward as a set of items, and the smaller item that fills
 * itself from a train definition id. The panel holds one prefab for articles and one for trains,
 * and a transform to put the items under.
 */
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/jobs/JobData.h"
#include "model/values/RewardVO.h"
#include "ui/hud/jobs/JobPanelBase.h"

// Forward declarations are enough for the references below; code that uses these types needs their
// headers.
class ArticleItemBehaviour;
class PresentationContext;
class StateMachineComponent;

class RewardPanelTrainItemBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(std::int32_t trainDefinitionId);

 private:
  engine::Ref<engine::Image> TrainBackground, TrainImage;
  engine::Ref<engine::Text> TrainName;
  // Boost.Describe sees only the members listed here, so a new field must be added to be found by
  // reflection.
  BOOST_DESCRIBE_CLASS(RewardPanelTrainItemBehaviour, (), (), (), (TrainBackground, TrainImage, TrainName))
};

class JobRewardPanelBehaviour : public JobPanelBase {
 public:
  void Init(const Shared<JobData>& job) override;
  void CreateRewardItems(const RewardVO& reward, bool showArticleCounts);

 private:
  void CreateRewardItem(const ItemVO& item, bool showArticleCounts);

  engine::Ref<StateMachineComponent> _mainStateMachine;  ///< may be none
  std::string _stateOrdinaryReward = "OrdinaryReward";
  engine::Ref<engine::Transform> _rewardItemParent;
  engine::Ref<ArticleItemBehaviour> _rewardItemPrefab;
  engine::Ref<RewardPanelTrainItemBehaviour> _rewardTrainItemPrefab;
  BOOST_DESCRIBE_CLASS(JobRewardPanelBehaviour, (JobPanelBase), (), (),
                       (_mainStateMachine, _stateOrdinaryReward, _rewardItemParent, _rewardItemPrefab,
                        _rewardTrainItemPrefab))
};
