#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/commands/CommandProcessor.h"

/// PresentationContext::ProcessCommand for callers that go on differently when the command is refused.
inline bool TryProcessCommand(PresentationContext& context, const CommandInput& input) {
  return context.GameModel().CommandProcessor().Process(input) != nullptr;
}
