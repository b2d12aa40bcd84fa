/*
 * Fills one depot card from a train definition and the player's trains of that kind. Init paints
 * the kind first, then the progress of the first train, and keeps the list so that Update can go
 * on checking whether one of its trains is still new. An empty list means that the kind is not
 * owned: it gets other colours, a fainter power text and the figures of level 1.
 */
#include "ui/popups/depot/DepotTrainItemBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/definitions/TrainDefinition.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/containers/TrainLooks.h"
#include "utils/colors/ColorExtensions.h"
#include "utils/time/UpdateState.h"

void DepotTrainItemBehaviour::Init(const Row<TrainDefinition>& definition, const TrainList& instances,
                                   engine::Delegate<const TrainList&> onClickInstances,
                                   engine::Delegate<const Row<TrainDefinition>&> onClickDefinition,
                                   bool displayIndicators) {
  const bool isOwned = !instances.empty();
  ShowKind(*definition, isOwned);
  // A null train stands both for a kind that is not owned and for a card without indicators.
  // isOwned is passed beside it so that the second case keeps the look of an owned train.
  ShowProgress(*definition, isOwned && displayIndicators ? instances.front() : nullptr, isOwned);
  // Must come before ShowWhetherNew, which reads the member and not the argument.
  _instances = instances;
  ShowWhetherNew();
  IndicatorDuplicateAvailable->SetActive(instances.size() > 1);
  DuplicateCount->Value = instances.size() > 1 ? fmt::format("{}x", instances.size()) : "";

  // Always anew: the card may come from the pool with the action of another list.
  MainButton->OnClick.Set([=] { onClickInstances ? onClickInstances(instances) : onClickDefinition(definition); });
}

void DepotTrainItemBehaviour::Update() {
  // Once the mark is off it is not checked here again; the next Init can bring it back.
  if (IndicatorNew->IsActiveSelf() && UpdateState::LowPriorityPrimeUpdate()) ShowWhetherNew();
}

void DepotTrainItemBehaviour::ShowWhetherNew() const {
  IndicatorNew->SetActive(std::ranges::any_of(_instances, [](const auto& train) { return train->IsNew; }));
}

void DepotTrainItemBehaviour::ShowKind(const TrainDefinition& definition, bool isOwned) {
  const PresentationContext& context = *Context();
  const auto rarity = TrainLooks::RarityOf(definition, context);
  BackgroundImage->Color = isOwned ? rarity->UiDarkerColor() : rarity->UiBackgroundColor();
  DuplicateImage->Color = *BackgroundImage->Color;
  FooterImage->Color = isOwned ? rarity->UiLighterColor() : rarity->UiBackgroundColor();
  TrainImage->Sprite = context.AssetManager->GetTrainSprite(definition);
  TrainEra->Sprite = TrainLooks::EraSprite(definition, context);
  TrainName->Value = TrainLooks::NameOf(definition, context);
  IndicatorLocked->SetActive(TrainLooks::IsLocked(definition, context));
  IndicatorEventShip->SetActive(definition.EventId > 0);
  if (definition.EventId > 0) EventLogo->Sprite = TrainLooks::EventSprite(definition, context);
}

void DepotTrainItemBehaviour::ShowProgress(const TrainDefinition& definition, const Shared<TrainData>& train,
                                           bool isOwned) {
  const std::int32_t level = train ? train->InstanceLevel() : 1;
  // Needs a train, so a card without indicators is not marked as maxed even if its kind ends at
  // level 1.
  const bool isMaxed = train && level == definition.MaxLevel;
  IndicatorUpgradeAvailable->SetActive(train && Context()->GetModel<ITrainModel>()->IsUpgradeable(*train));
  IndicatorMaxedOut->SetActive(isMaxed);
  if (isMaxed) {
    // The state is named after the rarity's enumerator; "Common" is used for a value that has no
    // described name.
    TextColorStateMachine->SetState(boost::describe::enum_to_string(definition.Rarity, "Common"));
  } else {
    TextColorStateMachine->SetState(isOwned ? TextColorUpgradableState : TextColorNotOwnedState);
  }
  CapacityText->Color = ColorExtensions::WithAlpha(*CapacityText->Color, isOwned ? 1 : 0.3f);
  // With a power of 10 at this level and 50 at the last one the text reads "10/50".
  CapacityText->Value = fmt::format("{}/{}", TrainLooks::PowerAt(definition, level, *Context()),
                                    TrainLooks::PowerAt(definition, definition.MaxLevel, *Context()));
}
