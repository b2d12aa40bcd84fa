/*
 * Answers questions about a train by following the keys in its definition to other tables, sprites
 * and the unlock model. The functions keep no state: everything comes from the train and the
 * context passed in.
 */
#include "ui/hud/containers/TrainLooks.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/EraDefinition.h"
#include "model/definitions/EventDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/definitions/TrainLevelDefinition.h"
#include "model/goals/UnlockedContentModel.h"

Row<RarityDefinition> TrainLooks::RarityOf(const TrainDefinition& train, const PresentationContext& context) {
  // The enum's number is the row's key, so the values of Rarity and the ids of the rarity table
  // have to stay in step.
  return context.Definitions().Get<RarityDefinition>(static_cast<std::int32_t>(train.Rarity));
}

std::int32_t TrainLooks::PowerAt(const TrainDefinition& train, std::int32_t level, const PresentationContext& context) {
  // The level picks the row and the rarity picks the value in it, so two trains of equal rarity
  // and level have equal power here.
  return context.Definitions().Get<TrainLevelDefinition>(level)->GetPowerByRarity(train.Rarity);
}

std::string TrainLooks::NameOf(const TrainDefinition& train, const PresentationContext& context) {
  const std::string name = LocalizationProvider::Translate(train.LocaKey);
  // In debug mode the name gets the id behind it, for example "Name [12]" for id 12.
  return context.IsDebug() ? fmt::format("{} [{}]", name, train.Id) : name;
}

engine::Ref<engine::Sprite> TrainLooks::EraSprite(const TrainDefinition& train, const PresentationContext& context) {
  return context.AssetManager->GetSprite(context.Definitions().Get<EraDefinition>(train.Era)->SpriteId);
}

engine::Ref<engine::Sprite> TrainLooks::EventSprite(const TrainDefinition& train, const PresentationContext& context) {
  const auto event = context.Definitions().Get<EventDefinition>(train.EventId);
  return context.AssetManager->GetSprite(event->PresentationData()->HudSpriteId);
}

bool TrainLooks::IsLocked(const TrainDefinition& train, const PresentationContext& context) {
  // A train without a custom unlock is never locked, and the model is not even asked about it.
  return train.HasCustomUnlock() && !context.GetModel<IUnlockedContentModel>()->IsUnlocked(train.UnlockedBy);
}
