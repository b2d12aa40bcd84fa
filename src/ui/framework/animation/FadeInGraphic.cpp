/*
 * Fades a graphic from transparent to its own alpha each time it is enabled.
 */
#include "ui/framework/animation/FadeInGraphic.h"

#include "engine/ui/InterfaceTweens.h"
#include "utils/colors/ColorExtensions.h"

void FadeInGraphic::Awake() {
  if (!Target) Target = GetComponent<engine::Graphic>();
  // Read before OnEnable sets the alpha to 0, as this is the value to fade back to.
  _initialAlpha = Target->Color->A;
}

void FadeInGraphic::OnEnable() {
  _fade.Kill();
  Target->Color = ColorExtensions::WithAlpha(Target->Color, 0);
  _fade = engine::TweenAlpha(*Target, _initialAlpha, Duration).Start();
}
