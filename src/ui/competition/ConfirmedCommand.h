#pragma once

#include "model/ModelContextUtils.h"

namespace ConfirmedCommand {

/// Says whether the command went through, by the event that it then raises.
template <class Confirmation>
bool Send(IGameModelContext& game, const CommandInput& input) {
  bool isConfirmed = false;
  ModelContextUtils::ProcessCommand<Confirmation>(game, input, [&](const Confirmation&) { isConfirmed = true; });
  return isConfirmed;
}

}  // namespace ConfirmedCommand
