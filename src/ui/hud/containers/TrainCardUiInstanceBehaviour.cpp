/*
 * Fills one card for a kind of train from the trains the player has of it. Init chooses between
 * the locked and the normal look by whether that list is empty, and ShowOwned adds the texts and
 * icons that need a real train.
 */
#include "ui/hud/containers/TrainCardUiInstanceBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/TrainDefinition.h"
#include "model/trains/TrainModel.h"
#include "ui/hud/containers/TrainLooks.h"

void TrainCardUiInstanceBehaviour::Init(const PresentationContext& context, const TrainDefinition& kind,
                                        std::span<const Shared<TrainData>> owned) {
  constexpr engine::Color shadow{0, 0, 0, 0.3f};
  TrainImage->Sprite = context.AssetManager->GetTrainSprite(kind);
  // The same sprite serves both looks: black at 0.3 opacity leaves a faint outline, white leaves
  // its colours as they are.
  TrainImage->Color = owned.empty() ? shadow : engine::Color{1, 1, 1, 1};
  IsTrainRewardLabel->SetActive(kind.IsReward());
  HolderNormalTrain->SetActive(!owned.empty());
  HolderLockedTrain->SetActive(owned.empty());
  const auto& background = owned.empty() ? LockedRarityBackgroundImage : RarityBackgroundImage;
  background->Color = TrainLooks::RarityOf(kind, context)->UiBackgroundColor();
  // For a locked card the name, level, power and count keep what they had before.
  if (!owned.empty()) ShowOwned(context, owned);
}

void TrainCardUiInstanceBehaviour::ShowOwned(const PresentationContext& context,
                                             std::span<const Shared<TrainData>> owned) {
  const auto trains = context.GetModel<ITrainModel>();
  // The list must not be empty here, as front() has no meaning on an empty span; Init checks that
  // before the call.
  const TrainData& first = *owned.front();
  const bool isUpgradeable = trains->IsUpgradeable(first);
  TrainName->Value = LocalizationProvider::Translate(first.Definition->LocaKey);
  TrainLevel->Value = std::to_string(first.Session->Level);
  TrainPower->Value = std::to_string(trains->StatCalculator().GetPower(first));
  TrainsCount->Value = std::to_string(owned.size()) + "x";
  // One train still gets the text "1x", but this image shows from two trains on.
  MultiImage->Object().SetActive(owned.size() > 1);
  RarityImage->Sprite = RaritySprite(*first.Definition);
  // The rarity and upgrade icons take turns: exactly one of them is active.
  RarityImage->Object().SetActive(!isUpgradeable);
  UpgradeImage->Object().SetActive(isUpgradeable);
  // One new train among those owned is enough, even if the first one is not new.
  NewMarkImage->Object().SetActive(std::ranges::any_of(owned, [](const auto& train) { return train->IsNew; }));
}

engine::Ref<engine::Sprite> TrainCardUiInstanceBehaviour::RaritySprite(const TrainDefinition& kind) const {
  switch (kind.Rarity) {
    case Rarity::Rare: return RarityRareSprite;
    case Rarity::Epic: return RarityEpicSprite;
    case Rarity::Legendary: return RarityLegendarySprite;
    // Common ends up here, and so does any rarity without a case of its own.
    default: return RarityCommonSprite;
  }
}
