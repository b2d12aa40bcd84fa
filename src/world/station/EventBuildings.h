#pragma once
#include <string>
#include <vector>

#include "model/events/EventsModel.h"
#include "model/goals/ContractListModel.h"
#include "model/player/PlayerModel.h"
#include "model/shop/ShopModel.h"
#include "world/station/BuildingBaseBehaviour.h"

namespace engine {
class AnimationClip;
class AudioSource;
class ParticleSystem;
}  // namespace engine

/// A building of a live event; a tap opens the event.
class EventBuildingBaseBehaviour : public BuildingBaseBehaviour {
 public:
  Shared<EventData> Event;

  void Init(Shared<EventData> event) { Event = std::move(event); }
  std::int32_t EventId() const { return Event ? Event->Id() : 0; }
  bool IsInteractionPossible() const override { return IsEventValid(); }
  void BuildingClickAction() override;

 protected:
  bool IsEventValid() const;
  virtual std::string TabNow() const { return _tabToOpen; }

  std::string _tabToOpen = "event_info";

  BOOST_DESCRIBE_CLASS(EventBuildingBaseBehaviour, (), (), (_tabToOpen), ())
};

/// Stands during some events; a plane takes off for each completed contract.
class AirportBuildingBehaviour : public EventBuildingBaseBehaviour {
 public:
  engine::Ref<engine::SceneObject> Plane;
  engine::Ref<engine::AnimationClip> PlaneAnimation;
  engine::Ref<engine::ParticleSystem> ParticleSystem;
  engine::Ref<engine::AudioSource> PlaneAudio;
  engine::Ref<engine::SceneObject> Geometry;
  /// It serves the first of them that is valid.
  std::vector<std::int32_t> EventIds;

  void OnEnable() override;
  void Start() override;
  void OnDisable() override;
  void PlayAnimation();
  void StopAnimation();

 private:
  std::string TabNow() const override;
  void UpdateVisualState();
  void OnEventActivated(const EventEvents::OnEventActivatedEvent&) { UpdateVisualState(); }
  void OnPlayerLevelUp(const PlayerModel::OnPlayerLevelUpEvent&) { UpdateVisualState(); }
  void OnContractRemoved(const ContractListModel::OnContractListContractRemovedEvent&) { PlayAnimation(); }

  BOOST_DESCRIBE_CLASS(AirportBuildingBehaviour, (EventBuildingBaseBehaviour),
                       (Plane, PlaneAnimation, ParticleSystem, PlaneAudio, Geometry, EventIds), (), ())
};

/// The harbour building of one list of ship contracts. Its marker offers the pass that opens the list's locked slots.
class MarivoBuildingBehaviour : public EventBuildingBaseBehaviour {
 public:
  std::int32_t PresentationId = 1;
  engine::Ref<engine::Transform> MarkerLocation;
  std::int32_t ContractListId = 1;

  void Start() override;
  bool IsInteractionPossible() const override;
  void UpdateVisualState();
  void EvaluateMarker();

 private:
  void OnEventActivated(const EventEvents::OnEventActivatedEvent&) { UpdateVisualState(); }
  void OnPlayerLevelUp(const PlayerModel::OnPlayerLevelUpEvent&) { UpdateVisualState(); }
  void OnOfferReceived(const ShopModel::OnSpecialOfferReceivedEvent&) { EvaluateMarker(); }
  void OnOfferPurchased(const ShopModel::OnSpecialOfferPurchasedEvent&) { EvaluateMarker(); }

  BOOST_DESCRIBE_CLASS(MarivoBuildingBehaviour, (EventBuildingBaseBehaviour),
                       (PresentationId, MarkerLocation, ContractListId), (), ())
};

/// Shows the child that is named after the skin of the player's team, else the first one.
class CommunityTeamObjectSwitcher : public VornethBehavior<PresentationContext> {
 public:
  void OnEnable() override;

 private:
  std::int32_t _communityId = 0;

  BOOST_DESCRIBE_CLASS(CommunityTeamObjectSwitcher, (), (), (), (_communityId))
};
