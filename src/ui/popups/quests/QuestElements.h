/*
 * Declares simple quest views that share one pattern: references and looks are public fields, and
 * a const Init writes the given values into the referenced elements. They hold no quest data, so
 * the caller has to call Init again when something changes.
 */
#pragma once
#include <string>

#include "app/presentation/PresentationContext.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/RegionQuestDefinition.h"
#include "model/values/RewardVO.h"

// Named here only inside references, so the full types are not needed until their methods are
// called.
class ArticleItemBehaviour;
class RegionElementBehaviour;
class StateMachineComponent;

/// The portrait of someone who gives a quest.
class QuestIconElementBehaviour : public engine::Component {
 public:
  engine::Ref<engine::Image> ContractorImage;
  engine::Ref<engine::Image> StoryContractorImage;
  engine::Ref<engine::Image> CustomImage;
  engine::Ref<StateMachineComponent> QuestTypeStateMachine;
  // These names are passed to the state machine unchanged, so they have to match its states.
  std::string JobQuestState = "Job";
  std::string StoryJobQuestState = "JobStory";
  std::string CustomQuestState = "Custom";

  // Of the three images only the one for the type gets the sprite; the others keep what they had.
  // An unknown type throws.
  void Init(RegionQuestType type, const engine::Ref<engine::Sprite>& sprite) const;

  BOOST_DESCRIBE_CLASS(QuestIconElementBehaviour, (),
                       (ContractorImage, StoryContractorImage, CustomImage, QuestTypeStateMachine, JobQuestState,
                        StoryJobQuestState, CustomQuestState),
                       (), ())
};

// Swaps one image between two sprites, so the object itself stays active in both cases.
class QuestLockElementBehaviour : public engine::Component {
 public:
  engine::Ref<engine::Image> LockImage;
  engine::Ref<engine::Sprite> LockedSprite;
  engine::Ref<engine::Sprite> UnlockedSprite;

  void Init(bool isLocked) const { LockImage->Sprite = isLocked ? LockedSprite : UnlockedSprite; }

  BOOST_DESCRIBE_CLASS(QuestLockElementBehaviour, (), (LockImage, LockedSprite, UnlockedSprite), (), ())
};

// Combines the region element with two texts, which are shown as they come: translation is up to
// the caller.
class QuestHeaderElementBehaviour : public engine::Component {
 public:
  engine::Ref<RegionElementBehaviour> RegionElement;
  engine::Ref<engine::Text> TitleText;
  engine::Ref<engine::Text> DescriptionText;

  void Init(std::int32_t regionNumber, const std::string& title, const std::string& description) const;

  BOOST_DESCRIBE_CLASS(QuestHeaderElementBehaviour, (), (RegionElement, TitleText, DescriptionText), (), ())
};

/// The reward for a whole region, and the way there.
class QuestRegionRewardElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  // Shows the first item of the reward; further items are not displayed.
  engine::Ref<ArticleItemBehaviour> RewardItem;
  engine::Ref<engine::Image> PopulationImage;
  engine::Ref<engine::Slider> RegionProgressBar;
  engine::Ref<engine::Image> ClaimImage;
  engine::Ref<engine::Image> ProgressbarFill;
  engine::Color ProgressbarRegular;
  engine::Color ProgressbarFinished;

  // The progress goes to the bar unscaled, so it has to be in the bar's own range. The claimed
  // flag does not alter it, just the fill colour and the claim image.
  void Init(const RewardVO& reward, float progress, bool isClaimed) const;

  // Fields are listed by name, so a renamed one must be renamed here as well or the build breaks.
  BOOST_DESCRIBE_CLASS(QuestRegionRewardElementBehaviour, (),
                       (RewardItem, PopulationImage, RegionProgressBar, ClaimImage, ProgressbarFill, ProgressbarRegular,
                        ProgressbarFinished),
                       (), ())
};
