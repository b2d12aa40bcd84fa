#pragma once
#include <optional>
#include <vector>

#include "model/values/ArticleVO.h"

namespace server {

class World;

/// What the next chapter of a place's story asks for; none when the story is over or the player is not far enough.
std::optional<ArticleVO> CargoOfChapter(World& game, std::int32_t jobLocationId, std::int32_t chaptersTold);

/// What the stories that begin at the next level ask for first.
std::vector<std::int32_t> GoodsOfComingStories(World& game);

}  // namespace server
