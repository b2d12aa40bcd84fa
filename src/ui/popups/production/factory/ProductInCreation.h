#pragma once
#include "engine/animation/AnimationClip.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/factories/FactoryData.h"

class PresentationContext;
class StateMachineComponent;

/// How far a product is, and what it costs to have it now.
class SpeedUpButtonBehaviour : public engine::Component {
 public:
  void SetRemainingTimeAndGems(TimeSpan fullTime, TimeSpan remainingTime, ArticleVO price);

 private:
  engine::Ref<engine::Slider> Slider;
  engine::Ref<engine::Text> RemainingTimeText, GemsAmountText;

  BOOST_DESCRIBE_CLASS(SpeedUpButtonBehaviour, (), (), (), (Slider, RemainingTimeText, GemsAmountText))
};

/// The furnace of a factory: the order that is being made.
class ProductInCreation : public VornethBehavior<PresentationContext> {
 public:
  /// A full one holds an order that has to wait until a product is collected.
  enum class State { IDLE, FULL, RUNNING };
  BOOST_DESCRIBE_NESTED_ENUM(State, IDLE, FULL, RUNNING)

  /// Another order than the shown one takes its place after an animation.
  void Init(const Shared<ProductOrder>& order, bool playFadeInAnimation);
  void PlaySpeedUpAnimation(const Shared<ProductOrder>& spedUp, const Shared<ProductOrder>& next);
  /// Also forgets what the running animation would show at its end.
  void Clear();
  /// While an order is on its way here.
  void HideHint() const;
  const Shared<ProductOrder>& Order() const { return _order; }

  void OnEnable() override;
  void Update() override;

 private:
  void Init_Internal(Shared<ProductOrder> order);
  void BringIn(const Shared<ProductOrder>& order);
  void Play(const engine::Ref<engine::AnimationClip>& clip, engine::Delegate<> onComplete = {});
  void ChangeState(State state);
  void UpdateDynamicValues();

  engine::Ref<engine::AnimationClip> AnimDefault, AnimIn, AnimOut, AnimSpeedUp, Working;
  engine::Ref<engine::Image> ArticleIcon, ArticleProgressFill, ArticleHolder;
  engine::Ref<engine::Text> ArticleAmountText;
  engine::Ref<engine::SceneObject> ProductLineRunning;
  engine::Ref<StateMachineComponent> HintStateMachine;  ///< says why nothing is made; its states are named like ours
  engine::Ref<SpeedUpButtonBehaviour> SpeedUpButton;

  Shared<ProductOrder> _order;

  BOOST_DESCRIBE_CLASS(ProductInCreation, (), (), (),
                       (AnimDefault, AnimIn, AnimOut, AnimSpeedUp, Working, ArticleIcon, ArticleProgressFill,
                        ArticleHolder, ArticleAmountText, ProductLineRunning, HintStateMachine, SpeedUpButton))
};
