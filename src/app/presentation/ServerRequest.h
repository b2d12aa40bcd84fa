#pragma once
#include "app/main/ErrorResponseDataHandler.h"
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

/// The text with which the window that asked tells of a refusal, and stays open: its own one, unless the server has not
/// even looked at what was asked.
inline std::string ReasonOf(const ResponseData& refusal, std::string localizationKey) {
  return ErrorResponseDataHandler::IsGeneral(refusal.Error) ? "SERVER_TRY_AGAIN" : std::move(localizationKey);
}

/// Runs what the server pushed with its answer, or reports its error to the player.
inline void Apply(const PresentationContext& context, const CommandResponseData& answer) {
  Main(context).Backend->HandleResponseData(answer);
}

}  // namespace ServerRequest
