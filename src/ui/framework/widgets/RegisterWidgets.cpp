#include "ui/framework/widgets/RegisterWidgets.h"

#include "engine/graphics/Material.h"
#include "ui/framework/widgets/BackgroundImageBehaviour.h"
#include "ui/framework/widgets/ButtonCompanions.h"
#include "ui/framework/widgets/ContractorSkeletonBehaviour.h"
#include "ui/framework/widgets/CountdownBehaviour.h"
#include "ui/framework/widgets/LoadingPanelBehaviour.h"
#include "ui/framework/widgets/ScheduledActivity.h"
#include "ui/framework/widgets/SmallModules.h"
#include "ui/framework/widgets/SmallWidgets.h"

void RegisterWidgets() {
  engine::RegisterComponents<CountdownBehaviour, InvertObjectActivityBehaviour, MixedTransitionButton,
                             PanelChangeEventDispatcher, SimpleGraphic, StretchToScreenBehaviour,
                             WidthByTextBehaviour>();
  engine::RegisterComponents<BackgroundImageBehaviour, DisabledButtonCallback, OpenPopupButtonBehaviour,
                             LoadingPanelBehaviour, ScheduledActivityBehaviour, ScheduledActivityPanelBehaviour>();
  engine::RegisterComponents<ContractorSkeletonBehaviour, ColorizerBehaviour, AnimatedScreenBehaviour,
                             OpenURLButtonBehaviour, InvertedToggleEvent, IgnoreInteraction, TooltipBehaviour>();
}
