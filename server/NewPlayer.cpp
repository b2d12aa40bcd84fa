#include "server/NewPlayer.h"

#include <boost/json.hpp>

#include "backend/requests/JsonParser.h"
#include "engine/files/Files.h"
#include "reflect/Json.h"

namespace server {
namespace {

namespace json = boost::json;

void Fill(json::value& value, const std::string& playerId, DateTime now) {
  if (json::array* array = value.if_array()) {
    for (json::value& item : *array) Fill(item, playerId, now);
  } else if (json::object* object = value.if_object()) {
    for (auto& [name, member] : *object) Fill(member, playerId, now);
  } else if (value.is_string() && value.get_string().starts_with('@')) {
    const std::string text(value.get_string().subview(1));
    TimeSpan span;
    if (text == "player") {
      value = playerId;
    } else if (TimeSpan::FromText(text, span)) {
      value = WholeSeconds(now + span).ToText();
    } else {
      throw reflect::JsonError("The state of a new player: \"@" + text + "\" stands for nothing");
    }
  }
}

DateTime TimeOf(const json::object& record, std::string_view member) {
  DateTime time;
  const json::value* text = record.if_contains(member);
  if (text != nullptr && text->is_string()) DateTime::FromText(text->get_string(), time);
  return time;
}

/// Moves all instants of a record so that it starts now.
void Restart(json::object& record, std::string_view start, DateTime now) {
  const TimeSpan shift = now - TimeOf(record, start);
  for (auto& [name, value] : record) {
    const DateTime time = TimeOf(record, name);
    if (time != DateTime::MinValue()) value = WholeSeconds(time + shift).ToText();
  }
}

void MoveInstants(json::value& value, TimeSpan shift) {
  if (json::array* array = value.if_array()) {
    for (json::value& item : *array) MoveInstants(item, shift);
  } else if (json::object* object = value.if_object()) {
    for (auto& [name, member] : *object) MoveInstants(member, shift);
  } else if (value.is_string()) {
    const std::string text(value.get_string());
    DateTime time;
    const bool isInstant = DateTime::FromText(text, time) && time.ToText() == text;
    if (isInstant && time != DateTime::MinValue() && time.Year() < 9999) value = (time + shift).ToText();
  }
}

/// The machine's clock may have been ahead when the player was last here. Then all that has been dated since goes back
/// with it: else rewards, events and trains would be due a year later.
void ComeBackInTime(Player& player, DateTime now) {
  if (player.LastSeen - now < TimeSpan::FromDays(1)) return;
  const double days = (player.LastSeen.Date() - now.Date()).TotalDays();
  for (auto& [name, section] : player.Sections) {
    json::value moved = section.Get();
    MoveInstants(moved, TimeSpan::FromDays(-days));
    section = reflect::JsonTree(moved);
  }
}

void RenewDaily(json::object& reward, DateTime now) {
  // A claimed reward has its window closed at the beginning.
  if (now < TimeOf(reward, "ExpireAt") || TimeOf(reward, "AvailableFrom").Date() == now.Date()) return;
  const auto days = static_cast<std::int64_t>(reward["Rewards"].as_array().size());
  reward["Day"] = (reward["Day"].to_number<std::int64_t>() + 1) % days;
  reward["AvailableFrom"] = now.Date().ToText();
  reward["ExpireAt"] = now.Date().AddDays(1).ToText();
}

void RenewMonthly(json::object& reward, DateTime now) {
  if (now >= TimeOf(reward, "WillRestartAt")) {
    reward["Day"] = 0;
    reward["Claimable"] = true;
    reward["AvailableFrom"] = now.Date().ToText();
    reward["ExpireAt"] = now.Date().AddDays(1).ToText();
    reward["WillRestartAt"] = now.Date().AddMonths(1).ToText();
  } else if (now >= TimeOf(reward, "ExpireAt")) {
    reward["Claimable"] = false;  // a day was missed: the player goes on or begins again
  }
}

void RenewSpecialOffer(json::object& group, DateTime now) {
  if (now < TimeOf(group, "ExpireAt")) return;
  Restart(group, "AvailableFrom", now);
  group["Presented"] = false;
  for (json::value& pack : group.at("SpecialOfferPacks").as_array()) pack.as_object()["PurchaseCount"] = 0;
}

/// Tracks and calendars begin again, and teams are chosen anew.
void ForgetSeason(Player& player) {
  player.Sections.erase("calendars");
  player.Sections.erase("milestones");
  player.Sections.erase("communities");
  for (auto& [name, number] : player.Memory) {
    if (name.starts_with(CommunityMemory)) number = 0;
  }
}

std::int64_t Number(const json::value* value) { return value != nullptr && value->is_int64() ? value->get_int64() : 0; }

}  // namespace

reflect::OrderedMap<std::string, reflect::JsonTree> NewPlayerSections(const std::filesystem::path& file,
                                                                      const std::string& playerId, DateTime now) {
  constexpr std::string_view Least = R"({"player": {"PlayerId": "@player", "PlayerLevel": 1}, "game": {}})";
  json::value sections = reflect::ParseJson(file.empty() ? std::string(Least) : engine::ReadTextFile(file));
  Fill(sections, playerId, now);
  reflect::OrderedMap<std::string, reflect::JsonTree> filled;
  for (const auto& [name, section] : sections.as_object()) filled[name] = reflect::JsonTree(section);
  return filled;
}

void Renew(Player& player, DateTime now) {
  ComeBackInTime(player, now);
  player.LastSeen = now;
  const auto change = [&](const char* name, const auto& renew) {
    const auto found = player.Sections.find(name);
    if (found == player.Sections.end() || found->second.IsEmpty()) return;
    json::value section = found->second.Get();
    renew(section);
    found->second = reflect::JsonTree(section);
  };
  change("daily_reward", [&](json::value& reward) { RenewDaily(reward.as_object(), now); });
  change("monthly_reward", [&](json::value& reward) { RenewMonthly(reward.as_object(), now); });
  change("competitions", [&](json::value& competitions) {
    for (json::value& competition : competitions.as_array()) {
      if (now < TimeOf(competition.as_object(), "ExpiresAt")) continue;
      Restart(competition.as_object(), "StartsAt", now);
      competition.as_object().erase("Progress");
    }
  });
  change("shop", [&](json::value& shop) {
    json::value* groups = shop.as_object().if_contains("SpecialOffers");
    if (groups == nullptr) return;
    json::array kept;
    for (json::value& group : groups->as_array()) {
      const std::int64_t id = Number(group.as_object().if_contains("DefinitionId"));
      const bool isOfSeason = player.Memory.contains(std::string(SeasonOfferMemory) + std::to_string(id));
      if (!isOfSeason) RenewSpecialOffer(group.as_object(), now);
      if (now < TimeOf(group.as_object(), "ExpireAt")) kept.push_back(group);
    }
    *groups = std::move(kept);
  });
  change("prestige", [&](json::value& periods) {
    for (json::value& period : periods.as_array()) {
      if (now < TimeOf(period.as_object(), "ExpirationDate")) continue;
      Restart(period.as_object(), "StartDate", now);
      period.as_object()["HasJoined"] = false;
    }
  });
  bool hasNewEvent = false;
  change("events", [&](json::value& events) {
    for (json::value& event : events.at("Events").as_array()) {
      if (now < TimeOf(event.as_object(), "ExpiresAt")) continue;
      Restart(event.as_object(), "StartsAt", now);
      event.as_object().erase("ActivatedAt");
      event.as_object()["Shop"] = json::array();
      hasNewEvent = true;
    }
  });
  if (hasNewEvent) ForgetSeason(player);
}

json::value PlayerSummary(const Player& player) {
  const auto section = [&](const char* name) -> const json::value& {
    static const json::value none;
    const auto found = player.Sections.find(name);
    return found == player.Sections.end() ? none : found->second.Get();
  };
  json::object state{{"Level", 1}, {"Gems", 0}, {"Gold", 0}};
  if (const json::object* profile = section("player").if_object()) {
    state["Level"] = Number(profile->if_contains("PlayerLevel"));
  }
  const json::object* warehouse = section("warehouse").if_object();
  const json::value* articles = warehouse == nullptr ? nullptr : warehouse->if_contains("Articles");
  if (articles != nullptr && articles->is_array()) {
    for (const json::value& article : articles->get_array()) {
      const json::object* stock = article.if_object();
      if (stock == nullptr) continue;
      const std::int64_t id = Number(stock->if_contains("Id"));
      if (id == 2) state["Gems"] = Number(stock->if_contains("Amount"));
      if (id == 3) state["Gold"] = Number(stock->if_contains("Amount"));
    }
  }
  return json::object{{"PlayerId", player.PlayerId}, {"GameData", state}};
}

}  // namespace server
