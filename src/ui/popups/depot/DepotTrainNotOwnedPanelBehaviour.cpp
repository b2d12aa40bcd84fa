/*
 * Shows a kind of train that the player lacks: its picture, its power at level 1 and a hint on how
 * to get it. Init fills the panel and takes the hint from WhereToFind. For a reward with a
 * contractor it then opens a story popup as well.
 */
#include "ui/popups/depot/DepotTrainNotOwnedPanelBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/PlayerLevelDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/rewards/RewardUtils.h"
#include "ui/framework/game/story/StoryPopupBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/containers/TrainLooks.h"

// A kind that is no reward gets the general hint. For a reward, the player levels still ahead are
// searched for one that gives this train, and the text names that level; if there is none, GUI402
// is shown.
std::string DepotTrainNotOwnedPanelBehaviour::WhereToFind(const TrainDefinition& definition) const {
  if (!definition.IsReward()) return LocalizationProvider::Translate("DEPOT_FIND");
  const std::int32_t reached = Context()->GetModel<IPlayerModel>()->Level();
  const auto level = Context()->Definitions().Find<PlayerLevelDefinition>([&](const PlayerLevelDefinition& row) {
    // The level reached does not count: at level 5 the search takes in rows from 6 on. The
    // comparison stands first, so the rewards of earlier rows are not looked into.
    return row.Level > reached &&
           std::ranges::count(RewardUtils::Get(row.Reward(), ItemType::Train), definition.Id) > 0;
  });
  return level ? LocalizationProvider::Translate("DEPOT_FIND_LEVEL", level->Level)
               : LocalizationProvider::Translate("GUI402");
}

void DepotTrainNotOwnedPanelBehaviour::Init(const TrainDefinition& definition, engine::Delegate<> onPreview) {
  BackgroundImage->Color = TrainLooks::RarityOf(definition, *Context())->UiBackgroundColor();
  TrainImage->Sprite = Context()->AssetManager->GetTrainSprite(definition);
  TrainCapacityText->Value = std::to_string(TrainLooks::PowerAt(definition, 1, *Context()));
  StoryJobRewardMachine->SetState(TrainLooks::IsLocked(definition, *Context()) ? UnlockabledTrainState
                                                                               : CommonTrainState);
  FindText->Value = WhereToFind(definition);
  NotOwnedPreviewButton->OnClick.Set(std::move(onPreview));

  // Each Init for such a kind opens the popup, so calling Init again just to refresh the panel has
  // this effect too.
  if (!definition.IsReward() || definition.ContractorId == 0) return;
  Context()->PopupManager->Open<StoryPopupBehaviour>()->Init({.LocaKeys = {"GUI712"},
                                                              .ContractorId = definition.ContractorId,
                                                              .Position = StoryPositionTypeEnum::MIDDLE_RIGHT,
                                                              .DesaturateBackground = true});
}
