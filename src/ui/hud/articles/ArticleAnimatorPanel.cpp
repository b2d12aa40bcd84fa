/*
 * Shows a counter at the target of a flight and runs it from the earlier amount to the one held
 * now. The model is taken to hold the gain already, so the earlier amount is found by subtraction.
 * The count and the warehouse warning share one panel and one sequence handle: each stops the
 * sequence before it, sets its state and position, and ends by closing the panel.
 */
#include "ui/hud/articles/ArticleAnimatorPanel.h"

#include <fmt/format.h>

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "engine/tweens/Sequence.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/states/StateMachineComponent.h"

void ArticleAnimatorPanel::AnimateArticleCount(ArticleVO article, engine::Vector3 targetPosition, float startDelay,
                                               float animationLength, bool doubleReward) {
  const auto definition = Context()->Definitions().Get<ArticleDefinition>(article.Id);
  const std::int64_t gain = std::int64_t{article.Amount} * (doubleReward ? 2 : 1);
  // Special articles count their own amount, without a capacity; all others count the occupancy of
  // the warehouse.
  const Count count = definition->Type == ArticleType::Special ? ArticleCount(article.Id, gain) : WarehouseCount(gain);
  // Only a special article can get here below zero: 3 held after a gain of 5 gives -2. The panel
  // is then left as it is, even if it is still busy with an earlier count.
  if (count.Before < 0) return;
  ArticleImage->Sprite = Context()->AssetManager->GetSprite(definition->SpriteId);
  EnableStateOnPosition(StateDefault, targetPosition);
  AnimateNumbersAndClose(count, startDelay, animationLength);
}

ArticleAnimatorPanel::Count ArticleAnimatorPanel::ArticleCount(std::int32_t articleId, std::int64_t gain) {
  const std::int64_t after = Context()->GetModel<IWarehouseModel>()->GetAmount(articleId);
  // With 120 held after a gain of 20, the counter runs from 100 to 120.
  return {.Before = after - gain, .After = after};
}

ArticleAnimatorPanel::Count ArticleAnimatorPanel::WarehouseCount(std::int64_t gain) {
  const auto warehouse = Context()->GetModel<IWarehouseModel>();
  const std::int64_t after = warehouse->Occupancy();
  // An occupancy of 30 after a gain of 50 would start at -20; it starts at 0 instead.
  return {.Before = std::max<std::int64_t>(after - gain, 0), .After = after, .Capacity = warehouse->Capacity()};
}

void ArticleAnimatorPanel::AnimateNumbersAndClose(Count count, float startDelay, float animationLength) {
  SetNumbers(count.Before, count.Capacity);
  const auto show = [this, count](std::int64_t value) { SetNumbers(value, count.Capacity); };
  // With a delay of 1 and both the length and CloseDelay at 0.5, it counts from 1.5 to 2 seconds
  // and closes at 2.5.
  _sequence = engine::Sequence(*this)
                  .Wait(startDelay + animationLength)
                  .Then(engine::TweenNumber(*this, count.Before, count.After, animationLength, show))
                  .Wait(CloseDelay)
                  .Call([this] { Close(); })
                  .Start();
}

void ArticleAnimatorPanel::ShowWarehouseFullWarning(engine::Vector3 targetPosition, float animationLength) {
  EnableStateOnPosition(StateWarehouseFull, targetPosition);
  _sequence = engine::Sequence(*this).Wait(CloseDelay + animationLength).Call([this] { Close(); }).Start();
}

void ArticleAnimatorPanel::EnableStateOnPosition(const std::string& state, engine::Vector3 targetPosition) {
  // Comes first, because the Close still pending in an older sequence would hide the panel in the
  // middle of the new showing.
  _sequence.Kill();
  MainStateMachine->SetState(state);
  Object().SetActive(true);
  GetTransform().SetPosition(targetPosition);
}

void ArticleAnimatorPanel::SetNumbers(std::int64_t value, std::int32_t capacity) const {
  // 80 held shows as "80/100" with a capacity of 100, and as "80" with none.
  ArticleCounterLabel->Value = capacity != 0 ? fmt::format("{}/{}", value, capacity) : std::to_string(value);
}
