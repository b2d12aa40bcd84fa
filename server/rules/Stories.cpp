#include "server/rules/Stories.h"

#include <map>

#include "server/rules/Cargo.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

enum Place { Lighthouse = 1, FishMarket, Boatyard, Chapel, OldMill, Observatory, Forge, Inn };
enum Material { Timber = 100, Herring, Salt, Coal, Wool, Barley, IronOre, Clay };
enum Ware {
  Planks = 150,
  Barrels,
  SmokedHerring,
  SaltedHerring,
  Rope,
  Sailcloth,
  Bread,
  Nails,
  Rails,
  Bricks,
  ShipBells,
  Ale,
  Blankets,
  Anchors,
  Dinghies,
};

struct Chapter {
  std::int32_t Level;
  std::int32_t ArticleId;  ///< the one that its text speaks of
};

/// As many chapters as job_line_v2 has for each place. Nearly every level brings one.
const std::map<std::int32_t, std::vector<Chapter>> Stories{
    {Lighthouse, {{1, Timber}, {1, Herring}, {1, Timber}}},
    {FishMarket, {{2, Herring}, {2, Salt}, {2, SmokedHerring}}},
    {Boatyard, {{4, Planks}, {4, Barrels}, {4, SmokedHerring}}},
    {Chapel, {{5, Coal}, {5, Timber}, {18, Nails}, {26, ShipBells}, {32, Blankets}, {37, Bread}}},
    {OldMill, {{4, Planks}, {7, Timber}, {14, Sailcloth}, {22, Barley}, {29, Rope}, {36, Dinghies}}},
    {Observatory, {{9, Wool}, {13, Bread}, {17, Rails}, {23, Bricks}, {30, Blankets}, {38, Ale}}},
    {Forge, {{11, Coal}, {15, IronOre}, {20, Clay}, {24, ShipBells}, {33, Anchors}, {39, Rails}}},
    {Inn, {{12, Barley}, {16, Wool}, {21, SaltedHerring}, {27, Ale}, {34, Bricks}, {40, Bread}}},
};

/// Each chapter asks for more than the one before, and is paid for it: a story ends with its greatest deed.
std::int32_t EffortOf(std::int32_t chaptersTold, std::int32_t level) {
  return (16 + 3 * level) * (3 + chaptersTold) / 3;
}

}  // namespace

std::optional<ArticleVO> CargoOfChapter(World& game, std::int32_t jobLocationId, std::int32_t chaptersTold) {
  const auto story = Stories.find(jobLocationId);
  if (story == Stories.end() || chaptersTold >= std::ssize(story->second)) return {};
  const Chapter& chapter = story->second[static_cast<std::size_t>(chaptersTold)];
  if (chapter.Level > LevelOf(game)) return {};
  return CargoWorth(game, chapter.ArticleId, EffortOf(chaptersTold, LevelOf(game)));
}

std::vector<std::int32_t> GoodsOfComingStories(World& game) {
  std::vector<std::int32_t> articles;
  for (const auto& [place, chapters] : Stories) {
    if (chapters.front().Level == LevelOf(game) + 1) articles.push_back(chapters.front().ArticleId);
  }
  return articles;
}

}  // namespace server
