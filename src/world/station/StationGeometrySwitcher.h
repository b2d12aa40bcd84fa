#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/events/EventsModel.h"
#include "world/station/StationGraphicsBehaviour.h"

/// Picks the station's ground: the usual one, that of the city loop, or an event's own while the event lasts.
class StationGeometrySwitcher : public VornethBehavior<PresentationContext> {
 public:
  static constexpr std::string_view DefaultStationPath = "Station/PS_Geometry";
  static constexpr std::string_view CityLoopStationPath = "Station/PS_Geometry_City";

  /// The one in use; the scene may place the usual one beforehand.
  engine::Ref<StationGraphicsBehaviour> StationGraphics;
  engine::Ref<engine::Transform> GeometryContainer;

  /// The callback gets the first geometry at once, and each one that replaces it.
  engine::Ref<StationGraphicsBehaviour> Init(engine::Delegate<StationGraphicsBehaviour&> onChanged);
  void Update() override;

  /// The first valid event that brings a station of its own, or none.
  static Shared<EventData> FindStationEvent();

 private:
  void InitDefaultGeometry();
  void InitEventGeometry();
  void OnStationInitiated(const Shared<EventData>& event, engine::SceneObject& geometry);
  void CheckReturn();
  void OnEventActivated(const EventEvents::OnEventActivatedEvent&) { InitEventGeometry(); }

  Shared<EventData> _event;  ///< also while its geometry loads, or after that has failed
  bool _showsEvent = false;
  engine::Delegate<StationGraphicsBehaviour&> _onChanged;

  BOOST_DESCRIBE_CLASS(StationGeometrySwitcher, (), (StationGraphics, GeometryContainer), (), ())
};
