#include "ui/popups/quests/QuestElements.h"

#include "app/managers/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "ui/competition/Score.h"
#include "ui/framework/rewards/ArticleItemBehaviour.h"
#include "ui/framework/rewards/ItemExtensions.h"
#include "ui/framework/widgets/StateMachineComponent.h"
#include "ui/shop2019/rewards/OfferElements.h"
#include "utils/scene/ObjectPool.h"

void QuestIconElementBehaviour::Init(RegionQuestType type, const engine::Ref<engine::Sprite>& sprite) const {
  const auto show = [&](engine::Image& image, const std::string& state) {
    image.Sprite = sprite;
    QuestTypeStateMachine->SetState(state);
  };
  switch (type) {
    case RegionQuestType::None: return show(*CustomImage, CustomQuestState);
    case RegionQuestType::StoryJob: return show(*StoryContractorImage, StoryJobQuestState);
    case RegionQuestType::Job:
    case RegionQuestType::FactoryJob: return show(*ContractorImage, JobQuestState);
  }
  throw std::out_of_range("Unknown quest type " + std::to_string(static_cast<int>(type)));
}

std::vector<engine::Ref<engine::Sprite>> QuestExtensions::GetQuestSprites(const QuestId& questId,
                                                                          const PresentationContext& context) {
  const auto quest =
      context.Definitions().Find<RegionQuestDefinition>([&](const auto& row) { return row.QuestId() == questId; });
  if (!quest) return {};
  std::vector<engine::Ref<engine::Sprite>> sprites;
  for (const std::int32_t id : quest->ContractorIds()) sprites.push_back(context.AssetManager->GetContractorSprite(id));
  return sprites;
}

void QuestExtensions::ShowIcons(const QuestId& questId, engine::Transform& parent,
                                const engine::Ref<QuestIconElementBehaviour>& prefab,
                                const PresentationContext& context) {
  ObjectPool::ReturnInstancesToPool(parent.Object().GetComponentsInChildren<QuestIconElementBehaviour>(true), prefab);
  for (const engine::Ref<engine::Sprite>& sprite : GetQuestSprites(questId, context))
    ObjectPool::RetrieveInstanceFromPool(parent, prefab).Init(questId.QuestType, sprite);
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
  PopulationImage->Object().SetActive(!reward.IsEmpty() && ItemExtensions::HasPopulation(reward[0], *Context()));
  RegionProgressBar->Value = progress;
  ProgressbarFill->Color = isClaimed ? ProgressbarFinished : ProgressbarRegular;
}

void QuestSummaryItemBehaviour::Init(Shared<RegionQuestData> quest, engine::Delegate<> onClick) {
  _questData = std::move(quest);
  UpdateVisuals();
  RegisterEvent<&QuestSummaryItemBehaviour::OnRegionQuestUpdated>();
  GoToTabButton->OnClick.Set(std::move(onClick));
}

void QuestSummaryItemBehaviour::UpdateVisuals() const {
  const RegionQuestData& quest = *_questData;
  QuestExtensions::ShowIcons(quest.QuestId(), *QuestIconsParent, QuestIconPrefab, *Context());
  QuestTypeText->Value = LocalizationProvider::Translate(quest.Definition->TitleLoca);
  QuestProgressText->Value = Score::OutOf(quest.CurrentProgress(), quest.MaxProgress());
  QuestProgressSlider->Value = Score::Share(quest.CurrentProgress(), quest.MaxProgress());
  ProgressbarFill->Color = quest.IsFinished() ? ProgressbarFinishedColor : ProgressbarRegularColor;
  QuestProgressText->Object().SetActive(!quest.IsClaimed());
  QuestClaimedImage->Object().SetActive(quest.IsClaimed());
}

void QuestSummaryItemBehaviour::OnRegionQuestUpdated(const RegionModel::OnRegionQuestUpdated& event) {
  if (event.QuestId == _questData->QuestId()) UpdateVisuals();
}
