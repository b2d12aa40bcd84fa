#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/world/Camera.h"
#include "ui/framework/game/markers/MarkerBehaviour.h"

/// The layer of the markers: makes them from their templates and keeps each over its anchor in the world.
class MarkerManagerBehaviour : public VornethBehavior<PresentationContext>, public engine::IRaycaster {
 public:
  using KindTest = bool (*)(const MarkerBehaviour* marker);

  void Awake() override;
  /// While presses are limited to one thing, the layer takes none; the marker over that thing then stands for it.
  void Raycast(engine::Vector2 screen, std::vector<engine::RaycastResult>& hits) override;

  /// The anchor's marker, of whatever kind, after another Init; else a new one from the first template that passes the
  /// test. Throws when none does.
  MarkerBehaviour& CreateMarker(engine::Transform& forTransform, const MarkerArgs& args, KindTest isOfKind,
                                const std::type_info& kind);
  void DestroyMarker(const engine::Transform& forTransform);
  static void HandleAlpha(engine::SceneObject& marker, float alphaValue);

 private:
  struct Entry {
    engine::Ref<engine::Transform> Anchor;
    engine::Ref<MarkerBehaviour> Marker;
  };

  struct Waiting {
    engine::Ref<MarkerBehaviour> Marker;
    engine::Vector2 Place;
    engine::Vector2 Way;  ///< from there to its anchor
    float AlongEdge;
  };

  void LoadMarkerPrefabs();
  void GetScaleGameSetting();
  void PlaceMarkers();
  void UpdateRaycasterToInteractionFilter();
  void UpdateCamera();
  bool HasCamera() const { return _activeCamera && _activeCamera->IsActiveAndEnabled(); }
  void UpdateMarker(const engine::Transform& anchor, MarkerBehaviour& marker);
  /// Those that wait at the edge stand beside one another there.
  void PlaceWaiting();
  static void Place(MarkerBehaviour& marker, engine::Vector2 place);
  /// In the layer's space; z is the depth before the camera.
  engine::Vector3 GetMarkerScreenPos(const engine::Transform& anchor) const;
  float ScaleValue(float value) const;
  void SortMarkers();

  engine::Ref<engine::GraphicRaycaster> MainGraphicRaycaster;
  engine::AnimationCurve MarkerScaleCurve;
  /// Has the same origin as the layer.
  engine::Ref<engine::RectTransform> MarkerConstraint;

  std::vector<engine::Ref<MarkerBehaviour>> _markerPrefabs;
  float _markerScaleGlobal = 1;
  std::vector<Entry> _mapMarkerInstances;
  std::vector<Waiting> _waiting;  ///< of this frame
  bool _isRiding = false;
  bool _shouldSortMarkers = false;
  engine::Ref<engine::Camera> _activeCamera;
  bool _errorPropagated = false;

  BOOST_DESCRIBE_CLASS(MarkerManagerBehaviour, (), (), (), (MainGraphicRaycaster, MarkerScaleCurve, MarkerConstraint))
};
