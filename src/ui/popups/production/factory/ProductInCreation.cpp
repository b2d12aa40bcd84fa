/*
 * Shows the order being made, with its progress, remaining time and speed-up price. Changes of
 * order pass through Init or PlaySpeedUpAnimation, which chain clips by their completion callbacks
 * and end in Init_Internal, where the order is stored and drawn. Between such changes, Update
 * refreshes the values that depend on the clock.
 */
#include "ui/popups/production/factory/ProductInCreation.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/GameFormatUtils.h"
#include "app/presentation/PresentationContext.h"
#include "framework/logging/Log.h"
#include "model/articles/ArticleUtils.h"
#include "ui/framework/animation/SimpleAnimation.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

namespace {

// With 60 seconds in full and 15 remaining the share is 1 - 15/60 = 0.75. A full time of zero
// counts as done, which also avoids a division by zero.
float ShareDone(TimeSpan full, TimeSpan remaining) {
  if (full <= TimeSpan::Zero() || remaining <= TimeSpan::Zero()) return 1;
  return static_cast<float>(1 - remaining.TotalMilliseconds() / full.TotalMilliseconds());
}

}  // namespace

void SpeedUpButtonBehaviour::SetRemainingTimeAndGems(TimeSpan fullTime, TimeSpan remainingTime, ArticleVO price) {
  GemsAmountText->Value = GameFormatUtils::FormatArticle(price);
  RemainingTimeText->Value = FormatExtensions::FormatTime(remainingTime);
  Slider->Value = ShareDone(fullTime, remainingTime);
}

void ProductInCreation::OnEnable() {
  SimpleAnimationExtensions::OverwriteDefaultAnimationValues(&Object(), AnimDefault);
}

void ProductInCreation::Update() {
  if (UpdateState::MediumPriorityPrimeUpdate()) UpdateDynamicValues();
}

void ProductInCreation::Init(const Shared<ProductOrder>& order, bool playFadeInAnimation) {
  // The same order again, or none twice, is redrawn without a transition.
  if (order == _order) return Init_Internal(order);
  // The old order stays in _order until AnimOut ends, so Order() still returns it during the clip.
  if (_order && order) return Play(AnimOut, [this, order] { BringIn(order); });
  if (_order) return Play(AnimOut, [this] { Init_Internal(nullptr); });
  if (playFadeInAnimation) return BringIn(order);
  Init_Internal(order);
}

void ProductInCreation::PlaySpeedUpAnimation(const Shared<ProductOrder>& spedUp, const Shared<ProductOrder>& next) {
  Log::Debug(fmt::format("Starting speed up animation\nPrevProduct={}\nNextProduct={}", spedUp->ToString(),
                         next ? next->ToString() : ""),
             "ProductInCreation");
  // spedUp must not be null, while next may be, which leaves the furnace idle. The clip is started
  // after this call because Init_Internal starts AnimDefault itself.
  Init_Internal(spedUp);
  Play(AnimSpeedUp, [this, next] {
    Log::Debug("Speed up animation has been finished", "ProductInCreation");
    BringIn(next);
  });
}

void ProductInCreation::Clear() {
  _order = nullptr;
  // Otherwise a pending callback could put an order back after the clearing.
  SimpleAnimationExtensions::CancelAnimationCallback(Object());
}

// The name is written out here but taken from the enum in ChangeState, so a renamed state has to
// be changed in both.
void ProductInCreation::HideHint() const { HintStateMachine->CheckAndSetState("RUNNING"); }

void ProductInCreation::BringIn(const Shared<ProductOrder>& order) {
  Init_Internal(order);
  // The second call, once AnimIn is over, leads through AnimDefault into the Working clip.
  Play(AnimIn, [this, order] { Init_Internal(order); });
}

void ProductInCreation::Init_Internal(Shared<ProductOrder> order) {
  _order = std::move(order);
  ArticleProgressFill->FillAmount = 0;
  Play(AnimDefault, [this] { Play(Working); });
  if (!_order) return ChangeState(State::IDLE);
  // An order without a finish time is not being made and counts as full. The state is set before
  // the values below, as UpdateDynamicValues does nothing while ProductLineRunning is inactive.
  ChangeState(_order->FinishTime ? State::RUNNING : State::FULL);
  ArticleIcon->Sprite = Context()->AssetManager->GetArticleSprite(_order->Product);
  ArticleAmountText->Value = fmt::format("{}x", _order->Product.Amount);
  UpdateDynamicValues();
}

void ProductInCreation::Play(const engine::Ref<engine::AnimationClip>& clip, engine::Delegate<> onComplete) {
  SimpleAnimationExtensions::Animate(&Object(), clip, std::move(onComplete));
}

void ProductInCreation::ChangeState(State state) {
  ProductLineRunning->SetActive(state == State::RUNNING);
  ArticleHolder->Object().SetActive(state != State::IDLE);
  HintStateMachine->SetState(boost::describe::enum_to_string(state, ""));
}

void ProductInCreation::UpdateDynamicValues() {
  if (!_order || !_order->FinishTime || !ProductLineRunning->IsActive()) return;
  // Held at zero, so that an order past its finish time shows no negative time or price.
  const TimeSpan remaining = std::max(*_order->FinishTime - Context()->ServerTime(), TimeSpan::Zero());
  const ArticleVO price = GameModelExtensions::GetSpeedUpPrice(Context()->GameModel(), remaining.TotalSeconds());
  SpeedUpButton->SetRemainingTimeAndGems(_order->CraftTime, remaining, price);
  // The fill follows MotionTime, while text and price follow ServerTime. It needs no clamp, since
  // ShareDone returns 1 for zero or less.
  ArticleProgressFill->FillAmount = ShareDone(_order->CraftTime, *_order->FinishTime - Context()->MotionTime());
}
