/*
 * Links a dispatcher's card to the special offer that brings them. Outside calls fill the card or
 * return it to the pool; the rest is driven by the pass button, the purchase event and the base
 * class, which calls Refresh when the dispatchers change.
 */
#pragma once
#include "model/definitions/TemporaryDispatcherDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/shop/ShopModel.h"
#include "ui/framework/game/buttons/BuyButtonBehaviour.h"
#include "ui/framework/texts/CountdownBehaviour.h"
#include "ui/shop/cards/TimedDispatcherOfferBehaviour.h"
#include "utils/scene/ObjectPool.h"

/// One who only comes with a special offer; the card leads to that.
class EventDispatcherOfferBehaviour : public TimedDispatcherOfferBehaviour {
 public:
  void Init(const Row<TemporaryDispatcherDefinition>& definition);
  void OnReturnToPool() override;

 private:
  void Refresh() override;
  Shared<SpecialOffer> FindOffer() const;
  void InitTimeLeft();
  void OnEventPassClicked();
  void OnSpecialOfferPurchased(const ShopModel::OnSpecialOfferPurchasedEvent& event);

  // Each may be none.
  engine::Ref<engine::SceneObject> _buyButtonsPanel;
  engine::Ref<CountdownBehaviour> _timeLeft;
  engine::Ref<ButtonBehaviour> _eventPassButton;
  // The offer found by the last Init. It stays as it was until the next one and may be null or
  // empty, so check it before use.
  Shared<SpecialOffer> _soData;

  BOOST_DESCRIBE_CLASS(EventDispatcherOfferBehaviour, (TimedDispatcherOfferBehaviour), (), (),
                       (_buyButtonsPanel, _timeLeft, _eventPassButton))
};
