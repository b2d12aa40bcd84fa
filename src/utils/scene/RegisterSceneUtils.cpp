/*
 * Registers the components of the scene utilities with the engine, from gradients and layout to
 * links and sprites. The calls take the classes themselves as template arguments, so a class added
 * to them needs its header included above.
 */
#include "utils/scene/RegisterSceneUtils.h"

#include "engine/graphics/Material.h"
#include "utils/scene/CanvasAspectMatcher.h"
#include "utils/scene/Flipper.h"
#include "utils/scene/FlowLayoutGroup.h"
#include "utils/scene/Gradients.h"
#include "utils/scene/ProcessLinksBehaviour.h"
#include "utils/scene/ReferencableBehaviour.h"
#include "utils/scene/SkewedQuad.h"
#include "utils/scene/SwitchSpriteByPlatform.h"

void RegisterSceneUtils() {
  engine::RegisterComponents<VerticalGradient, HorizontalGradient, FourwayGradient, SkewedQuad, Flipper>();
  engine::RegisterComponents<CanvasAspectMatcher, FlowLayoutGroup, ReferencableBehaviour, OpenHyperlinks,
                             ProcessLinksBehaviour, SwitchSpriteByPlatform>();
}
