/*
 * Turns a command that ran locally into its wire form and hands it to the backend, either as a
 * single asynchronous command or for the batches.
 */
#include "backend/commands/CommandsProcessor.h"

#include <boost/json.hpp>

#include "backend/requests/JsonParser.h"

void CommandsProcessor::Process(const CommandInput& inputData, const ICommandOutputData& outputData,
                                const CommandAttribute& commandAttribute) {
  CommandData command;
  command.Command = commandAttribute.CommandName;
  command.Parameters = reflect::JsonTree(ToBackendJson(inputData.Type, inputData.Data));
  // Without events the optional stays unset rather than holding an empty list.
  if (!outputData.Events.empty()) command.Events.emplace(outputData.Events.begin(), outputData.Events.end());
  // The input type alone decides on timing, by deriving from the marker IIncludeDebugData.
  command.IncludeDebugData = inputData.Type.IsA(reflect::TypeOf<IIncludeDebugData>());
  if (commandAttribute.IsAsync) {
    _backend->SendAsyncCommand(std::move(command));
  } else {
    _backend->SendCommand(std::move(command), commandAttribute.SendImmediately);
  }
}
