#include "ui/hud/articles/ArticleAnimatorPanel.h"

#include <fmt/format.h>

#include "app/managers/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "engine/tweens/Sequence.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/widgets/StateMachineComponent.h"

void ArticleAnimatorPanel::AnimateArticleCount(ArticleVO article, engine::Vector3 targetPosition, float startDelay,
                                               float animationLength, bool doubleReward) {
  const auto definition = Context()->Definitions().Get<ArticleDefinition>(article.Id);
  const auto warehouse = Context()->GetModel<IWarehouseModel>();
  const bool isCargo = definition->Type != ArticleType::Special;
  const std::int32_t capacity = isCargo ? warehouse->Capacity() : 0;
  const std::int64_t after = isCargo ? warehouse->Occupancy() : warehouse->GetAmount(article.Id);
  std::int64_t before = after - std::int64_t{article.Amount} * (doubleReward ? 2 : 1);
  if (before < 0 && !isCargo) return;
  before = std::max<std::int64_t>(before, 0);

  ArticleImage->Sprite = Context()->AssetManager->GetSprite(definition->SpriteId);
  EnableStateOnPosition(StateDefault, targetPosition);
  SetNumbers(before, capacity);
  const auto count = [this, capacity](std::int64_t value) { SetNumbers(value, capacity); };
  _sequence = engine::Sequence(*this)
                  .Wait(startDelay + animationLength)
                  .Then(engine::TweenNumber(*this, before, after, animationLength, count))
                  .Wait(CloseDelay)
                  .Call([this] { Close(); })
                  .Start();
}

void ArticleAnimatorPanel::ShowWarehouseFullWarning(engine::Vector3 targetPosition, float animationLength) {
  EnableStateOnPosition(StateWarehouseFull, targetPosition);
  _sequence = engine::Sequence(*this).Wait(CloseDelay + animationLength).Call([this] { Close(); }).Start();
}

void ArticleAnimatorPanel::EnableStateOnPosition(const std::string& state, engine::Vector3 targetPosition) {
  _sequence.Kill();
  MainStateMachine->SetState(state);
  Object().SetActive(true);
  GetTransform().SetPosition(targetPosition);
}

void ArticleAnimatorPanel::SetNumbers(std::int64_t value, std::int32_t capacity) const {
  ArticleCounterLabel->Value = capacity != 0 ? fmt::format("{}/{}", value, capacity) : std::to_string(value);
}
