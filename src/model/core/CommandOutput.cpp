/*
 * Gives each accepted outcome its own static object, told apart by address.
 */
#include "model/core/CommandOutput.h"

const CommandOutput* CommandOutput::Server() {
  static const CommandOutput output;
  return &output;
}

const CommandOutput* CommandOutput::Client() {
  static const CommandOutput output;
  return &output;
}
