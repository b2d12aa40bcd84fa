#pragma once
#include "engine/ui/Text.h"
#include "model/factories/FactoryProductsInfo.h"
#include "ui/framework/markers/MarkerBehaviour.h"

class IBuildingData;
class StateMachineComponent;
struct FactoryData;

/// Base of the markers whose one argument is the click action.
class ClickableMarkerBehaviour : public MarkerBehaviour {
 public:
  void Init(const MarkerArgs& args) override;
  BOOST_DESCRIBE_CLASS(ClickableMarkerBehaviour, (MarkerBehaviour), (), (), ())
};

class WarehouseMarkerBehaviour : public ClickableMarkerBehaviour {
  BOOST_DESCRIBE_CLASS(WarehouseMarkerBehaviour, (ClickableMarkerBehaviour), (), (), ())
};

class HeadquartersMarkerBehaviour : public ClickableMarkerBehaviour {
  BOOST_DESCRIBE_CLASS(HeadquartersMarkerBehaviour, (ClickableMarkerBehaviour), (), (), ())
};

/// Over the event building of the harbour.
class MarivoMarkerBehaviour : public ClickableMarkerBehaviour {
  BOOST_DESCRIBE_CLASS(MarivoMarkerBehaviour, (ClickableMarkerBehaviour), (), (), ())
};

/// Over something of a region that a quest has made ready to be built.
class ProgressionMarkerBehaviour : public ClickableMarkerBehaviour {
  BOOST_DESCRIBE_CLASS(ProgressionMarkerBehaviour, (ClickableMarkerBehaviour), (), (), ())
};

/// The way home from a local map; it tells when something waits there.
class StationMarkerBehavior : public ClickableMarkerBehaviour {
 public:
  void Init(const MarkerArgs& args) override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  template <class E>
  void OnChanged(const E&) {
    EvaluateNotification();
  }
  void EvaluateNotification();

  engine::Ref<engine::SceneObject> NotificationPanel;
  BOOST_DESCRIBE_CLASS(StationMarkerBehavior, (ClickableMarkerBehaviour), (), (), (NotificationPanel))
};

/// Shows while the city holds as many people as it can.
class CityStationMarkerBehavior : public ClickableMarkerBehaviour {
 public:
  void Update() override;

 private:
  engine::Ref<engine::SceneObject> MainPanel;
  BOOST_DESCRIBE_CLASS(CityStationMarkerBehavior, (ClickableMarkerBehaviour), (), (), (MainPanel))
};

/// What a factory makes and has made. Arguments: the factory's id, the click action.
class FactoryMarkerBehaviour : public MarkerBehaviour {
 public:
  FactoryProductsInfo FactoryInfo;

  void Init(const MarkerArgs& args) override;
  void Update() override;

 private:
  template <class E>
  void OnFactoryChanged(const E& event);
  template <class E>
  void OnOffersChanged(const E&) {
    EvaluateOffer();
  }
  void EvaluateOffer();
  void UpdateData();
  void UpdateProgress();

  engine::Ref<engine::SceneObject> InprogressArticleHolder, FinishedArticleHolder, OfferMarkerHolder;
  engine::Ref<engine::Image> InProgressArticleImage, ProgressSliderImage;
  engine::Ref<engine::Image> FinishedArticleImage, FinishedArticleMultipleImage;
  engine::Ref<engine::Text> RemainingTime;
  engine::Ref<engine::Sprite> ExclamationMarkSprite;
  Shared<FactoryData> _factoryData;

  BOOST_DESCRIBE_CLASS(FactoryMarkerBehaviour, (MarkerBehaviour), (), (),
                       (InprogressArticleHolder, FinishedArticleHolder, OfferMarkerHolder, InProgressArticleImage,
                        ProgressSliderImage, FinishedArticleImage, FinishedArticleMultipleImage, RemainingTime,
                        ExclamationMarkSprite))
};

/// Points at the parcel of the next factory.
class FactoryHandMarker : public MarkerBehaviour {
  BOOST_DESCRIBE_CLASS(FactoryHandMarker, (MarkerBehaviour), (), (), ())
};

/// The state of a city building's upgrade task.
class CityBuildingMarker2019Behaviour : public MarkerBehaviour {
 public:
  using MarkerBehaviour::Init;
  void Init(Shared<IBuildingData> cityBuildingData, engine::Delegate<> onClickAction);
  void Update() override;

 private:
  template <class E>
  void OnChanged(const E&) {
    Refresh();
  }
  void Refresh();

  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateNewTaskTimer = "NewTaskTimer";
  std::string StateResourceMissing = "ResourceMissing";
  std::string StateResourceMissingLevelUp = "ResourceMissingLevelUp";
  std::string StateResourceAvailable = "ResourceAvailable";
  std::string StateResourceAvailableLevelUp = "ResourceAvailableLevelUp";
  engine::Ref<engine::Text> TimerText;
  Shared<IBuildingData> _cityBuildingData;

  BOOST_DESCRIBE_CLASS(CityBuildingMarker2019Behaviour, (MarkerBehaviour), (), (),
                       (MainStateMachine, StateNewTaskTimer, StateResourceMissing, StateResourceMissingLevelUp,
                        StateResourceAvailable, StateResourceAvailableLevelUp, TimerText))
};

/// The sign of the offer wall. Without a promotion it goes after the first tap.
class OfferWallMarkerBehaviour : public MarkerBehaviour {
 public:
  using MarkerBehaviour::Init;
  void Init(engine::Transform& location);
  void ChangeMarkerState(bool hasPromotion);
  /// The marker there goes, unless a promotion runs.
  static void OpenOfferWall(const engine::Transform& markerLocation);
  void OnPointerClick(engine::PointerEventData& pointer) override;

 private:
  engine::Ref<StateMachineComponent> SignOfferStateMachine;
  engine::Ref<engine::Transform> _markerLocation;
  BOOST_DESCRIBE_CLASS(OfferWallMarkerBehaviour, (MarkerBehaviour), (), (), (SignOfferStateMachine))
};
