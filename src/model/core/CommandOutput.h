#pragma once
#include "framework/commands/Command.h"

/// An accepted command gives one of the two; a rejected one gives none.
struct CommandOutput : ICommandOutputData {
  /// The server is to learn of the change.
  static const CommandOutput* Server();
  /// The change stays on the client.
  static const CommandOutput* Client();
};

/// Accepted without changing anything: the server only wants to know.
template <class TModuleContext, class TInputData>
class EmptyCommand : public CommandBase<TModuleContext, TInputData> {
  const CommandOutput* Execute(const TInputData&) override { return CommandOutput::Server(); }
};
