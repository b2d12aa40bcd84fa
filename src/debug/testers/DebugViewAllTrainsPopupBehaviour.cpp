/*
 * Takes the close action from the popup's arguments and keeps it until OnClose.
 */
#include "debug/testers/DebugViewAllTrainsPopupBehaviour.h"

#include "app/screens/ScreenManager.h"

void DebugViewAllTrainsPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  // The argument must hold exactly an engine::Delegate<>; any_cast throws on another type, even on
  // a lambda that would convert.
  Init(args.empty() ? engine::Delegate<>() : std::any_cast<engine::Delegate<>>(args.front()));
}

void DebugViewAllTrainsPopupBehaviour::Init(engine::Delegate<> onClose) {
  if (Context()->ScreenManager->ActiveScreen() != ScreenEnum::Turntable) {
    Log::Warning("This popup should be opened from ScreenNavigatorManager!");
  }
  _onClose = std::move(onClose);
}
