/*
 * Shows, for one trip target, how many dispatchers are in use and how much of the relevant
 * articles and of gems the player owns. Init takes the target, Update and OnDisable follow the
 * life of the panel, and a dispatched train reaches it as an event.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/trains/TrainModel.h"

class ArticleAnimatorTargetBehaviour;
class ArticleColorItemBehaviour;
class BottomDispatcherPanelInstanceBehaviour;
class PresentationContext;
class StateMachineComponent;

/// What the player has for a trip: free dispatchers, the place's article, gems.
class SendToTripTargetGenericInfoPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(Shared<ITripTarget> tripTarget);

  void OnDisable() override;
  void Update() override;

 private:
  void ShowDispatchers();
  void ShowStocks();
  // Fills the item it is handed and needs no panel state, hence static; without a colour the item
  // gets opaque white.
  static void ShowStock(ArticleColorItemBehaviour& item, std::int32_t articleId, engine::Color color = {1, 1, 1, 1});
  static void OpenGemShop();
  void OnTrainDispatched(const TrainModel::OnTrainDispatchedEvent& event);

  engine::Ref<StateMachineComponent> ContractorStateMachine;
  std::string StateNormal, StateAllTrainsOccupied;
  engine::Ref<engine::Text> TrainCountText;
  engine::Ref<ArticleColorItemBehaviour> Gems, Article1, Article2;
  engine::Ref<engine::Button> GemsButton, Article1Button;
  engine::Ref<ArticleAnimatorTargetBehaviour> TargetForArticleAnimation;
  /// Offers another dispatcher while all are busy; may be none.
  engine::Ref<BottomDispatcherPanelInstanceBehaviour> DispatcherElement;

  // Run-time state, so it is absent from the described members below, which are the widgets and
  // state names.
  Shared<ITripTarget> _tripTarget;

  BOOST_DESCRIBE_CLASS(SendToTripTargetGenericInfoPanelBehaviour, (), (), (),
                       (ContractorStateMachine, StateNormal, StateAllTrainsOccupied, TrainCountText, Gems, Article1,
                        Article2, GemsButton, Article1Button, TargetForArticleAnimation, DispatcherElement))
};
