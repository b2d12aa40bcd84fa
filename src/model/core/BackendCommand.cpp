/*
 * Matches a pushed name and its JSON data to a registered entry, then builds the data record and
 * runs the command on it. TryAdd fills the list, Find picks from it, and Execute relies on the
 * picked entry's place in the list to select the command object.
 */
#include "model/core/BackendCommand.h"

#include <fmt/format.h>

#include <boost/json.hpp>

#include "framework/logging/Log.h"
#include "reflect/Json.h"

namespace {
constexpr std::string_view LogTag = "CommandsExecutor";
}

bool BackendCommandRegistry::TryAdd(const reflect::Type& dataType, std::string className,
                                    BackendCommandAttribute attribute) {
  for (const Entry& entry : _entries) {
    // The record type must be unique, whatever the command names are. On a refusal Add creates no
    // command object either, which keeps the indices of both lists aligned.
    if (*entry.DataType != dataType) continue;
    Log::Error(fmt::format("Failed to add backend command '{}' with data type '{}'! Data type already registered with "
                           "command '{}'!",
                           className, dataType.ShortName(), entry.ClassName),
               LogTag);
    return false;
  }
  Log::Debug(fmt::format("Adding backend command '{}' with data type '{}'", className, dataType.ShortName()), LogTag);
  _entries.push_back({&dataType, std::move(className), std::move(attribute)});
  return true;
}

const BackendCommandRegistry::Entry* BackendCommandRegistry::Find(std::string_view commandName,
                                                                  const boost::json::value& data) const {
  const Entry* found = nullptr;
  for (const Entry& entry : _entries) {
    if (entry.Attribute.CommandName != commandName) continue;
    const std::string& member = entry.Attribute.DataMember;
    if (member.empty()) {
      // The search goes on, because a later entry may still fit better. With A taking no member
      // and B taking "Ship", data containing "Ship" gives B and other data gives A.
      found = &entry;
    } else if (data.is_object() && data.get_object().contains(member)) {
      return &entry;
    }
  }
  return found;
}

void BackendCommandRegistry::Execute(const Entry& entry, const boost::json::value& data,
                                     reflect::FunctionRef<void(void* record)> complete) {
  const std::shared_ptr<void> record = entry.DataType->Create();
  reflect::ReadJson(data, *entry.DataType, record.get());
  complete(record.get());
  // The index is the distance from the start of the list, so the entry must be the reference that
  // Find returned, not a copy.
  Run(static_cast<std::size_t>(&entry - _entries.data()), record.get());
}
