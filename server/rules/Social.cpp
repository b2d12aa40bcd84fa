#include "model/definitions/CommunityTeamDefinition.h"
#include "model/values/SpecialArticles.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

constexpr const char* Rivals[]{"Ada", "Bram", "Carys", "Dylan", "Elin", "Finn", "Gwen", "Hugo", "Isla"};

json::object Entry(std::int32_t id, std::string_view name, double progress, std::string_view group, DateTime updated) {
  return {{"PlayerId", id},
          {"PlayerName", name},
          {"AvatarId", 1 + id % 4},
          {"Progress", progress},
          {"LastUpdate", WholeSeconds(updated).ToText()},
          {"RewardClaimed", false},
          {"LeaderboardGroupId", group},
          {"Bracket", 0},
          {"Bonus", 0}};
}

json::object OwnEntry(const World& game, double progress, std::string_view group) {
  const PlayerSessionData& player = *game.Models().GetReadOnly<IPlayerModel>()->GetPlayer().SessionData;
  json::object entry = Entry(std::atoi(player.PlayerId.c_str()), player.PlayerName, progress, group, game.ServerTime());
  entry["AvatarId"] = player.AvatarId;
  return entry;
}

void PushGuild(const Turn& turn, const char* push, const std::string& id, const std::string& name) {
  turn.Game.Push(push, json::object{{"Guild", json::object{{"Id", id}, {"Name", name}}}});
}

json::value RewardsByRank() {
  std::vector<RewardVO> rewards;
  for (const std::int32_t gems : {50, 30, 20, 10, 5}) rewards.emplace_back(Articles(SpecialArticles::Gems, gems));
  return Json(rewards);
}

}  // namespace

void RenamePlayer(const Turn& turn) {
  turn.Game.Push("Player:UpdateName", json::object{{"PlayerName", turn.Text("PlayerName")}});
}

void OpenGuild(const Turn& turn) {
  PushGuild(turn, "Guild:Open", "guild-" + std::to_string(++turn.Game.Memory("guilds")), turn.Text("Name"));
}

void JoinGuild(const Turn& turn) { PushGuild(turn, "Guild:Member:Join", turn.Text("GuildId"), "Harbour hands"); }

void LeaveGuild(const Turn& turn) {
  const json::value guild = turn.Game.Section("guild");
  PushGuild(turn, "Guild:Member:Leave", TextOf(guild, "Id"), TextOf(guild, "Name"));
}

void RedeemGiftCode(const Turn& turn) {
  const json::object gift{{"Id", "gift-" + std::to_string(++turn.Game.Memory("gifts"))},
                          {"Reward", Json(RewardVO(Articles(SpecialArticles::Gems, 25)))},
                          {"Type", 1}};
  turn.Game.Push("Gift:Add", json::object{{"Gift", gift}});
}

void GoToStore(const Turn& turn) {
  turn.Game.Push("RateBox:GoToStore", json::object{{"Reward", Json(RewardVO(Articles(SpecialArticles::Gems, 10)))}});
}

void EnterCompetition(const Turn& turn) {
  const std::string id = turn.Text("CompetitionId");
  turn.Game.Push("LeaderBoard:UpdatePlayerProgress",
                 json::object{{"LeaderBoardId", id}, {"ProgressData", OwnEntry(turn.Game, 0, "group-" + id)}});
}

json::value Board(const World& game, const std::string& category, const std::string& id, std::int32_t bracket) {
  const DateTime dawn = game.ServerTime().Date();
  json::array entries;
  if (category == "community-contribution" || category == "competition") {
    double own = 0;
    std::string group = "contribution-you";
    for (const json::value& competition : ListOf(game.Section("competitions"))) {
      const json::value* progress = competition.as_object().if_contains("Progress");
      if (category != "competition" || TextOf(competition, "CompetitionId") != id || progress == nullptr) continue;
      group = TextOf(*progress, "LeaderboardGroupId");
      own = progress->as_object().at("Progress").to_number<double>();
    }
    entries.push_back(OwnEntry(game, own, group));
    std::int32_t place = 0;
    for (const char* rival : Rivals) {
      ++place;
      // Entries of a contribution board merge by their group: each needs its own.
      const std::string rivalGroup = category == "competition" ? group : "contribution-" + std::to_string(place);
      entries.push_back(Entry(place, rival, 15 * place, rivalGroup, dawn));
    }
  } else {
    for (const auto& team : game.Definitions().Get<CommunityTeamDefinition>()) {
      if (std::to_string(team->CommunityId) != id) continue;
      entries.push_back(Entry(team->Id, "", 1000 + 170 * team->Id, std::to_string(team->Id), dawn));
    }
  }
  return json::object{{"LeaderboardId", id},
                      {"Category", category},
                      {"Bracket", bracket},
                      {"Progresses", std::move(entries)},
                      {"Rewards", RewardsByRank()}};
}

}  // namespace server
