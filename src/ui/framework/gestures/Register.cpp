/*
 * Makes InputGestures known to the engine as a component type.
 */
#include "ui/framework/gestures/InputGestures.h"

void RegisterUiFrameworkGestures() { engine::RegisterComponents<InputGestures>(); }
