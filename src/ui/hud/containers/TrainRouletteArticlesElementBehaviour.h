#pragma once
#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ArticleVO.h"
#include "ui/framework/texts/ImageTextPair.h"

class PresentationContext;
class StateMachineComponent;

/// Train parts or a currency on a roulette's strip.
class TrainRouletteArticlesElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// "Gem", "Gold" and the rarities.
  engine::Ref<StateMachineComponent> RarityTypeStateMachine;
  engine::Ref<engine::Button> MainButton;
  ImageTextPair ArticleImageText;

  void Init(ArticleVO article, engine::Delegate<> onClick);

  BOOST_DESCRIBE_CLASS(TrainRouletteArticlesElementBehaviour, (),
                       (RarityTypeStateMachine, MainButton, ArticleImageText), (), ())
};
