/*
 * Hands the interface's component types to RegisterComponents in batches: canvas parts, graphics,
 * layout, input and controls. It keeps no state of its own. A new interface component has to join
 * one of these lists, or scenes and templates will not know it through this call.
 */
#include "engine/ui/RegisterInterface.h"

#include "engine/graphics/Material.h"
#include "engine/text/Font.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/PointerInputModule.h"
#include "engine/ui/SafeArea.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/Toggle.h"
#include "engine/world/Camera.h"

namespace engine {

void RegisterInterface() {
  RegisterComponents<Canvas, CanvasScaler, CanvasGroup, GraphicRaycaster, Mask, SafeArea>();
  RegisterComponents<Image, RawImage, Text>();
  RegisterComponents<LayoutElement, ContentSizeFitter, HorizontalLayoutGroup, VerticalLayoutGroup, GridLayoutGroup>();
  RegisterComponents<EventSystem, PointerInputModule>();
  RegisterComponents<Selectable, Button, Toggle, ToggleGroup, Slider, ScrollBar, ScrollView, TextInput, DropDown>();
}

}  // namespace engine
