/*
 * Declares the card of a single train together with its animation handler and a helper for lost
 * selection. The layout list feeds a card through Init and tells it when it joins or leaves; the
 * card answers whether it is still moving, which decides when it may be reused. Refresh and Update
 * draw through three state machines, for contractor or articles, for the possible action and for
 * the colour of the amount. The handler's lock tag keeps them from redrawing during certain
 * animations.
 */
#pragma once
#include "app/presentation/ActiveTrainManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "ui/framework/texts/ImageTextPair.h"
#include "utils/layout/LayoutElements.h"

class ArticleItemBehaviour;
class StateMachineComponent;

/// The movements of a train's card. Those that make it grow or shake bring it before its neighbours.
class BottomTrainsPanelInstance2019AnimHandler : public ElementAnimationHandler {
 public:
  // Like FadeOut, this leaves the card's place among its siblings alone.
  void Reset() { Play(AnimReset); }
  void FadeIn() { PlayOnTop(AnimFadeIn); }
  void FadeOut() { Play(AnimFadeOut); }
  void PlayDispatchAnim() { PlayOnTop(AnimDispatched); }
  // Does nothing unless the card is idle, unlike the other animations here.
  void PlayTripFinishedAnim();
  void PlayNudge() { PlayOnTop(AnimNudge); }
  void PlaySpeedUpAnim() { PlayOnTop(AnimSpeedUp); }
  /// The card keeps what it shows.
  bool IsRefreshLocked() const { return CompareCurrentTag(RefreshLockTag); }

 private:
  void PlayOnTop(const std::string& state);

  // The object that PlayOnTop moves behind its siblings in order, and so in front of them on
  // screen.
  engine::Ref<engine::RectTransform> DefaultTransform;
  // Animations carrying this tag hold back Refresh and Update. Taking the tag off one lets the
  // card change its look in the middle of the movement.
  std::string RefreshLockTag = "Lock";
  // These names must match the states of the animator, as they are passed to it as plain text.
  std::string AnimFadeIn = "FadeIn";
  std::string AnimFadeOut = "FadeOut";
  std::string AnimReset = "Reset";
  std::string AnimDispatched = "Dispatched";
  std::string AnimTripFinished = "TripFinished";
  std::string AnimNudge = "Nudge";
  std::string AnimSpeedUp = "SpeedUp";
  BOOST_DESCRIBE_CLASS(BottomTrainsPanelInstance2019AnimHandler, (ElementAnimationHandler), (), (),
                       (DefaultTransform, RefreshLockTag, AnimFadeIn, AnimFadeOut, AnimReset, AnimDispatched,
                        AnimTripFinished, AnimNudge, AnimSpeedUp))
};

/// Only the selected object hears that it no longer is: this passes it on to the first handler above.
class DeselectForwarder : public engine::Component, public engine::IDeselectHandler {
 public:
  void OnDeselect(engine::EventData& data) override;
  BOOST_DESCRIBE_CLASS(DeselectForwarder, (), (), (), ())
};

