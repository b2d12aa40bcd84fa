/*
 * Offers ready tweens that bring a graphic, canvas group, image or rectangle to an end value
 * within some seconds, and that end with their target.
 */
#pragma once
#include "engine/tweens/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

namespace engine {

Tween TweenColor(Graphic& graphic, Color to, float seconds);
Tween TweenAlpha(Graphic& graphic, float to, float seconds);
Tween TweenAlpha(CanvasGroup& group, float to, float seconds);
Tween TweenFill(Image& image, float to, float seconds);
Tween TweenAnchoredPosition(RectTransform& rect, Vector2 to, float seconds);
Tween TweenSizeDelta(RectTransform& rect, Vector2 to, float seconds);

}  // namespace engine
