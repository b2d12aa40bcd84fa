#include "ui/framework/widgets/RegisterWidgets.h"

#include "engine/graphics/Material.h"
#include "ui/framework/widgets/CountdownBehaviour.h"
#include "ui/framework/widgets/SmallWidgets.h"

void RegisterWidgets() {
  engine::RegisterComponents<CountdownBehaviour, InvertObjectActivityBehaviour, MixedTransitionButton,
                             PanelChangeEventDispatcher, SimpleGraphic, StretchToScreenBehaviour,
                             WidthByTextBehaviour>();
}
