/*
 * Switches one bubble between an amount, a text and claim buttons. Each Init method first sets
 * state and arrow through SetStates, then fills the parts it needs. The track variants end in
 * SetPosition, which glides sideways; the calendar variant ends in FitToPosition, which places the
 * bubble at once and may turn the arrow.
 */
#include "ui/framework/game/milestones/RewardProgressStatusBubbleBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Canvas.h"
#include "model/definitions/VideoRewardDefinition.h"
#include "ui/framework/game/buttons/ClaimRewardButtonBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"

using Bubble = RewardProgressStatusBubbleBehaviour;

namespace {

// Without an offer the button is only hidden, not set up anew.
void OfferDouble(VideoRewardButtonBehaviour& button, bool canDouble, VideoRewardType type,
                 const Bubble::Claim& onClaim) {
  button.Object().SetActive(canDouble);
  if (canDouble) button.Init(VideoRewardButtonBehaviour::Type::ClaimDouble, type, DateTime::MinValue(), onClaim);
}

}  // namespace

void Bubble::InitArticle(float position, std::int32_t articleId, const std::string& text) {
  SetStates(StateShowArticle, ArrowSide::Bottom);
  Article.Set(Context()->AssetManager->GetArticleSprite(articleId), text);
  SetPosition(position);
}

// One delegate serves both buttons, so the receiver can tell a doubled claim from a plain one only
// by the time it is given.
void Bubble::InitClaimable(float position, bool isArticleClaim, const Claim& onClaim) {
  SetStates(StateClaimable, ArrowSide::Bottom);
  ClaimRewardButton->Init(ClaimButtonType::Claim, DateTime::MinValue(), onClaim,
                          isArticleClaim ? _overrideClaimTextOnArticles : "");
  OfferDouble(*VideoRewardButton, isArticleClaim, VideoRewardType::EventMilestone, onClaim);
  SetPosition(position);
}

void Bubble::InitClaimable(ClaimButtonType type, bool canDouble, ArrowSide arrow, DateTime availableAt,
                           const Claim& onClaim) {
  SetStates(StateClaimable, arrow);
  ClaimRewardButton->Init(type, availableAt, onClaim);
  OfferDouble(*VideoRewardButton, canDouble, VideoRewardType::EventMilestone, onClaim);
}

void Bubble::InitClaimableForCalendar(engine::Vector3 position, engine::Vector2 step, bool canDouble,
                                      const Claim& onClaim, const Claim& onDoubleClaim) {
  SetStates(StateClaimable, ArrowSide::Bottom);
  ClaimRewardButton->Init(ClaimButtonType::Claim, DateTime::MinValue(), onClaim);
  OfferDouble(*VideoRewardButton, canDouble, VideoRewardType::EventCalendar, onDoubleClaim);
  FitToPosition(position, step);
}

void Bubble::InitText(const std::string& text) {
  SetStates(StateText, ArrowSide::Bottom);
  TextLabel->Value = text;
}

bool Bubble::IsClaimableStateActive() const { return MainStateMachine->IsStateActive(StateClaimable); }

void Bubble::SetStates(const std::string& state, ArrowSide arrow) const {
  MainStateMachine->SetState(state);
  ArrowStateMachine->CheckAndSetState(arrow == ArrowSide::Top ? StateArrowTop : StateArrowBottom);
}

void Bubble::SetPosition(float x) {
  const engine::Ref group = &Object().GetOrAddComponent<engine::CanvasGroup>();
  group->Interactable = false;
  Object().SetAsLastSibling();
  // The earlier glide is stopped first, or two tweens would pull the same transform to different
  // places.
  _glide.Kill();
  _glide = engine::TweenLocalPosition(GetTransform(), {x, VerticalPosition, 0}, 1)
               .OnComplete([group] { group->Interactable = true; })
               .Start();
}

void Bubble::FitToPosition(engine::Vector3 position, engine::Vector2 step) {
  engine::RectTransform& rect = *GetTransform().AsRect();
  // The size is read below, so the layout must first take in the buttons just shown or hidden.
  engine::RebuildLayout(rect);
  const engine::Rect room = rect.ParentRect()->LocalRect();
  const engine::Vector2 scale = rect.LocalScale();
  const engine::Vector2 half = rect.Size() * scale / 2.0f;

  // With the room's top at 300, a place at y 200, a step of 60 and a half height of 50, the bubble
  // would reach 310, so it goes below, to y 140. Otherwise the bottom arrow from SetStates stays.
  const bool isBelow = position.y + step.y + half.y > room.YMax();
  if (isBelow) ArrowStateMachine->CheckAndSetState(StateArrowTop);
  // In a room from -400 to 400, a half width of 100 moves a place at -350 to -300. If the bubble
  // is wider than the room, the right edge wins and the left side sticks out.
  const float x = std::min(std::max(position.x, room.X + half.x), room.XMax() - half.x);
  rect.SetLocalPosition({x, position.y + (isBelow ? -step.y : step.y), position.z});
  // Moves the arrow back by what the clamp shifted the bubble. Its offset is in the bubble's
  // scaled space, hence the division: -50 at a scale of 0.5 becomes -100.
  Arrows->GetTransform().SetLocalPosition({(position.x - x) / scale.x, 0, 0});
}
