#include "utils/scene/CanvasAspectMatcher.h"
#include "utils/scene/Flipper.h"
#include "utils/scene/FlowLayoutGroup.h"
#include "utils/scene/Gradients.h"
#include "utils/scene/ProcessLinksBehaviour.h"
#include "utils/scene/ReferencableBehaviour.h"
#include "utils/scene/SkewedQuad.h"
#include "utils/scene/SwitchSpriteByPlatform.h"

void RegisterUtilsScene() {
  engine::RegisterComponents<CanvasAspectMatcher, Flipper, FlowLayoutGroup, FourwayGradient, HorizontalGradient,
                             OpenHyperlinks, ProcessLinksBehaviour, ReferencableBehaviour, SkewedQuad,
                             SwitchSpriteByPlatform, VerticalGradient>();
}
