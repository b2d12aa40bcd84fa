/*
 * Answers the commands about names, guilds, gift codes, ratings and the offer wall, mostly by
 * pushing a message with the new state to the client. Where the player already has what is asked
 * for, the message is repeated instead of made anew, so that a client that missed it catches up.
 * What has to last between commands, such as the number of guilds founded and whether the gift
 * code was used, lies in the game's Memory under a name.
 */
#include "server/rules/Social.h"

#include <boost/algorithm/string/predicate.hpp>
#include <boost/algorithm/string/trim.hpp>

#include "backend/cloud/VornethRealtimeDB.h"
#include "model/communities/GuildModel.h"
#include "model/player/PlayerCommands.h"
#include "model/player/PlayerModel.h"
#include "model/player/RateBoxModel.h"
#include "model/rewards/GiftModel.h"
#include "model/shop/ShopModel.h"
#include "model/values/SpecialArticles.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

constexpr const char* Redeemed = "redeemed";
constexpr const char* JustRedeemed = "just redeemed";  ///< in this session, so its client may not know
constexpr const char* GiftCode = "GULL";               ///< once for each player

json::object RatingReward() { return {{"Reward", Json(RewardVO(Articles(SpecialArticles::Gems, 10)))}}; }

json::object GuildOf(const std::string& id, const std::string& name) {
  return {{"Guild", json::object{{"Id", id}, {"Name", name}}}};
}

/// Whoever is in a guild and asks for one has not heard of it, and is told.
void Enter(const Turn& turn, const char* push, const std::string& id, const std::string& name) {
  const json::value present = turn.Game.Section("guild");
  // An empty Id means that the player is in no guild. Otherwise the present guild is sent, and the
  // one asked for is ignored.
  if (TextOf(present, "Id").empty()) return turn.Game.Push(push, GuildOf(id, name));
  turn.Game.Repeat(push, json::object{{"Guild", present}});
}

void RenamePlayer(const Turn& turn) {
  turn.Game.Push("Player:UpdateName", json::object{{"PlayerName", turn.Text("PlayerName")}});
}

/// No other player's guild has this id, nor one of an older state: the chat is kept by it.
std::string OwnGuildId(const World& game, const std::string& number) {
  return "guild-" + game.Models().Get<PlayerModel>()->Id() + "-" + number;
}

void OpenGuild(const Turn& turn) {
  // The number rises even when Enter only repeats the present guild, so numbers may be skipped,
  // but none is given out twice.
  const std::string number = std::to_string(++turn.Game.Memory("guilds"));
  Enter(turn, "Guild:Open", OwnGuildId(turn.Game, number), turn.Text("Name"));
  // Comes after Enter, because it reads the guild section afresh.
  RememberOwnGuild(turn.Game);
}

void JoinGuild(const Turn& turn) {
  // The guild's chat room is named after it.
  if (!IsCloudPathStep(turn.Text("GuildId"))) return turn.Game.Refuse(turn.Command);
  const std::string name = turn.Game.GuildName(turn.Text("GuildId"));
  // A guild whose name is not known still needs one to show.
  Enter(turn, "Guild:Member:Join", turn.Text("GuildId"), name.empty() ? "Harbour hands" : name);
}

void LeaveGuild(const Turn& turn) {
  const json::value guild = turn.Game.Section("guild");
  const std::string id = TextOf(guild, "Id");
  if (!id.empty()) return turn.Game.Push("Guild:Member:Leave", GuildOf(id, TextOf(guild, "Name")));
  // Without a guild there is nothing to leave, but the client believes otherwise: it gets the
  // leave repeated with the id that it sent itself and no name.
  turn.Game.Repeat("Guild:Member:Leave", GuildOf(turn.Text("GuildId"), {}));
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
  World& game = turn.Game;
  // The id is fixed, so that the gift can be found again below among those still waiting.
  const std::string id = "gift-1";
  const json::object gift{{"Id", id}, {"Reward", Json(RewardVO(Articles(SpecialArticles::Gems, 25)))}, {"Type", 1}};
  const bool isKnown = boost::iequals(boost::trim_copy(turn.Text("Code")), GiftCode);
  // The order matters: a wrong code stops before the exchange and leaves the mark alone. With the
  // right one, the exchange sets the mark and tells whether it was set before, so " gull " counts
  // as GULL and is granted the first time only.
  if (isKnown && std::exchange(game.Memory(Redeemed), 1) == 0) {
    game.Memory(JustRedeemed) = 1;
    return game.Push("Gift:Add", json::object{{"Gift", gift}}, id);
  }
  const json::array waiting = ListOf(game.Section("gifts"));
  const bool isWaiting =
      std::ranges::any_of(waiting, [&](const json::value& each) { return TextOf(each, "Id") == id; });
  // A second try is answered with the same gift only if the code is right, the gift still waits
  // and it was redeemed in this session. After ForgetGiftCode the same try is refused, since the
  // client has by then loaded the gift with its state.
  if (!isKnown || !isWaiting || game.Memory(JustRedeemed) == 0) return game.Refuse(turn.Command);
  game.Repeat("Gift:Add", json::object{{"Gift", gift}}, id);
}

bool WasAskedForRating(const Turn& turn) {
  return turn.Game.Models().Get<RateBoxModel>()->ShouldOpen(turn.Game.ServerTime());
}

void ThankForRating(const Turn& turn) { turn.Game.Push("RateBox:GoToStore", RatingReward()); }

}  // namespace

void ForgetGiftCode(World& game) { game.Memory(JustRedeemed) = 0; }

void RememberOwnGuild(World& game) {
  const json::value guild = game.Section("guild");
  const std::string id = TextOf(guild, "Id");
  // With an empty number, OwnGuildId gives just the beginning that all guilds of this player
  // share. For a player P7 that is "guild-P7-", which fits "guild-P7-3"; the closing hyphen keeps
  // out "guild-P71-3". A guild that was joined, or no guild at all, is passed over.
  if (id.starts_with(OwnGuildId(game, ""))) game.RememberGuild(id, TextOf(guild, "Name"));
}

void RegisterSocialRules(Rules& rules) {
  // The second entry answers a command once it has run; the third, where there is one, is the
  // check that Prepare makes beforehand.
  rules.Add({
      {"RateBox:Accept", &ThankForRating, &Require<WasAskedForRating>},
      {PlayerChangeNameInput::AsyncCommandName, &RenamePlayer},
      {GuildCreateAsyncInput::AsyncCommandName, &OpenGuild},
      {GuildJoinAsyncInput::AsyncCommandName, &JoinGuild},
      {GuildLeaveAsyncInput::AsyncCommandName, &LeaveGuild},
      {GiftCodeRedeemInput::AsyncCommandName, &RedeemGiftCode},
      {"OfferWall:Claim", &RememberOfferWallClaim, &Require<IsOfferWallReward>},
  });
}

}  // namespace server
