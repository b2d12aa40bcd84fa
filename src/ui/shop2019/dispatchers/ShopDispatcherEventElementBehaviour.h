/*
 * Declares the card of an event dispatcher, whose button leads to an offer popup instead of a
 * payment. The card tells two separate times: how long he still works and how long the offer can
 * still be had. Init and the change event of the base class both lead to Refresh.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/dispatchers/DispatcherModel.h"
#include "ui/shop2019/Shop2019ElementBehaviour.h"
#include "ui/shop2019/dispatchers/DispatcherCardBehaviour.h"

class StateMachineComponent;
struct SpecialOffer;
struct TemporaryDispatcherDefinition;

/// The dispatcher of an event, who comes with a special offer.
class ShopDispatcherEventElementBehaviour : public DispatcherCardBehaviour {
 public:
  // Equal to the id of the temporary dispatcher card, so HasId(1) holds for both.
  static constexpr std::int32_t ShopElementId = 1;

  std::vector<engine::Ref<engine::Image>> DispatcherImage;
  engine::Ref<engine::Text> DispatcherNameText;
  // Runs to the dispatcher's own expiry, taken from the dispatcher model.
  engine::Ref<engine::Text> TimeLeftText;
  engine::Ref<engine::Text> AvailableCountText;
  // Runs to the end of the offer, taken from its group's availability.
  engine::Ref<engine::Text> RemainingTimeText;
  engine::Ref<StateMachineComponent> StateMachine;
  // Two states are enough, since no other dispatcher can lock this one.
  std::string ActiveStateName = "Active";
  std::string InactiveStateName = "Inactive";
  engine::Ref<engine::Button> EventPassButton;

  void Init(const Row<TemporaryDispatcherDefinition>& definition);
  void Update() override;
  bool HasId(std::int32_t id) const override { return id == ShopElementId; }

 private:
  void Refresh() override;
  void RefreshActivityText();
  void RefreshRemainingTimeConstraint();
  void RefreshAvailabilityCountConstraint();
  Shared<SpecialOffer> FindOffer() const;
  void OnEventPassClicked();

  // Empty until Init, which sets it before the first Refresh.
  Row<TemporaryDispatcherDefinition> _dispatcherDefinition;
  // May be null. It serves the display only, because a click searches again.
  Shared<SpecialOffer> _specialOffer;

  BOOST_DESCRIBE_CLASS(ShopDispatcherEventElementBehaviour, (DispatcherCardBehaviour),
                       (DispatcherImage, DispatcherNameText, TimeLeftText, AvailableCountText, RemainingTimeText,
                        StateMachine, ActiveStateName, InactiveStateName, EventPassButton),
                       (), ())
};
