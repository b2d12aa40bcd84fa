/*
 * Declares the card for the offer wall, which stands for a feature and not for an offer row. That
 * is why Init takes no argument and can run from OnEnable.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "model/definitions/GameFeatureDefinition.h"
#include "ui/shop2019/Shop2019ElementBehaviour.h"

class ScheduledActivityPanelBehaviour;
class StateMachineComponent;

/// Leads to the offer wall, and tells when it pays more. It fills itself whenever it is shown.
class ShopOfferWallElementBehaviour : public Shop2019ElementBehaviour {
 public:
  static constexpr std::int32_t FEATURE_ID = GameFeatureId::OfferWall;

  // Passed to the wall manager on each Init.
  std::string placement = "shop";
  engine::Ref<engine::Button> MoreInfoButton;
  // Hex digits without the "#", which Init puts in front.
  std::string GemsMultiplierColor = "FFE593";
  engine::Ref<engine::Text> PromotionMultiplierLabel;
  engine::Ref<ScheduledActivityPanelBehaviour> OfferTimerBehaviour;
  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateDefault = "Default";
  std::string StatePromotion = "Promotion";

  // Init runs on each enabling, so it has to stand being repeated.
  void OnEnable() override { Init(); }
  void Init();
  // No offer id belongs to this card, so a search by id passes it by.
  bool HasId(std::int32_t) const override { return false; }

 private:
  void OnMoreInfoButtonClicked();

  BOOST_DESCRIBE_CLASS(ShopOfferWallElementBehaviour, (Shop2019ElementBehaviour),
                       (placement, MoreInfoButton, GemsMultiplierColor, PromotionMultiplierLabel, OfferTimerBehaviour,
                        MainStateMachine, StateDefault, StatePromotion),
                       (), ())
};
