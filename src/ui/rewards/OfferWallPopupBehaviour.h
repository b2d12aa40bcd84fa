/*
 * Declares the offer wall popup with its two helpers, one for the button's state and one for the
 * icon. The popup's Init drives the Init and SetIcons of the helpers, so they need no start of
 * their own.
 */
#pragma once
#include "engine/ui/Text.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class ScheduledActivityPanelBehaviour;
class StateMachineComponent;

class OfferWallButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<StateMachineComponent> OfferButtonStateMachine;
  // State names handed to the machine as text, so they have to agree with the states set up there.
  std::string Offer = "Offer";
  std::string NoOffer = "NoOffer";

  void Init();

  BOOST_DESCRIBE_CLASS(OfferWallButtonBehaviour, (), (OfferButtonStateMachine, Offer, NoOffer), (), ())
};

/// "GemMultiply" during a promotion, else "DefaultOfferWall".
class OfferWallIconBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<StateMachineComponent> OfferIconStateMachine;

  // Has to be called once to start; during a promotion it then schedules its own next call.
  void SetIcons();

  BOOST_DESCRIBE_CLASS(OfferWallIconBehaviour, (), (OfferIconStateMachine), (), ())
};

/// Tells of the partners' offers, and leads to them.
class OfferWallPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Text> HeaderText;
  engine::Ref<engine::Text> DescriptionText;
  engine::Ref<engine::Text> NoOfferText;
  // The member hides the type of the same name inside this class, hence the leading colons.
  engine::Ref<::OfferWallIconBehaviour> OfferWallIconBehaviour;
  engine::Ref<OfferWallButtonBehaviour> OfferButtonBehaviour;
  engine::Ref<ScheduledActivityPanelBehaviour> OfferTimerBehaviour;

  void Init();
  void OnShowMoreOffers();

  // OnShowMoreOffers is described along with the fields, so the method can be found by name
  // through reflection.
  BOOST_DESCRIBE_CLASS(OfferWallPopupBehaviour, (GamePopupBehaviour),
                       (HeaderText, DescriptionText, NoOfferText, OfferWallIconBehaviour, OfferButtonBehaviour,
                        OfferTimerBehaviour, OnShowMoreOffers),
                       (), ())
};
