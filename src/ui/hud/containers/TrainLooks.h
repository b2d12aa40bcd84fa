#pragma once
#include "engine/graphics/Sprite.h"
#include "model/definitions/RarityDefinition.h"

class PresentationContext;
struct TrainDefinition;

/// What all cards and panels of trains look up.
namespace TrainLooks {

Row<RarityDefinition> RarityOf(const TrainDefinition& train, const PresentationContext& context);
std::int32_t PowerAt(const TrainDefinition& train, std::int32_t level, const PresentationContext& context);
/// With its id for testers.
std::string NameOf(const TrainDefinition& train, const PresentationContext& context);
engine::Ref<engine::Sprite> EraSprite(const TrainDefinition& train, const PresentationContext& context);
/// Throws when the train's event is not in the game data.
engine::Ref<engine::Sprite> EventSprite(const TrainDefinition& train, const PresentationContext& context);
/// Other content has to unlock it first.
bool IsLocked(const TrainDefinition& train, const PresentationContext& context);

}  // namespace TrainLooks
