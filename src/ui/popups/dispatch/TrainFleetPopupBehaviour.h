#pragma once
#include "model/trains/TrainModel.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "utils/layout/LayoutAnimatorPooled.h"

class TrainFleetPanelInstance2019Behaviour;

/// The busy trains: those that wait to be unloaded, then the others by arrival. It closes when the last one is free.
class TrainFleetPopupBehaviour : public GamePopupBehaviour {
 public:
  void Awake() override;
  void OnOpenPopup(const PopupArgs& args) override;
  void Update() override;
  void OnClose() override;

 private:
  using List = LayoutAnimatorPooled<TrainFleetPanelInstance2019Behaviour, Shared<TrainData>>;

  template <class E>
  void OnAnyEventReceived(const E&) {
    RefreshTrainList(true);
  }
  /// Says whether any train is listed.
  bool RefreshTrainList(bool anim);
  void PopulateList(const TrainList& trains, bool anim);

  engine::Ref<engine::SceneObject> EmptyStatePanel;
  engine::Ref<engine::RectTransform> TrainUiElementParent;
  engine::Ref<TrainFleetPanelInstance2019Behaviour> TrainUiInstancePrefab;
  std::unique_ptr<LayoutAnimatorBase> _layoutAnimator;
  BOOST_DESCRIBE_CLASS(TrainFleetPopupBehaviour, (GamePopupBehaviour), (), (),
                       (EmptyStatePanel, TrainUiElementParent, TrainUiInstancePrefab))
};
