/*
 * Declares three views that share one pattern: Init takes a trip target, keeps it and draws, and
 * later refreshes feed the kept target back into Init. They differ in what wakes them. The train
 * strip listens to events, the info panel redraws on update ticks and plays an animation when a
 * train is dispatched, and the text line uses events, plus ticks while it counts down.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/trains/TrainModel.h"
#include "utils/layout/LayoutAnimatorPooled.h"

class ArticleAnimatorTargetBehaviour;
class ArticleColorItemBehaviour;
class BottomTrainsPanelInstance2019Behaviour;
class StateMachineComponent;

/// The strip of the trains that can serve a place, or are busy.
class AvailableTrainsPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(Shared<ITripTarget> tripTarget);

  void OnEnable() override;
  void OnDisable() override;

 private:
  using List = LayoutAnimatorPooled<BottomTrainsPanelInstance2019Behaviour, TrainToTripVo>;

  template <class E>
  void OnAnyEvent(const E&) {
    // Both registered events lead to a full rebuild whatever they contain; one that arrives before
    // the first Init is dropped.
    if (_tripTarget) Init(_tripTarget);
  }
  // Creates the list on demand, so cards are set through this accessor; the field itself is used
  // to test whether a list exists yet.
  List& LayoutAnimator();

  engine::Ref<engine::RectTransform> TrainInstanceParent;
  engine::Ref<BottomTrainsPanelInstance2019Behaviour> TrainInstancePrefab;
  float CullTolerance = 100;
  // Must hold nothing but a List, as LayoutAnimator() casts it down unchecked.
  std::unique_ptr<LayoutAnimatorBase> _layoutAnimator;
  Shared<ITripTarget> _tripTarget;
  BOOST_DESCRIBE_CLASS(AvailableTrainsPanelBehaviour, (), (), (),
                       (TrainInstanceParent, TrainInstancePrefab, CullTolerance))
};

/// What the player has for a trip: free dispatchers, the place's article, gems.
class SendToTripTargetGenericInfoPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(Shared<ITripTarget> tripTarget);

  void OnDisable() override;
  void Update() override;

 private:
  // White is the default colour; gems are the one stock shown with another.
  static void ShowStock(ArticleColorItemBehaviour& item, std::int32_t articleId, engine::Color color = {1, 1, 1, 1});
  static void OpenGemShop();
  void OnTrainDispatched(const TrainModel::OnTrainDispatchedEvent& event);

  engine::Ref<StateMachineComponent> ContractorStateMachine;
  // Names handed to ContractorStateMachine: the first while a slot is free, the second once
  // occupied trains reach or exceed the slots.
  std::string StateNormal, StateAllTrainsOccupied;
  engine::Ref<engine::Text> TrainCountText;
  engine::Ref<ArticleColorItemBehaviour> Gems, Article1, Article2;
  engine::Ref<engine::Button> GemsButton, Article1Button;
  engine::Ref<ArticleAnimatorTargetBehaviour> TargetForArticleAnimation;
  Shared<ITripTarget> _tripTarget;
  BOOST_DESCRIBE_CLASS(SendToTripTargetGenericInfoPanelBehaviour, (), (), (),
                       (ContractorStateMachine, StateNormal, StateAllTrainsOccupied, TrainCountText, Gems, Article1,
                        Article2, GemsButton, Article1Button, TargetForArticleAnimation))
};

/// One line on what a train would do at a place, or why none can go.
class TripInfoTextBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(Shared<ITripTarget> tripTarget);

  void OnEnable() override;
  void OnDisable() override;
  void Update() override;

 private:
  template <class E>
  void OnAnyEventReceived(const E&) {
    if (_initialTripTarget) Init(_initialTripTarget);
  }
  std::string NormalText() const;
  std::string ErrorText() const;

  engine::Ref<engine::Text> InfoText;
  engine::Color NormalTextColor, ErrorTextColor;
  Shared<ITripTarget> _initialTripTarget;
  // Starts as None, which keeps Update idle until an Init has found a countdown.
  ITrainModel::DispatchErrorState _lastErrorState = ITrainModel::DispatchErrorState::None;
  BOOST_DESCRIBE_CLASS(TripInfoTextBehaviour, (), (), (), (InfoText, NormalTextColor, ErrorTextColor))
};
