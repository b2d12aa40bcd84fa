#pragma once
#include <span>

#include "model/events/EventsModel.h"
#include "model/factories/FactoryData.h"
#include "world/station/ParcelBehaviour.h"

class AnimatedFactoryBehaviour;
class FactoryMarkerBehaviour;

/// What the plots of both kinds of factories share.
class FactoryParcelBase : public ParcelBehaviour {
 public:
  engine::Ref<engine::SceneObject> GroundTerrain;
  engine::Ref<engine::Transform> MarkerParent;

  /// None until the player owns it.
  Shared<::FactoryData> FactoryData;
  engine::Ref<AnimatedFactoryBehaviour> FactoryAnimationHandler;
  engine::Ref<FactoryMarkerBehaviour> FactoryMarker;

  /// Takes the marker away.
  void Clear();

 protected:
  void OnBuildingInstantiated(engine::SceneObject& building) override;
  void ShowFactory();
  void ShowFactoryMarker();
  void OpenFactory();

  BOOST_DESCRIBE_CLASS(FactoryParcelBase, (ParcelBehaviour), (GroundTerrain, MarkerParent), (), ())
};

/// Bare ground, then a construction site when its factory is the next one to get, then that factory.
class FactoryParcelBehaviour : public FactoryParcelBase {
 public:
  enum class State : std::int32_t { Hidden, Locked, Unlocked, Occupied };

  State ParcelState = State::Hidden;
  std::int32_t FactoryDefinitionId = 0;
  Row<::FactoryDefinition> FactoryDefinition;

  void Init(std::int32_t factoryDefinitionId);
  void ReInit();
  void OnParcelClick() override;

 private:
  void InitUnowned();

  BOOST_DESCRIBE_CLASS(FactoryParcelBehaviour, (FactoryParcelBase), (), (), ())
};

/// Holds an event's factory while the event runs.
class EventFactoryParcelBehaviour : public FactoryParcelBase {
 public:
  std::int32_t FactoryIndex = 0;

  /// An index beyond the list leaves it empty.
  void Init(std::span<const std::int32_t> factoryIds, std::int32_t factoryIndex);
  void InitFactory(std::int32_t factoryId);
  void Update() override;
  void OnParcelClick() override;

 private:
  void CheckFactoryDestroy();
  void OnEventActivated(const EventEvents::OnEventActivatedEvent& event);
  bool IsListed(std::span<const std::int32_t> factoryIds) const {
    return FactoryIndex >= 0 && FactoryIndex < std::ssize(factoryIds);
  }

  Shared<EventData> _eventData;

  BOOST_DESCRIBE_CLASS(EventFactoryParcelBehaviour, (FactoryParcelBase), (), (), ())
};

/// The key of a factory's downloadable model.
std::string GetFactoryAssetKey(const FactoryDefinition& factory);
