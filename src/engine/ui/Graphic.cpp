#include "engine/ui/Graphic.h"

namespace engine {

void Graphic::MarkDirty() { _isOld = true; }

}  // namespace engine
