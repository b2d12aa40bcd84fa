#pragma once
#include "framework/commands/CommandProcessor.h"
#include "framework/events/EventAggregator.h"
#include "model/core/IGameModelContext.h"

namespace ModelContextUtils {

/// Runs a player command; the handler hears of E only when the command raises it while it runs, so a screen reacts to
/// the confirmed action without a lasting registration:
///   ProcessCommand<JobModel::OnJobRewardCollectedEvent>(context, input, engine::Bind<&JobCard::OnCollected>(this));
template <Event E>
void ProcessCommand(IGameModelContext& context, const CommandInput& inputData, EventHandler<E> onConfirmEvent) {
  struct Registration {
    engine::Ref<EventAggregator> Events;
    EventHandler<E> Handler;
    ~Registration() {
      if (Events) Events->Unregister<E>(Handler);
    }
  };
  const Registration registration{context.EventAggregator(), std::move(onConfirmEvent)};
  registration.Events->template Register<E>(registration.Handler);
  context.CommandProcessor().Process(inputData);
}

}  // namespace ModelContextUtils
