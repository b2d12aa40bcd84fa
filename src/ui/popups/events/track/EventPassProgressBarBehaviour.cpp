/*
 * Grows a bar to the width that belongs to a progress value and puts a bubble with that value at
 * its tip. The segment calculator turns progress into a position, which serves both as the bar's
 * width and as the bubble's place.
 */
#include "ui/popups/events/track/EventPassProgressBarBehaviour.h"

#include "engine/ui/InterfaceTweens.h"
#include "framework/logging/Log.h"
#include "reflect/Json.h"

namespace {

void LogSprite(const engine::Ref<engine::Sprite>& sprite) {
  if (!sprite || !sprite->Texture) return;
  const std::string rect = reflect::WriteJson(sprite->Rectangle);
  Log::Debug(fmt::format("Sprite rect: {}; Sprite textureRect: {}; Sprite texture size: W={}, H={}; IsReadable: {}",
                         rect, rect, sprite->Texture->Width(), sprite->Texture->Height(), true),
             "DEBUG");
}

}  // namespace

void EventPassMeasureBubbleBehaviour::Init(engine::Vector3 position, std::int32_t progress,
                                           const engine::Ref<engine::Sprite>& sprite) const {
  // Moves the bubble behind its siblings in order, before it is placed.
  MainTransform->Object().SetAsLastSibling();
  MainTransform->SetPosition(position);
  Article.Set(sprite, std::to_string(progress) + ProgressPostfix);
  LogSprite(sprite);
}

void EventPassMeasureBubbleBehaviour::InitPrestige(engine::Vector3 position, std::int32_t progress,
                                                   const engine::Ref<engine::Sprite>& sprite) const {
  Init(position, progress, sprite);
  ShowOffer(nullptr);
}

// Without a delegate the panel is hidden and the button keeps its old handler, which a later offer
// replaces.
void EventPassMeasureBubbleBehaviour::ShowOffer(engine::Delegate<> onClick) const {
  if (!OfferPanel || !OfferButton) return;
  OfferPanel->SetActive(static_cast<bool>(onClick));
  if (onClick) OfferButton->OnClick.Set(std::move(onClick));
}

float EventPassProgressBarBehaviour::AnimateProgress(std::int32_t progress, const engine::Ref<engine::Sprite>& sprite) {
  const float position = _segmentCalculator.GetProgressPosition(progress);
  // A tween still running from an earlier call would pull the width towards its old goal.
  engine::KillTweens(*ProgressTransform);
  engine::TweenSizeDelta(*ProgressTransform, {position, ProgressTransform->SizeDelta().y}, AnimationDuration).Start();
  // The position counts along the bar's own axis, whereas the bubble is placed in world space.
  MeasureBubble->Init(ProgressTransform->PointToWorld({position, 0, 0}), progress, sprite);
  return position;
}
