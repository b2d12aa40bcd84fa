/*
 * Shows a small choice over the selected reward and closes itself once a button answers or the
 * selection moves elsewhere.
 */
#include "ui/popups/events/track/EventPassClaimBubbleBehaviour.h"

#include "engine/ui/EventSystem.h"
#include "ui/framework/game/buttons/ClaimRewardButtonBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "utils/maths/MathUtils.h"

void EventPassClaimBubbleBehaviour::Init(bool isDoubleClaim, engine::Delegate<DateTime> onRewardClaimed) {
  // The position must be read before the last line of this method selects the bubble itself.
  GetTransform().SetPosition(MathUtils::TryGetSelectedObjectPosition());
  Object().SetActive(true);
  const engine::Delegate<DateTime> claim = WrapButtonAction(std::move(onRewardClaimed));
  VideoRewardButton->Init(VideoRewardButtonBehaviour::Type::ClaimDouble, VideoRewardType::EventMilestone,
                          DateTime::MinValue(), claim);
  VideoRewardButton->SetActive(isDoubleClaim);
  ClaimButton->Init(ClaimButtonType::Claim, DateTime::MinValue(), claim);
  engine::EventSystem::Current()->Select(&Object());
}

engine::Delegate<DateTime> EventPassClaimBubbleBehaviour::WrapButtonAction(engine::Delegate<DateTime> action) {
  // Hiding comes first, so an action that opens the bubble again is not undone by a late hide.
  const auto hideFirst = [this, action](DateTime time) {
    Hide();
    action(time);
  };
  return engine::Delegate<DateTime>(hideFirst).OwnedBy(this);
}

void EventPassClaimBubbleBehaviour::OnDeselect(engine::EventData&) {
  if (Object().IsActive()) StartRoutine(HideUnlessInside());
}

engine::Routine EventPassClaimBubbleBehaviour::HideUnlessInside() {
  // The new selection is read a frame later, when a tap on one of the bubble's own buttons can be
  // told from a tap elsewhere.
  co_await engine::NextFrame();
  const engine::Ref<engine::SceneObject> selected = engine::EventSystem::Current()->Selected();
  // Only the bubble and its direct children count as inside; a selected object nested deeper, or
  // no selection, closes it.
  const bool isInside = selected && (selected.get() == &Object() || selected->Parent() == &Object());
  if (!isInside) Hide();
}
