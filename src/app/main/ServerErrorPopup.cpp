/*
 * Prints an error as a single terminal line. ShowError adds the code and goes through ShowInfo, so
 * message M, hash H and action name A come out as "M (H) [A]".
 */
#include "app/main/ServerErrorPopup.h"

#include "app/startup/Terminal.h"

void TerminalErrorPopup::ShowInfo(const std::string& message, const std::string& actionName, std::function<void()>) {
  Terminal::Say(message + " [" + actionName + "]");
}

void TerminalErrorPopup::ShowError(const std::string& message, const std::string& hash, const std::string& actionName,
                                   std::function<void()> action) {
  ShowInfo(message + " (" + hash + ")", actionName, std::move(action));
}
