#pragma once
namespace engine {

/// Standard input, output and errors that were closed at the start become the null device. Else the next file or
/// connection that is opened would take their place, and get what is meant for the terminal.
void OpenClosedStandardHandles();

}  // namespace engine
