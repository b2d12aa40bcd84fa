#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/shop/ShopModel.h"

class PresentationContext;

/// Leads to the shop's special offers, or to its dispatchers while only they are on offer, and counts down to the first
/// end of an offer there.
class SpecialOfferButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::SceneObject> MainPanel;
  engine::Ref<engine::Button> MainButton;
  engine::Ref<engine::Text> CountDownText;

  void Start() override;
  void Update() override;

 private:
  void OnOfferReceived(const ShopModel::OnSpecialOfferReceivedEvent&) { RefreshCountDown(); }
  void RefreshCountDown();
  void OnMainButtonClicked();

  bool _onlyDispatcherOffers = false;

  BOOST_DESCRIBE_CLASS(SpecialOfferButtonBehaviour, (), (MainPanel, MainButton, CountDownText), (), ())
};
