/*
 * Makes the interface components known to the engine in a single call.
 */
#include "utils/interface/CanvasAspectMatcher.h"
#include "utils/interface/CoveringPicture.h"
#include "utils/interface/Flipper.h"
#include "utils/interface/Gradients.h"
#include "utils/interface/ProcessLinksBehaviour.h"
#include "utils/interface/SkewedQuad.h"
#include "utils/interface/SwitchSpriteByPlatform.h"

void RegisterUtilsInterface() {
  // VertexModifier is not in the list: it is abstract, so it exists only as the base of the
  // effects named here.
  engine::RegisterComponents<CanvasAspectMatcher, CoveringPicture, Flipper, FourwayGradient, HorizontalGradient,
                             OpenHyperlinks, ProcessLinksBehaviour, SkewedQuad, SwitchSpriteByPlatform,
                             VerticalGradient>();
}