/// One train in a dispatch popup: two taps send it, and while it is away the card shows its trip, speeds it up and
/// unloads it.
class BottomTrainsPanelInstance2019Behaviour : public VornethBehavior<PresentationContext>,
                                               public ILayoutElementInitiator<TrainToTripVo>,
                                               public ILayoutElementHandler,
                                               public engine::IDeselectHandler {
 public:
  // Can be called again with another train when the pool reuses the card, so nothing may rely on
  // the first train staying.
  void Init(const TrainToTripVo& data) override;
  // Needs an earlier Init, as it reads the train without checking for one.
  void Refresh();

  void Awake() override;
  // Clears away the pose in which a former animation was interrupted.
  void OnEnable() override { AnimHandler.Reset(); }
  void Update() override;
  void OnDeselect(engine::EventData& data) override;

  void OnAddedToLayoutGroup() override { AnimHandler.FadeIn(); }
  void OnRemovedFromLayoutGroup() override { AnimHandler.FadeOut(); }
  // A card still fading out must not be handed to another train, or the new train would vanish
  // with it.
  bool IsReusable() const override { return !AnimHandler.IsAnimating(); }
  bool IsAnimating() const override { return AnimHandler.IsAnimating(); }

 private:
  // Valid only after Init has set a train with a session.
  std::int32_t TrainId() const { return _initialTrainData->Session->InstanceId; }
  /// Where the train is busy; none when it is free.
  Shared<ITripTarget> GetExternalTrip() const;
  void InitButtons();
  void ShowTrain();
  // For busy trains only; Refresh and Update check this first.
  void SetExternalState();
  // Also decides the colour, on which OnDispatchButton relies to refuse a train without goods.
  void SetArticleImageTextPair();
  void ShowCargo(ArticleVO cargo);

  void OnDispatchButton();
  void OnConfirmDispatchButton();
  // Reports whether the model accepted the command; the card changes nothing by itself.
  bool Dispatch() const;
  void PlayDispatcherSpentAnim();
  void OnCollectButton();
  void OnWarehouseFullButton();
  void OnSpeedUpButton();
  // Takes the train as an argument because the card may show another one by the time the payment
  // is through.
  void SpeedUp(const Shared<TrainData>& train);
  void OnTrainTripFinished(const ActiveTrainManager::OnTrainTripFinishedEvent& event);

  engine::Ref<StateMachineComponent> ArticleContractorStateMachine;
  std::string StateShowArticles, StateShowContractor;
  engine::Ref<StateMachineComponent> InteractionTypeStateMachine;
  // One of these is active at a time and decides which buttons the player can reach.
  // StateConfirmDispatch is the step between the two taps.
  std::string StateUnloadRequired, StateOnTrip, StateDispatchable, StateConfirmDispatch, StateWarehouseFull;
  engine::Ref<StateMachineComponent> ArticleColoringStateMachine;
  // White means enough for a full load, orange a partial load and red none at all.
  std::string StateArticleWhite, StateArticleOrange, StateArticleRed;
  // All of them show the same article and amount, so each look of the card can have its own.
  std::vector<engine::Ref<ArticleItemBehaviour>> ArticleItems;
  ImageTextPair ContractorImageTextPair, TrainImageTextPair;
  engine::Ref<engine::SceneObject> EventShipIndicatorPanel;
  engine::Ref<engine::Image> EventLogo, RarityImage, EraImage;
  engine::Ref<engine::Slider> TripProgressSlider;
  engine::Ref<engine::Text> RemainingTripTime, SpeedUpGemCost;
  engine::Ref<engine::Button> WarehouseFullButton, CollectButton, DispatchButton, ConfirmDispatchButton, SpeedUpButton;
  // A template that is copied for each dispatch and not moved itself.
  engine::Ref<engine::SceneObject> DispatcherSpentAnim;
  BottomTrainsPanelInstance2019AnimHandler AnimHandler;

  Shared<TrainData> _initialTrainData;
  // The target of the popup, which stays the same while the train may be busy elsewhere.
  Shared<ITripTarget> _initialTripTarget;
  // Set by a speed-up and used up by the next finished trip.
  bool _ignoreTrainTripFinishedAnim = false;
  bool _isRefreshDue = false;  ///< one was asked for while the card was locked

  // Lists the fields for reflection. The train, the target and the two flags are left out because
  // they belong to the running card and not to its setup.
  BOOST_DESCRIBE_CLASS(BottomTrainsPanelInstance2019Behaviour, (), (), (),
                       (ArticleContractorStateMachine, StateShowArticles, StateShowContractor,
                        InteractionTypeStateMachine, StateUnloadRequired, StateOnTrip, StateDispatchable,
                        StateConfirmDispatch, StateWarehouseFull, ArticleColoringStateMachine, StateArticleWhite,
                        StateArticleOrange, StateArticleRed, ArticleItems, ContractorImageTextPair, TrainImageTextPair,
                        EventShipIndicatorPanel, EventLogo, RarityImage, EraImage, TripProgressSlider,
                        RemainingTripTime, SpeedUpGemCost, WarehouseFullButton, CollectButton, DispatchButton,
                        ConfirmDispatchButton, SpeedUpButton, DispatcherSpentAnim, AnimHandler))
};
