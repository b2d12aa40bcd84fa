/*
 * Declares a row that shows one train and offers a single button for two actions. The train and
 * the job behind its trip are kept together: Init sets both, and the drawing methods choose
 * panels, texts and colours from them. Init has to come before Refresh or a click, since neither
 * checks for a missing train.
 */
#pragma once
#include "engine/core/Shared.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/trains/TrainModel.h"

class JobData;
class PresentationContext;

/// The older row of a busy train: one button speeds it up or unloads it, without any animation.
class TrainFleetPanelUiInstanceBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> NameText;
  engine::Ref<engine::Text> ArticleAmountText;
  engine::Ref<engine::Text> ArticleUnloadText;
  engine::Ref<engine::Text> CurrentStatusText;
  engine::Ref<engine::Text> TimeText;
  engine::Ref<engine::Text> GemsText;
  engine::Ref<engine::Image> TrainImage;
  engine::Ref<engine::Image> ArticleMaterialIcon;
  engine::Ref<engine::Image> StoryJobBubble;
  engine::Ref<engine::Image> ContractorImage;
  engine::Ref<engine::Image> TravelSliderFill;
  engine::Ref<engine::Slider> TravelSlider;
  engine::Ref<engine::Button> SpeedUpOrUnloadButton;
  // Exactly one of this and JobPanelOnly is active after Init, depending on whether the trip
  // serves a job.
  engine::Ref<engine::SceneObject> ArticlePanelOnly;
  engine::Ref<engine::SceneObject> JobPanelOnly;
  engine::Ref<engine::SceneObject> SpeedUpPanelOnly;
  engine::Ref<engine::SceneObject> UnloadPanelOnly;
  // Fill of the travel slider while the train is under way; the next two replace it after arrival
  // at a destination, with and without room in the warehouse.
  engine::Color ButtonDefaultColor;
  engine::Color ButtonUnloadColor;
  engine::Color ButtonFullwarehouseColor;

  void Init(const Shared<TrainData>& train);
  void Refresh();
  void SendSpeedUpOrUnloadRequest();

  void Awake() override;
  void Update() override;

 private:
  // Serves each event type that has a TrainId. Events reach the row for other trains as well, and
  // possibly before Init, so both are filtered out here.
  template <class E>
  void OnTrainChanged(const E& event) {
    if (_trainData && event.TrainId == _trainData->Session->InstanceId) Refresh();
  }
  void ShowTarget();
  void ShowRemainingTime();
  void ShowUnload();

  Shared<TrainData> _trainData;
  Shared<JobData> _jobData;  ///< none on a trip to a destination

  BOOST_DESCRIBE_CLASS(TrainFleetPanelUiInstanceBehaviour, (),
                       (NameText, ArticleAmountText, ArticleUnloadText, CurrentStatusText, TimeText, GemsText,
                        TrainImage, ArticleMaterialIcon, StoryJobBubble, ContractorImage, TravelSliderFill,
                        TravelSlider, SpeedUpOrUnloadButton, ArticlePanelOnly, JobPanelOnly, SpeedUpPanelOnly,
                        UnloadPanelOnly, ButtonDefaultColor, ButtonUnloadColor, ButtonFullwarehouseColor),
                       (), ())
};
