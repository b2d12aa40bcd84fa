#pragma once
#include "app/main/MainContext.h"
#include "app/presentation/PresentationContext.h"
#include "engine/core/Delegate.h"
#include "engine/tasks/Task.h"
#include "framework/application/CommonApplication.h"

/// Commands that only the server can decide: they go out alone, and a popup waits for the answer.
namespace ServerRequest {

inline MainContext& Main(const PresentationContext& context) {
  return context.Application()->GetContext<MainContext>();
}

template <class Input>
engine::Task<> Send(const PresentationContext& context, Input input,
                    engine::Delegate<const CommandResponseData&> onAnswer) {
  const engine::Task<CommandResponseData> sending = Main(context).Backend->SendApiCommandAsync(std::move(input));
  const CommandResponseData answer = co_await sending;
  onAnswer(answer);
}

/// Runs what the server pushed with its answer, or reports its error to the player.
inline void Apply(const PresentationContext& context, const CommandResponseData& answer) {
  Main(context).Backend->HandleResponseData(answer);
}

}  // namespace ServerRequest
