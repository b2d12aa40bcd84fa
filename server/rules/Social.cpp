#include <boost/algorithm/string/predicate.hpp>
#include <boost/algorithm/string/trim.hpp>

#include "backend/cloud/VornethRealtimeDB.h"
#include "model/player/RateBoxModel.h"
#include "model/shop/ShopModel.h"
#include "model/values/SpecialArticles.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

constexpr const char* Rated = "rated";
constexpr const char* Redeemed = "redeemed";
constexpr const char* GiftCode = "GULL";  ///< once for each player

json::object RatingReward() { return {{"Reward", Json(RewardVO(Articles(SpecialArticles::Gems, 10)))}}; }

void PushGuild(const Turn& turn, const char* push, const std::string& id, const std::string& name) {
  turn.Game.Push(push, json::object{{"Guild", json::object{{"Id", id}, {"Name", name}}}});
}

}  // namespace

void RenamePlayer(const Turn& turn) {
  turn.Game.Push("Player:UpdateName", json::object{{"PlayerName", turn.Text("PlayerName")}});
}

void OpenGuild(const Turn& turn) {
  PushGuild(turn, "Guild:Open", "guild-" + std::to_string(++turn.Game.Memory("guilds")), turn.Text("Name"));
}

void JoinGuild(const Turn& turn) {
  // The guild's chat room is named after it.
  if (!IsCloudPathStep(turn.Text("GuildId"))) return turn.Game.Refuse(turn.Command);
  PushGuild(turn, "Guild:Member:Join", turn.Text("GuildId"), "Harbour hands");
}

void LeaveGuild(const Turn& turn) {
  const json::value guild = turn.Game.Section("guild");
  PushGuild(turn, "Guild:Member:Leave", TextOf(guild, "Id"), TextOf(guild, "Name"));
}

bool IsOfferWallReward(const Turn& turn) {
  constexpr std::int32_t Largest = 10'000;
  const std::int32_t amount = turn.Number("ArticleAmount");
  return amount >= 1 && amount <= Largest;
}

/// The client learns of it with its next start.
void RememberOfferWallClaim(const Turn& turn) {
  turn.Game.Models().Get<ShopModel>()->MarkOfferWallClaimed(turn.Text("EventId"));
}

void RedeemGiftCode(const Turn& turn) {
  const bool isKnown = boost::iequals(boost::trim_copy(turn.Text("Code")), GiftCode);
  if (!isKnown || std::exchange(turn.Game.Memory(Redeemed), 1) != 0) return turn.Game.Refuse(turn.Command);
  const json::object gift{{"Id", "gift-" + std::to_string(++turn.Game.Memory("gifts"))},
                          {"Reward", Json(RewardVO(Articles(SpecialArticles::Gems, 25)))},
                          {"Type", 1}};
  turn.Game.Push("Gift:Add", json::object{{"Gift", gift}});
}

void AskForRating(World& game) {
  if (LevelOf(game) % 10 == 0 && game.Memory(Rated) == 0) game.Push("RateBox:Open", RatingReward());
}

void StopAskingForRating(const Turn& turn) { turn.Game.Memory(Rated) = 1; }

bool WasAskedForRating(const Turn& turn) {
  return turn.Game.Models().Get<RateBoxModel>()->ShouldOpen(turn.Game.ServerTime());
}

void GoToStore(const Turn& turn) {
  StopAskingForRating(turn);
  turn.Game.Push("RateBox:GoToStore", RatingReward());
}

}  // namespace server
