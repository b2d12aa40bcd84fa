/*
 * Makes the engine's parts known, first graphics, then the interface, then motion.
 */
#include "engine/RegisterEngine.h"

#include "engine/animation/RegisterMotion.h"
#include "engine/graphics/RegisterGraphics.h"
#include "engine/ui/RegisterInterface.h"

namespace engine {

void RegisterEngine() {
  RegisterGraphics();
  RegisterInterface();
  RegisterMotion();
}

}  // namespace engine
