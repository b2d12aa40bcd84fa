#pragma once
#include <optional>
#include <string>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "framework/application/VornethBehavior.h"
#include "model/goals/TaskListModel.h"
#include "model/warehouse/WarehouseModel.h"

class ArticleItemBehaviour;
class PresentationContext;

/// One unit of what a list's reward asks for; grey while it is missing.
class GoalRequirementElementBehaviour : public engine::Component {
 public:
  engine::Ref<engine::Image> Image;
  engine::Ref<engine::Material> DisabledMaterial;

  void Init(const engine::Ref<engine::Sprite>& sprite, bool isEnabled) const {
    Image->Sprite = sprite;
    Image->Material = isEnabled ? nullptr : DisabledMaterial;
  }

  BOOST_DESCRIBE_CLASS(GoalRequirementElementBehaviour, (), (Image, DisabledMaterial), (), ())
};

/// The reward of a whole task list, and how much of its price the player has.
class TaskRewardElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<ArticleItemBehaviour> RewardItem;
  engine::Ref<engine::RectTransform> RequirementsParent;
  engine::Ref<GoalRequirementElementBehaviour> RequirementElementPrefab;
  engine::Ref<engine::Button> ClaimButton;

  void Init(const std::string& taskListId, const std::optional<TaskListReward>& reward);
  void OnDisable() override;

 private:
  void UpdateRequirements();
  void OnArticleChanged(const WarehouseModel::OnArticleChanged&) { UpdateRequirements(); }

  ItemVO _requiredItem;

  BOOST_DESCRIBE_CLASS(TaskRewardElementBehaviour, (),
                       (RewardItem, RequirementsParent, RequirementElementPrefab, ClaimButton), (), ())
};
