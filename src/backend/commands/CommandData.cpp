/*
 * Sorts commands by their wire names and converts pushed commands from and to JSON.
 */
#include "backend/commands/CommandData.h"

#include <algorithm>
#include <boost/json.hpp>

#include "reflect/Json.h"

bool CommandData::IsOfPlayer() const {
  return Command != Heartbeat && Command != "Game:Sleep" && Command != "Game:WakeUp";
}

bool CommandData::IsDeed() const {
  // These count as the player's but not as deeds: for "Ship:Reject" IsOfPlayer is true and IsDeed
  // false.
  constexpr std::string_view OfClock[]{"Event:Activate", "Prestige:Activate", "Ship:Reject", "ShipContract:Reject",
                                       "Whistle:Cancel"};
  return IsOfPlayer() && std::ranges::count(OfClock, Command) == 0;
}

void CommandDataEnvelope::ReadJson(const boost::json::value& json) {
  const boost::json::object* object = json.if_object();
  // Anything but an object leaves the envelope as it was.
  if (object == nullptr) return;
  // A missing or null member gives an empty text, and a value that is no string is turned into
  // text: the id 42 becomes "42".
  const auto text = [&](const char* name) -> std::string {
    const boost::json::value* member = object->if_contains(name);
    if (member == nullptr || member->is_null()) return {};
    return member->is_string() ? std::string(member->get_string()) : reflect::ToText(*member);
  };
  Command = text("Command");
  Id = text("Id");
  if (const boost::json::value* data = object->if_contains("Data")) Data.ReadJson(*data);
}

void CommandDataEnvelope::WriteJson(boost::json::value& json) const {
  boost::json::object object{{"Command", Command}};
  if (!Id.empty()) object["Id"] = Id;
  object["Data"] = Data.Get();
  json = std::move(object);
}
