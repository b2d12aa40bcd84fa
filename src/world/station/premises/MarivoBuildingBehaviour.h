#pragma once
#include "model/events/EventsModel.h"
#include "model/player/PlayerModel.h"
#include "model/shop/ShopModel.h"
#include "world/station/premises/EventBuildingBaseBehaviour.h"

/// The harbour building of one list of ship contracts. Its marker offers the pass that opens the list's locked slots.
class MarivoBuildingBehaviour : public EventBuildingBaseBehaviour {
 public:
  std::int32_t PresentationId = 1;
  engine::Ref<engine::Transform> MarkerLocation;
  std::int32_t ContractListId = 1;

  void Start() override;
  /// Nobody says when an event expires.
  void Update() override;
  bool IsInteractionPossible() const override;
  void UpdateVisualState();
  void EvaluateMarker();
  void OpenSpecialOfferPopup(const Shared<SpecialOffer>& specialOffer);

 private:
  /// The first one on sale that opens a slot of the list.
  Shared<SpecialOffer> FindPassOffer() const;
  void OnEventActivated(const EventEvents::OnEventActivatedEvent&) { UpdateVisualState(); }
  void OnPlayerLevelUp(const PlayerModel::OnPlayerLevelUpEvent&) { UpdateVisualState(); }
  void OnOfferReceived(const ShopModel::OnSpecialOfferReceivedEvent&) { EvaluateMarker(); }
  void OnOfferPurchased(const ShopModel::OnSpecialOfferPurchasedEvent&) { EvaluateMarker(); }

  BOOST_DESCRIBE_CLASS(MarivoBuildingBehaviour, (EventBuildingBaseBehaviour),
                       (PresentationId, MarkerLocation, ContractListId), (), ())
};
