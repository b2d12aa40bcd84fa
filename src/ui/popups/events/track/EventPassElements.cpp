/*
 * Holds the smaller pieces around a track: the progress bar with its bubble, the claim choice and
 * the tinting. The bar turns progress into a width through its segment calculator, which Init must
 * supply first, and passes the resulting point to the bubble. The claim choice works on the
 * current selection, both to place itself and to know when to close.
 */
#include "ui/popups/events/track/EventPassElements.h"

#include "engine/ui/EventSystem.h"
#include "engine/ui/InterfaceTweens.h"
#include "model/definitions/PresentationDefinition.h"
#include "ui/framework/buttons/ClaimRewardButtonBehaviour.h"
#include "ui/framework/buttons/VideoRewardButtonBehaviour.h"
#include "utils/maths/MathUtils.h"

void EventPassMeasureBubbleBehaviour::Init(engine::Vector3 position, std::int32_t progress,
                                           const engine::Ref<engine::Sprite>& sprite) const {
  MainTransform->Object().SetAsLastSibling();
  MainTransform->SetPosition(position);
  // The postfix is appended as it stands: progress 120 with the postfix " pts" reads "120 pts".
  Article.Set(sprite, std::to_string(progress) + ProgressPostfix);
}

void EventPassMeasureBubbleBehaviour::ShowOffer(engine::Delegate<> onClick) const {
  // A bubble lacking either the panel or the button has no offer to show, so the call does
  // nothing.
  if (!OfferPanel || !OfferButton) return;
  OfferPanel->SetActive(static_cast<bool>(onClick));
  if (onClick) OfferButton->OnClick.Set(std::move(onClick));
}

float EventPassProgressBarBehaviour::AnimateProgress(std::int32_t progress, const engine::Ref<engine::Sprite>& sprite) {
  const float position = _segmentCalculator.GetProgressPosition(progress);
  // A tween still running from an earlier call would compete for the same size, so it is stopped
  // before the new one starts.
  engine::KillTweens(*ProgressTransform);
  engine::TweenSizeDelta(*ProgressTransform, {position, ProgressTransform->SizeDelta().y}, AnimationDuration).Start();
  // The bubble is placed from the final width, not the current one, so it waits at the end while
  // the bar grows towards it. The width is used as a local x of the bar.
  MeasureBubble->Init(ProgressTransform->PointToWorld({position, 0, 0}), progress, sprite);
  return position;
}

void EventPassClaimBubbleBehaviour::Init(bool isDoubleClaim, engine::Delegate<DateTime> onRewardClaimed) {
  // Has to precede the Select call below, after which the bubble itself would be the selected
  // object.
  GetTransform().SetPosition(MathUtils::TryGetSelectedObjectPosition());
  Object().SetActive(true);
  const auto claim = engine::Delegate<DateTime>([this, onRewardClaimed](DateTime time) {
                       Hide();
                       onRewardClaimed(time);
                     }).OwnedBy(this);
  VideoRewardButton->Init(VideoRewardButtonBehaviour::Type::ClaimDouble, VideoRewardType::EventMilestone,
                          DateTime::MinValue(), claim);
  VideoRewardButton->SetActive(isDoubleClaim);
  ClaimButton->Init(ClaimButtonType::Claim, DateTime::MinValue(), claim);
  engine::EventSystem::Current()->Select(&Object());
}

void EventPassClaimBubbleBehaviour::OnDeselect(engine::EventData&) {
  // A bubble that is already hidden needs no closing routine.
  if (Object().IsActive()) StartRoutine(HideUnlessInside());
}

engine::Routine EventPassClaimBubbleBehaviour::HideUnlessInside() {
  co_await engine::NextFrame();
  const engine::Ref<engine::SceneObject> selected = engine::EventSystem::Current()->Selected();
  // Moving the selection to a direct child, such as the claim button, keeps the bubble open so
  // that the button can answer.
  const bool isInside = selected && (selected.get() == &Object() || selected->Parent() == &Object());
  if (!isInside) Hide();
}

void BackgroundColorizerBehaviour::Init(const PresentationDefinition& presentation) const {
  // Every entry of the list must be set, as each is written to without a check.
  for (const engine::Ref<engine::Graphic>& graphic : Colorables) graphic->Color = presentation.BackgroundColor();
}
