/*
 * Provides what markers have in common: the main picture, the click, the arrow towards an
 * off-screen target and helpers for sprites and animations. Subclasses build on it by filling the
 * click action in their Init and by overriding OnFloatingStateChanged.
 */
#include "ui/framework/markers/MarkerBehaviour.h"

#include "app/managers/AssetManager.h"
#include "app/managers/InputManager.h"
#include "engine/frame/Time.h"

using namespace engine;

void MarkerBehaviour::Init(const MarkerArgs& args) {
  if (args.empty()) return;
  // The first argument may be a sprite path or a sprite. Anything else, or a null sprite, leaves
  // the picture unchanged.
  if (const auto* id = std::get_if<std::string>(&args[0])) return SetMainImage(GetSprite(*id));
  if (const Ref<Sprite> sprite = ArgumentAt<Ref<Sprite>>(args, 0)) SetMainImage(sprite);
}

void MarkerBehaviour::SetMainImage(const Ref<Sprite>& sprite) { MainMarkerImage->Sprite = sprite; }

void MarkerBehaviour::ToggleFloatingState(bool value) {
  // Repeated calls with the same value stop here, so subclasses hear of real changes only.
  if (!_keepOnScreen || value == _isFloatingStateActive) return;
  _isFloatingStateActive = value;
  OnFloatingStateChanged(value);
}

void MarkerBehaviour::UpdateScreenDirectionImage(float zRot) {
  if (!ScreenDirectionImage) return;
  const float wanted = _keepOnScreen && !IsTargetVisibleOnScreen ? 1 : 0;
  Color color = *ScreenDirectionImage->Color;
  // Spares the work for a hidden arrow. The exact comparison with 0 is reliable because the clamp
  // below ends on the wanted value itself.
  if (wanted == 0 && color.A == 0) return;
  const float step = Time::UnscaledFrameTime() / FloatingFadeDuration;
  // Moves by at most one step without overshooting. With a step of 0.1, an alpha of 0.3 on its way
  // to 1 becomes 0.4, and 0.95 becomes exactly 1. Unscaled time keeps the fade independent of the
  // game's time scale.
  color.A = std::clamp(wanted, color.A - step, color.A + step);
  ScreenDirectionImage->Color = color;
  ScreenDirectionImage->GetTransform().SetEulerAngles({0, 0, DirectionImageRotationOffset + zRot});
}

void MarkerBehaviour::OnPointerClick(PointerEventData& pointer) {
  // A copy: the action may give this marker another one.
  if (const Delegate<> action = _clickAction; action && IsSelectable(pointer)) action();
}

void MarkerBehaviour::RequireArguments(const MarkerArgs& args) const {
  // Dereferencing this makes typeid yield the subclass, so the message names the marker that
  // failed.
  if (args.empty())
    throw std::invalid_argument(reflect::NameOf(typeid(*this)) + " was initialised without any argument");
}

bool MarkerBehaviour::IsSelectable(const PointerEventData& pointer) {
  return Context()->InputManager->IsWorldObjectSelectable(pointer);
}

void MarkerBehaviour::PlayAnim(const Ref<Animator>& animator, const std::string& animName) {
  // A missing or inactive animator is passed over, so callers need not check.
  if (animator && animator->IsActiveAndEnabled()) animator->Play(animName);
}

Ref<Sprite> MarkerBehaviour::GetArticleSprite(std::int32_t articleId) {
  return Context()->AssetManager->GetArticleSprite(articleId);
}

Ref<Sprite> MarkerBehaviour::GetSprite(const std::string& path) { return Context()->AssetManager->GetSprite(path); }

void MarkerBehaviour::SetInteractionColor(Color color) {
  for (const Ref<Image>& image : InteractionReactiveImages) image->FadeTint(color, InteractionColorFadeDuration);
}
