/*
 * Shows the reward of one quest milestone and opens a preview of it on a tap. Only the first item
 * of the reward is used: Init hands it to UpdateReward, which sets the icon, the background
 * colour, the lock and whether the preview button reacts. A click reads the reward again from the
 * definition that Init kept.
 */
#include "ui/popups/quests/QuestMilestoneBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/RarityDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/definitions/UnlockedContentDefinition.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/rewards/RewardVisualisationPopupBehaviour.h"
#include "utils/colors/ColorUtils.h"

void QuestMilestoneBehaviour::Init(Row<RegionQuestMilestoneDefinition> milestone, bool isClaimed) {
  _definition = std::move(milestone);
  _isClaimed = isClaimed;
  PreviewButton->OnClick.Set(engine::Bind<&QuestMilestoneBehaviour::OnPreviewClicked>(this));
  // This sets only the state of the lock. UpdateReward decides whether it is seen at all, which is
  // for unlocked content alone.
  LockElement->Init(!isClaimed);
  ClaimedImage->Object().SetActive(isClaimed);
  const RewardVO& reward = _definition->Reward();
  Reward->Object().SetActive(!reward.IsEmpty());
  // An empty reward has no reward[0], so a default item goes the same way and still sets the
  // colour, the lock and the button.
  UpdateReward(reward.IsEmpty() ? ItemVO() : reward[0]);
}

void QuestMilestoneBehaviour::UpdateReward(const ItemVO& item) const {
  if (item.Id != ItemType::None) Reward->Init(item);
  BackgroundImage->Color = GetBackgroundColor(item);
  LockElement->Object().SetActive(item.Id == ItemType::UnlockedContent);
  // A container can be previewed only if it is tied to a train, with a TrainId above 0. A plain
  // train or an article does not react to a tap.
  PreviewButton->Interactable =
      item.Id == ItemType::Container
          ? Context()->Definitions().Get<ContainerDefinition>(item.Value)->TrainId > 0
          : item.Id == ItemType::DestinationMultiplier || item.Id == ItemType::UnlockedContent;
}

engine::Color QuestMilestoneBehaviour::GetBackgroundColor(const ItemVO& item) const {
  const Definitions& definitions = Context()->Definitions();
  // Gives a colour the shared reward alpha. The BackgroundColor returned at the end does not pass
  // through here and keeps its own.
  const auto faded = [&](const engine::Color& color) {
    return ColorUtils::FromColorAndAlpha(color, RewardBackgroundAlpha);
  };
  const auto ofTrain = [&](std::int32_t trainId) {
    const auto rarity = static_cast<std::int32_t>(definitions.Get<TrainDefinition>(trainId)->Rarity);
    return faded(definitions.Get<RarityDefinition>(rarity)->UiBackgroundColor());
  };

  if (item.Id == ItemType::Train) return ofTrain(item.Value);
  if (item.Id == ItemType::DestinationMultiplier) return faded(UnlockedContentColor);
  if (item.Id == ItemType::Container) {
    const Row<ContainerDefinition> container = definitions.Get<ContainerDefinition>(item.Value);
    // A container with a train looks like that train, in the colour of its rarity; otherwise the
    // container's type gives the colour.
    return container->TrainId > 0 ? ofTrain(container->TrainId)
                                  : faded(container->ContainerTypeId()->BackgroundColor());
  }
  if (item.Id == ItemType::UnlockedContent) {
    const Row<UnlockedContentDefinition> content = definitions.Get<UnlockedContentDefinition>(item.Value);
    // ContentId is read as a train's id only for this content type. Content that is neither train
    // nor destination falls through to BackgroundColor.
    if (content->ContentType == UnlockedContentType::Train) return ofTrain(content->ContentId);
    if (content->ContentType == UnlockedContentType::Destination) return faded(UnlockedContentColor);
  }
  return BackgroundColor;
}

std::optional<std::string> QuestMilestoneBehaviour::PreviewDescription(const ItemVO& item) const {
  const Definitions& definitions = Context()->Definitions();
  if (item.Id == ItemType::Container) {
    const std::int32_t trainId = definitions.Get<ContainerDefinition>(item.Value)->TrainId;
    if (trainId != 0 && definitions.Get<TrainDefinition>(trainId)->IsReward())
      return LocalizationProvider::Translate("GUI402");
  } else if (item.Id == ItemType::UnlockedContent) {
    // _isClaimed is set by Init alone, so a claim made later changes this text only after another
    // Init.
    if (definitions.Get<UnlockedContentDefinition>(item.Value)->ContentType == UnlockedContentType::Train)
      return LocalizationProvider::Translate(_isClaimed ? "GUI516" : "GUI470");
  }
  return {};
}

void QuestMilestoneBehaviour::OnPreviewClicked() const {
  const RewardVO& reward = _definition->Reward();
  // Init binds the click even when there is no reward, so this check has to come before reward[0].
  if (reward.IsEmpty()) return;
  Context()->PopupManager->Open<RewardVisualisationPopupBehaviour>()->Init(reward[0], PreviewDescription(reward[0]));
}
