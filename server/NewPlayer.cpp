/*
 * Turns templates into the sections of a new player, moves a saved player's instants back when the
 * clock is behind their last visit, and sums up a player as level, gems and gold. The first two
 * walk the whole JSON tree and change strings in place, recognising them by their text and not by
 * the member's name.
 */
#include "server/NewPlayer.h"

#include <boost/json.hpp>

#include "backend/requests/JsonParser.h"
#include "engine/files/Files.h"
#include "model/values/SpecialArticles.h"
#include "reflect/Json.h"

namespace server {
namespace {

namespace json = boost::json;

// Any string that starts with "@" is a placeholder; names of members are left alone. With a span
// of one hour, a start at 10:00:00 gives 11:00:00.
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
      // A misspelt placeholder fails here instead of reaching the client as text.
      throw reflect::JsonError("The state of a new player: \"@" + text + "\" stands for nothing");
    }
  }
}

using Move = std::function<DateTime(DateTime)>;

void MoveInstants(json::value& value, const Move& move) {
  if (json::array* array = value.if_array()) {
    for (json::value& item : *array) MoveInstants(item, move);
  } else if (json::object* object = value.if_object()) {
    for (auto& [name, member] : *object) MoveInstants(member, move);
  } else if (value.is_string()) {
    const std::string text(value.get_string());
    DateTime time;
    // Only text that comes out the same when written again counts, so that other strings which
    // happen to parse are not changed.
    const bool isInstant = DateTime::FromText(text, time) && time.ToText() == text;
    if (isInstant && time != DateTime::MinValue() && time.Year() < 9999) value = move(time).ToText();
  }
}

// A missing member counts as 0, and so does anything but a signed integer.
std::int64_t Number(const json::value* value) { return value != nullptr && value->is_int64() ? value->get_int64() : 0; }

}  // namespace

Sections NewPlayerSections(const std::filesystem::path& file, const std::string& playerId, DateTime now,
                           const std::filesystem::path& own) {
  constexpr std::string_view Least = R"({"player": {"PlayerId": "@player", "PlayerLevel": 1}, "game": {}})";
  json::value sections = reflect::ParseJson(file.empty() ? std::string(Least) : engine::ReadTextFile(file));
  if (!own.empty()) {
    const json::value others = reflect::ParseJson(engine::ReadTextFile(own));
    // Replaces whole sections and does not merge their members. It comes before Fill, so
    // placeholders in these sections are filled too.
    for (const auto& [name, section] : others.as_object()) sections.as_object()[name] = section;
  }
  Fill(sections, playerId, now);
  Sections filled;
  for (const auto& [name, section] : sections.as_object()) filled[name] = reflect::JsonTree(section);
  return filled;
}

// LastSeen stays as it is; until the caller sets it, another call would move everything again.
void ComeBackInTime(Player& player, DateTime now) {
  // Cut to whole seconds: 90.7 seconds ahead become 90, and less than one second moves nothing.
  const TimeSpan ahead((player.LastSeen - now).Ticks() / TimeSpan::TicksPerSecond * TimeSpan::TicksPerSecond);
  if (ahead <= TimeSpan::Zero()) return;
  // Counts dates, not spans of 24 hours: from the 10th at 01:00 back to the 8th at 23:00 are 26
  // hours, but 2 days.
  const double days = std::round((player.LastSeen.LocalDate() - now.LocalDate()).TotalDays());
  const Move back = [&](DateTime time) { return time - ahead; };
  // The daily and the monthly reward last from midnight to midnight.
  const Move backByDays = [&](DateTime time) {
    // In that example midnight of the 11th becomes midnight of the 9th; 26 hours less would be
    // 22:00 on the 9th, no longer a midnight.
    return time == time.LocalDate() ? time.LocalDate(-static_cast<int>(days)) : time - ahead;
  };
  for (auto& [name, section] : player.Sections) {
    json::value moved = section.Get();
    MoveInstants(moved, name == "daily_reward" || name == "monthly_reward" ? backByDays : back);
    section = reflect::JsonTree(moved);
  }
  // The smallest instant means that no deletion is set, and nothing can be taken off it.
  if (player.DeletionTime != DateTime::MinValue()) player.DeletionTime -= ahead;
}

json::value PlayerSummary(const Player& player) {
  const auto section = [&](const char* name) -> const json::value& {
    // Static, since the lambda returns a reference. A missing section reads as null, and the
    // defaults below remain.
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
      // When an article is listed twice, the last entry counts.
      if (id == SpecialArticles::Gems) state["Gems"] = Number(stock->if_contains("Amount"));
      if (id == SpecialArticles::Gold) state["Gold"] = Number(stock->if_contains("Amount"));
    }
  }
  return json::object{{"PlayerId", player.PlayerId}, {"GameData", state}};
}

}  // namespace server
