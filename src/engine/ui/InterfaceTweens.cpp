/*
 * Makes tweens for interface values by giving TweenValue a target, an end value, a time and two
 * lambdas, one to read the value and one to write it. Writing goes through the same properties and
 * setters as any other change, so what they mark as old is marked at each step.
 */
#include "engine/ui/InterfaceTweens.h"

#include "engine/graphics/Material.h"

namespace engine {
namespace {

Vector4 PartsOf(const Color& color) { return {color.R, color.G, color.B, color.A}; }

}  // namespace

// A tween ends with its target, so its steps may hold it bare.
Tween TweenColor(Graphic& graphic, Color to, float seconds) {
  return TweenValue(
      graphic, PartsOf(to), seconds, [&graphic] { return PartsOf(graphic.Color); },
      [&graphic](Vector4 color) {
        graphic.Color = Color{color.x, color.y, color.z, color.w};
      });
}

Tween TweenAlpha(Graphic& graphic, float to, float seconds) {
  // Works on the graphic's own colour and so has its mesh made anew; FadeAlpha in Graphic changes
  // the tint and spares that.
  return TweenValue(
      graphic, to, seconds, [&graphic] { return graphic.Color->A; },
      [&graphic](float alpha) {
        // Reads the colour afresh at each step and replaces only its alpha, so red, green and blue
        // may change meanwhile.
        Color color = graphic.Color;
        color.A = alpha;
        graphic.Color = color;
      });
}

Tween TweenAlpha(CanvasGroup& group, float to, float seconds) {
  return TweenValue(
      group, to, seconds, [&group]() -> float { return group.Alpha; }, [&group](float alpha) { group.Alpha = alpha; });
}

Tween TweenFill(Image& image, float to, float seconds) {
  return TweenValue(
      image, to, seconds, [&image]() -> float { return image.FillAmount; },
      [&image](float amount) { image.FillAmount = amount; });
}

Tween TweenAnchoredPosition(RectTransform& rect, Vector2 to, float seconds) {
  return TweenValue(
      rect, to, seconds, [&rect] { return rect.AnchoredPosition(); },
      [&rect](Vector2 position) { rect.SetAnchoredPosition(position); });
}

Tween TweenSizeDelta(RectTransform& rect, Vector2 to, float seconds) {
  return TweenValue(
      rect, to, seconds, [&rect] { return rect.SizeDelta(); }, [&rect](Vector2 size) { rect.SetSizeDelta(size); });
}

}  // namespace engine
