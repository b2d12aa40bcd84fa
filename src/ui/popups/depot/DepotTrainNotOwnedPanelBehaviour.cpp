#include "ui/popups/depot/DepotTrainNotOwnedPanelBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/definitions/TrainDefinition.h"
#include "ui/framework/game/story/StoryPopupBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/containers/TrainLooks.h"

void DepotTrainNotOwnedPanelBehaviour::Init(const TrainDefinition& definition, engine::Delegate<> onPreview) {
  BackgroundImage->Color = TrainLooks::RarityOf(definition, *Context())->UiBackgroundColor();
  TrainImage->Sprite = Context()->AssetManager->GetTrainSprite(definition);
  TrainCapacityText->Value = std::to_string(TrainLooks::PowerAt(definition, 1, *Context()));
  StoryJobRewardMachine->SetState(TrainLooks::IsLocked(definition, *Context()) ? UnlockabledTrainState
                                                                               : CommonTrainState);
  NotOwnedPreviewButton->OnClick.Set(std::move(onPreview));

  if (!definition.IsReward() || definition.ContractorId == 0) return;
  Context()->PopupManager->Open<StoryPopupBehaviour>()->Init({.LocaKeys = {"GUI712"},
                                                              .ContractorId = definition.ContractorId,
                                                              .Position = StoryPositionTypeEnum::MIDDLE_RIGHT,
                                                              .DesaturateBackground = true});
}
