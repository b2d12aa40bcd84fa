/*
 * Makes ReferencableBehaviour known to the engine as a component class.
 */
#include "utils/scene/ReferencableBehaviour.h"

void RegisterUtilsScene() { engine::RegisterComponents<ReferencableBehaviour>(); }
