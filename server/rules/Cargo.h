#pragma once
#include <optional>

#include "model/definitions/ArticleDefinition.h"
#include "model/values/RewardVO.h"

namespace server {

class World;

/// Some cargo that this player can bring: what their trains fetch, or what factories make of it. None of the unwanted
/// goods, as long as there is another.
ArticleVO RandomCargo(World& game, ArticleType type = ArticleType::RawMaterial,
                      std::vector<std::int32_t> unwanted = {});
/// Something else comes in the place of what the player replaces.
void AvoidNextTime(World& game, const std::vector<ArticleVO>& goods);
/// What to avoid of this type, once; none is 0.
std::int32_t TakeUnwanted(World& game, ArticleType type);
/// Some of this article; none while the player cannot get it.
std::optional<ArticleVO> CargoOf(World& game, std::int32_t articleId);
/// Some of what the workshops of this event make, if it has any.
ArticleVO EventCargo(World& game, std::int32_t eventId);
/// The effort that goods take, counted in timber. Rewards follow it.
std::int32_t WorthOf(const World& game, const std::vector<ArticleVO>& goods);
/// What an event pays for goods of this worth, wherever they are delivered.
ItemVO LightFor(std::int32_t worth);

}  // namespace server
