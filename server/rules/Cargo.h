#pragma once
#include <optional>

#include "model/definitions/ArticleDefinition.h"
#include "model/values/RewardVO.h"

namespace server {

class World;

/// Some cargo that this player can bring: what their trains fetch, or what factories make of it. None of the unwanted
/// goods, as long as there is another; then those that are named least often.
ArticleVO RandomCargo(World& game, ArticleType type = ArticleType::RawMaterial,
                      const std::vector<std::int32_t>& unwanted = {});
/// Something else comes in the place of what the player replaces.
void AvoidNextTime(World& game, const std::vector<ArticleVO>& goods);
/// What to avoid of this type, once; none is 0.
std::int32_t TakeUnwanted(World& game, ArticleType type);
/// As much of this article as takes about this effort; none while the player cannot get it.
std::optional<ArticleVO> CargoWorth(World& game, std::int32_t articleId, std::int32_t worth);
/// Some of what the workshops of this event make, if it has any.
ArticleVO EventCargo(World& game, std::int32_t eventId);
/// The effort that goods take, counted in timber. Rewards follow it.
std::int32_t WorthOf(const World& game, const std::vector<ArticleVO>& goods);
/// What an event pays for goods of this worth, wherever they are delivered.
ItemVO LightFor(std::int32_t worth);

}  // namespace server
