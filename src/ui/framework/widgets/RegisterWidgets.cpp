/*
 * Registers the general widget components with the engine: texts, layout helpers, pictures, button
 * companions and scene marks. The three calls add to the same registry of types. Some of the text
 * components are also named in RegisterUiFrameworkTexts, so renaming one has to reach both places.
 */
#include "ui/framework/widgets/RegisterWidgets.h"

#include "engine/graphics/Material.h"
#include "ui/framework/animation/AnimatedScreenBehaviour.h"
#include "ui/framework/animation/ContractorSkeletonBehaviour.h"
#include "ui/framework/buttons/DisabledButtonCallback.h"
#include "ui/framework/buttons/InvertedToggleEvent.h"
#include "ui/framework/buttons/MixedTransitionButton.h"
#include "ui/framework/buttons/OpenPopupButtonBehaviour.h"
#include "ui/framework/buttons/OpenURLButtonBehaviour.h"
#include "ui/framework/input/IgnoreInteraction.h"
#include "ui/framework/layout/StretchToScreenBehaviour.h"
#include "ui/framework/layout/TextPlateBehaviour.h"
#include "ui/framework/layout/WidthByTextBehaviour.h"
#include "ui/framework/pictures/BackgroundImageBehaviour.h"
#include "ui/framework/pictures/ColorizerBehaviour.h"
#include "ui/framework/pictures/SimpleGraphic.h"
#include "ui/framework/popups/LoadingPanelBehaviour.h"
#include "ui/framework/states/InvertObjectActivityBehaviour.h"
#include "ui/framework/tabs/PanelChangeEventDispatcher.h"
#include "ui/framework/texts/CountdownBehaviour.h"
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/framework/texts/TooltipBehaviour.h"

void RegisterWidgets() {
  // MixedTransitionButton and SimpleGraphic are a button and a graphic themselves;
  // WidthByTextBehaviour needs a text on its own object and does nothing without one.
  engine::RegisterComponents<CountdownBehaviour, InvertObjectActivityBehaviour, MixedTransitionButton,
                             PanelChangeEventDispatcher, SimpleGraphic, StretchToScreenBehaviour, WidthByTextBehaviour,
                             TextPlateBehaviour>();
  // DisabledButtonCallback and OpenPopupButtonBehaviour look for the button on their own object.
  engine::RegisterComponents<BackgroundImageBehaviour, DisabledButtonCallback, OpenPopupButtonBehaviour,
                             LoadingPanelBehaviour, ScheduledActivityBehaviour, ScheduledActivityPanelBehaviour>();
  // IgnoreInteraction and TooltipBehaviour hold no data and run no code; they serve as marks.
  engine::RegisterComponents<ContractorSkeletonBehaviour, ColorizerBehaviour, AnimatedScreenBehaviour,
                             OpenURLButtonBehaviour, InvertedToggleEvent, IgnoreInteraction, TooltipBehaviour>();
}
