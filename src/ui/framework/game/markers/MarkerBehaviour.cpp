/*
 * Holds what the markers share: the main image, the arrow and state of a marker waiting at the
 * screen's edge, taps, press tints and lookups through the context. The manager's frame pass calls
 * the arrow and floating methods for a marker it shows; pointer events drive the tint and the
 * click action. Subclasses fill in the action and react to the floating state.
 */
#include "ui/framework/game/markers/MarkerBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/screens/InputManager.h"
#include "engine/frame/Time.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/player/PlayerModel.h"
#include "utils/text/FormatExtensions.h"

// With no arguments, a null sprite or a first argument of another kind, the present image stays.
// That matters when the manager initialises an existing marker again.
void MarkerBehaviour::Init(const MarkerArgs& args) {
  if (args.empty()) return;
  if (const auto* id = std::get_if<std::string>(&args[0])) return SetMainImage(GetSprite(*id));
  if (const engine::Ref<engine::Sprite> sprite = ArgumentAt<engine::Ref<engine::Sprite>>(args, 0)) SetMainImage(sprite);
}

void MarkerBehaviour::SetMainImage(const engine::Ref<engine::Sprite>& sprite) { MainMarkerImage->Sprite = sprite; }

// Called again and again with the same value, so the hook runs just on a change, and not at all
// for a marker that isn't kept on screen.
void MarkerBehaviour::ToggleFloatingState(bool value) {
  if (!_keepOnScreen || value == _isFloatingStateActive) return;
  _isFloatingStateActive = value;
  OnFloatingStateChanged(value);
}

// Fades the arrow in while the marker waits at the edge and out otherwise, on unscaled time. A
// frame of 0.1 s gives a step of 0.1 / 0.4 = 0.25, so a full fade takes four such frames.
void MarkerBehaviour::UpdateScreenDirectionImage(float zRot) {
  if (!ScreenDirectionImage) return;
  const float wanted = _keepOnScreen && !IsTargetVisibleOnScreen ? 1 : 0;
  engine::Color color = *ScreenDirectionImage->Color;
  // Once faded out there is nothing left to turn or tint, so the image isn't touched.
  if (wanted == 0 && color.A == 0) return;
  const float step = engine::Time::UnscaledFrameTime() / FloatingFadeDuration;
  // Moves towards the wanted value by one step at most and can't overshoot: from 0.9 with a step
  // of 0.25 the range is 0.65 to 1.15, which gives exactly 1.
  color.A = std::clamp(wanted, color.A - step, color.A + step);
  ScreenDirectionImage->Color = color;
  // Degrees. An anchor straight to the right of the marker arrives as 90; the offset makes up for
  // how the picture is drawn.
  ScreenDirectionImage->GetTransform().SetEulerAngles({0, 0, DirectionImageRotationOffset + zRot});
}

void MarkerBehaviour::OnPointerClick(engine::PointerEventData& pointer) {
  // A copy: the action may give this marker another one.
  if (const engine::Delegate<> action = _clickAction; action && IsSelectable(pointer)) action();
}

// The message names the object's actual subclass, since typeid looks through the reference to a
// polymorphic object.
void MarkerBehaviour::RequireArguments(const MarkerArgs& args) const {
  if (args.empty())
    throw std::invalid_argument(reflect::NameOf(typeid(*this)) + " was initialised without any argument");
}

bool MarkerBehaviour::IsSelectable(const engine::PointerEventData& pointer) {
  return Context()->InputManager->IsWorldObjectSelectable(pointer);
}

// A missing or switched-off animator is skipped silently.
void MarkerBehaviour::PlayAnim(const engine::Ref<engine::Animator>& animator, const std::string& animName) {
  if (animator && animator->IsActiveAndEnabled()) animator->Play(animName);
}

engine::Ref<engine::Sprite> MarkerBehaviour::GetArticleSprite(std::int32_t articleId) {
  return Context()->AssetManager->GetArticleSprite(articleId);
}

engine::Ref<engine::Sprite> MarkerBehaviour::GetSprite(const std::string& path) {
  return Context()->AssetManager->GetSprite(path);
}

engine::Ref<engine::Sprite> MarkerBehaviour::GetContractorSprite(const JobLocationDefinition& location) {
  return Context()->AssetManager->GetContractorSprite(location.ContractorId);
}

std::int32_t MarkerBehaviour::PlayerLevel() { return Context()->GetModel<IPlayerModel>()->Level(); }

// Counts from the server's time, not the device's clock.
std::string MarkerBehaviour::TimeUntil(DateTime time) {
  return FormatExtensions::FormatTime(time - Context()->ServerTime());
}

void MarkerBehaviour::SetInteractionColor(engine::Color color) {
  for (const engine::Ref<engine::Image>& image : InteractionReactiveImages)
    image->FadeTint(color, InteractionColorFadeDuration);
}
