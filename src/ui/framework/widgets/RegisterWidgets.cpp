#include "ui/framework/widgets/RegisterWidgets.h"

#include "engine/graphics/Material.h"
#include "ui/framework/modules/AnimatedScreenBehaviour.h"
#include "ui/framework/modules/ColorizerBehaviour.h"
#include "ui/framework/modules/DisabledButtonCallback.h"
#include "ui/framework/modules/IgnoreInteraction.h"
#include "ui/framework/modules/InvertObjectActivityBehaviour.h"
#include "ui/framework/modules/InvertedToggleEvent.h"
#include "ui/framework/modules/MixedTransitionButton.h"
#include "ui/framework/modules/OpenPopupButtonBehaviour.h"
#include "ui/framework/modules/OpenURLButtonBehaviour.h"
#include "ui/framework/modules/PanelChangeEventDispatcher.h"
#include "ui/framework/modules/SimpleGraphic.h"
#include "ui/framework/modules/StretchToScreenBehaviour.h"
#include "ui/framework/modules/TextPlateBehaviour.h"
#include "ui/framework/modules/TooltipBehaviour.h"
#include "ui/framework/modules/WidthByTextBehaviour.h"
#include "ui/framework/widgets/BackgroundImageBehaviour.h"
#include "ui/framework/widgets/ContractorSkeletonBehaviour.h"
#include "ui/framework/widgets/CountdownBehaviour.h"
#include "ui/framework/widgets/LoadingPanelBehaviour.h"
#include "ui/framework/widgets/ScheduledActivity.h"

void RegisterWidgets() {
  engine::RegisterComponents<CountdownBehaviour, InvertObjectActivityBehaviour, MixedTransitionButton,
                             PanelChangeEventDispatcher, SimpleGraphic, StretchToScreenBehaviour, WidthByTextBehaviour,
                             TextPlateBehaviour>();
  engine::RegisterComponents<BackgroundImageBehaviour, DisabledButtonCallback, OpenPopupButtonBehaviour,
                             LoadingPanelBehaviour, ScheduledActivityBehaviour, ScheduledActivityPanelBehaviour>();
  engine::RegisterComponents<ContractorSkeletonBehaviour, ColorizerBehaviour, AnimatedScreenBehaviour,
                             OpenURLButtonBehaviour, InvertedToggleEvent, IgnoreInteraction, TooltipBehaviour>();
}
