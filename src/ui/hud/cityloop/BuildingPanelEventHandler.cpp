/*
 * Waits for a grown event and then runs a callback, with user interactions disabled meanwhile
 * unless an interaction filter was already active. The constructor starts the wait, and the event
 * or Dispose ends it; Dispose on its own leaves the callback uncalled.
 */
#include "ui/hud/cityloop/BuildingPanelEventHandler.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/InputManager.h"

BuildingPanelEventHandler::BuildingPanelEventHandler(PresentationContext& context,
                                                     engine::Delegate<> onAnimationFinished)
    : _context(&context),
      _useInteractionFilter(!context.InputManager->IsInteractionFilterActive()),
      _onAnimationFinished(std::move(onAnimationFinished)) {
  context.EventAggregator()->Register(engine::Bind<&BuildingPanelEventHandler::EventReceived>(this));
  if (_useInteractionFilter) context.InputManager->DisableUserInteractions();
}

void BuildingPanelEventHandler::EventReceived(const CityBuildingAnimations::IGrownEvent&) {
  const engine::Delegate<> finish = std::exchange(_onAnimationFinished, {});  // it may end this handler
  Dispose();
  finish();
}

void BuildingPanelEventHandler::Dispose() {
  // Emptying _context marks the handler as done, so a second Dispose does nothing.
  const engine::Ref<PresentationContext> context = std::exchange(_context, nullptr);
  if (!context) return;
  context->EventAggregator()->Unregister(engine::Bind<&BuildingPanelEventHandler::EventReceived>(this));
  // A filter that was active before this handler began is left as it was.
  if (_useInteractionFilter && context->InputManager->ActiveBehaviour) context->InputManager->EnableUserInteractions();
}
