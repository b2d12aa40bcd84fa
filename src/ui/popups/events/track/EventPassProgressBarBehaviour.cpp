#include "ui/popups/events/track/EventPassProgressBarBehaviour.h"

#include "engine/ui/InterfaceTweens.h"

void EventPassMeasureBubbleBehaviour::Init(engine::Vector3 position, std::int32_t progress,
                                           const engine::Ref<engine::Sprite>& sprite) const {
  MainTransform->Object().SetAsLastSibling();
  MainTransform->SetPosition(position);
  Article.Set(sprite, std::to_string(progress) + ProgressPostfix);
}

void EventPassMeasureBubbleBehaviour::ShowOffer(engine::Delegate<> onClick) const {
  if (!OfferPanel || !OfferButton) return;
  OfferPanel->SetActive(static_cast<bool>(onClick));
  if (onClick) OfferButton->OnClick.Set(std::move(onClick));
}

float EventPassProgressBarBehaviour::AnimateProgress(std::int32_t progress, const engine::Ref<engine::Sprite>& sprite) {
  const float position = _segmentCalculator.GetProgressPosition(progress);
  engine::KillTweens(*ProgressTransform);
  engine::TweenSizeDelta(*ProgressTransform, {position, ProgressTransform->SizeDelta().y}, AnimationDuration).Start();
  MeasureBubble->Init(ProgressTransform->PointToWorld({position, 0, 0}), progress, sprite);
  return position;
}
