#pragma once
#include <string>
#include <vector>

#include "engine/core/Shared.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "utils/layout/LayoutElements.h"

class PresentationContext;
class StateMachineComponent;
struct TrainData;

/// One busy train in a list: what it carries, how long it takes, and the button that speeds it up or unloads it.
class TrainFleetPanelInstance2019Behaviour : public VornethBehavior<PresentationContext>,
                                             public ILayoutElementInitiator<Shared<TrainData>> {
 public:
  engine::Ref<StateMachineComponent> OccupanceStateMachine;
  std::string StateOnTrip = "OnTrip";
  std::string StateUnloadRequired = "UnloadRequired";
  std::string StateWarehouseFull = "WarehouseFull";
  engine::Ref<StateMachineComponent> TripTargetTypeStateMachine;
  std::string StateTripToJob = "Job";
  std::string StateTripToDestination = "Destination";

  engine::Ref<engine::Image> RarityImage;
  engine::Ref<engine::Image> TrainImage;
  engine::Ref<engine::Image> TrainEraImage;
  engine::Ref<engine::Image> ContractorImage;
  engine::Ref<engine::Image> ArticleImage;
  engine::Ref<engine::Text> TrainName;
  std::vector<engine::Ref<engine::Text>> ArticleAmount;
  engine::Ref<engine::Text> RemainingTime;
  engine::Ref<engine::Text> SpeedUpCost;
  engine::Ref<engine::Slider> TripProgressSlider;

  engine::Ref<engine::Button> CollectButton;
  engine::Ref<engine::Button> SpeedUpButton;
  engine::Ref<engine::Button> WarehouseFullButton;
  engine::Ref<engine::Button> ArticleButton;

  std::string AnimSpeedUp = "SpeedUp";
  std::string AnimFadeOutJob = "FadeOut";
  std::string AnimFadeOutDest = "MaterialCollected";

  /// A train that is free again changes nothing: the row leaves as it looked last.
  void Init(const Shared<TrainData>& train) override;
  /// The animation of a speed-up calls it at its end; until then the row keeps its old values.
  void UnlockVisualRefresh();

  void Awake() override;
  void Update() override;
  void OnDisable() override { _lockVisualRefresh = false; }

 private:
  void Refresh();
  void ShowTrain();
  void ShowLoad();
  void ShowTarget();
  /// The train, and how far it has come.
  void UpdateCommonValues();
  void SendSpeedUpOrUnloadRequest();
  void SpeedUp(const Shared<TrainData>& train);
  void Unload();
  void OnWarehouseFullButtonClicked();
  void OnArticleClicked();
  engine::Ref<DefaultLayoutElementAnimator> AnimHandler() const { return GetComponent<DefaultLayoutElementAnimator>(); }
  void SetFadeOutState(const std::string& state);
  void PlayCustomAnim(const std::string& state);

  Shared<TrainData> _initializedTrainData;
  bool _lockVisualRefresh = false;

  BOOST_DESCRIBE_CLASS(TrainFleetPanelInstance2019Behaviour, (),
                       (OccupanceStateMachine, StateOnTrip, StateUnloadRequired, StateWarehouseFull,
                        TripTargetTypeStateMachine, StateTripToJob, StateTripToDestination, RarityImage, TrainImage,
                        TrainEraImage, ContractorImage, ArticleImage, TrainName, ArticleAmount, RemainingTime,
                        SpeedUpCost, TripProgressSlider, CollectButton, SpeedUpButton, WarehouseFullButton,
                        ArticleButton, AnimSpeedUp, AnimFadeOutJob, AnimFadeOutDest, UnlockVisualRefresh),
                       (), ())
};
