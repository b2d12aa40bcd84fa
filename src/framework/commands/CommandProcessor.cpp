/*
 * Maps each input type to one command and runs it through the derived class's Run. The index of an
 * entry links the map, the entries and the derived class's commands, so all three must grow
 * together. Process executes a command locally first and passes it to the network processor only
 * if it gave an output.
 */
#include "framework/commands/CommandProcessor.h"

#include <fmt/format.h>

#include "framework/logging/Log.h"

bool CommandProcessor::TryAdd(const reflect::Type& inputType, std::string className, CommandAttribute attribute) {
  // The index is the position the entry will get below; for a duplicate, place leads to the
  // earlier entry instead.
  const auto [place, added] = _byInput.try_emplace(&inputType, _entries.size());
  if (!added) {
    Log::Error(
        fmt::format("Failed to add command '{}' with input data '{}'! Input data already registered with command '{}'!",
                    className, inputType.ShortName(), _entries[place->second].ClassName),
        LogTag);
    return false;
  }
  Log::Debug(fmt::format("Adding command '{}' with input data '{}'", className, inputType.ShortName()), LogTag);
  _entries.push_back({&inputType, std::move(className), std::move(attribute)});
  return true;
}

const CommandProcessor::Entry* CommandProcessor::Find(std::string_view commandName) const {
  for (const Entry& entry : _entries) {
    // Commands that stay on the client have an empty name, so an empty search must match none of
    // them.
    if (!commandName.empty() && entry.Attribute.CommandName == commandName) return &entry;
  }
  return nullptr;
}

const ICommandOutputData* CommandProcessor::Process(const CommandInput& inputData) {
  const auto found = _byInput.find(&inputData.Type);
  if (found == _byInput.end()) {
    Log::Warning("Unknown command: " + std::string(inputData.Type.ShortName()), LogTag);
    return nullptr;
  }
  const Entry& entry = _entries[found->second];
  Log::Debug("Execute '" + entry.ClassName + "'", LogTag);
  // The registered type matched exactly, which makes the untyped data valid for the cast inside
  // the command.
  const ICommandOutputData* output = Run(found->second, inputData.Data);
  if (output == nullptr) {
    Log::Debug("Execute command failed! " + entry.ClassName, LogTag);
  } else if (!entry.Attribute.IsExecutedLocally() && _networkCommandProcessor) {
    _networkCommandProcessor->Process(inputData, *output, entry.Attribute);
  }
  return output;
}
