/*
 * Fills the small parts of a quest display: the icon, the header and the reward of a region. The
 * methods just write the values they are given and keep nothing between calls.
 */
#include "ui/popups/quests/QuestElements.h"

#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/game/rewards/ItemExtensions.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/shop2019/rewards/OfferElements.h"

void QuestIconElementBehaviour::Init(RegionQuestType type, const engine::Ref<engine::Sprite>& sprite) const {
  // Sets the sprite and the state together, so that the image that receives the sprite belongs to
  // the state chosen.
  const auto show = [&](engine::Image& image, const std::string& state) {
    image.Sprite = sprite;
    QuestTypeStateMachine->SetState(state);
  };
  switch (type) {
    case RegionQuestType::None: return show(*CustomImage, CustomQuestState);
    case RegionQuestType::StoryJob: return show(*StoryContractorImage, StoryJobQuestState);
    // Both kinds of job share one image and one state.
    case RegionQuestType::Job:
    case RegionQuestType::FactoryJob: return show(*ContractorImage, JobQuestState);
  }
  // Reached by a value the switch does not name. With no default label, a compiler can warn when a
  // new quest type is not handled.
  throw std::out_of_range("Unknown quest type " + std::to_string(static_cast<int>(type)));
}

void QuestHeaderElementBehaviour::Init(std::int32_t regionNumber, const std::string& title,
                                       const std::string& description) const {
  RegionElement->Init(regionNumber);
  TitleText->Value = title;
  DescriptionText->Value = description;
}

void QuestRegionRewardElementBehaviour::Init(const RewardVO& reward, float progress, bool isClaimed) const {
  ClaimImage->Object().SetActive(isClaimed);
  RewardItem->Object().SetActive(!reward.IsEmpty());
  if (!reward.IsEmpty()) RewardItem->Init(reward[0]);
  // The emptiness test guards the read of the first item, as && stops at the first false. An empty
  // reward thus hides both the item and the population image, while the bar is still set.
  PopulationImage->Object().SetActive(!reward.IsEmpty() && ItemExtensions::HasPopulation(reward[0], *Context()));
  RegionProgressBar->Value = progress;
  ProgressbarFill->Color = isClaimed ? ProgressbarFinished : ProgressbarRegular;
}
