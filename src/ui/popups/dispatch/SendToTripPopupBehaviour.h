#pragma once
#include <span>

#include "engine/core/Shared.h"
#include "model/definitions/JobRequirementData.h"
#include "model/trains/ITripTarget.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class AvailableTrainsPanelBehaviour;
class JobRequirementItemBehaviour;
class SendToTripTargetGenericInfoPanelBehaviour;
class TripInfoTextBehaviour;

/// Base of the popups that send trains to a place. The place stays in view behind them, highlighted, and they show
/// themselves anew whenever a train leaves, arrives or is unloaded.
class SendToTripPopupBehaviour : public GamePopupBehaviour {
 public:
  void OnOpenPopup(const PopupArgs& args) override;
  void OnClose() override;
  void LateUpdate() override;

 protected:
  virtual void Refresh() = 0;
  /// Whether the strip at the bottom holds more than its line of text.
  virtual bool IsStripFull() const;
  void ShowTarget(const Shared<ITripTarget>& target, std::span<const JobRequirementData> requirements);

  engine::Ref<::AvailableTrainsPanelBehaviour> AvailableTrainsPanel;

 private:
  void RefreshRequirements(std::span<const JobRequirementData> requirements);
  void FitStrip();
  template <class E>
  void OnTrainsChanged(const E&) {
    Refresh();
  }

  engine::Ref<SendToTripTargetGenericInfoPanelBehaviour> CentralInfoPanel;
  engine::Ref<TripInfoTextBehaviour> InfoTextBehaviour;
  engine::Ref<engine::RectTransform> Strip;
  float StripHeight = 268;
  float EmptyStripHeight = 52;
  bool _isStripPlaced = false;
  engine::Ref<engine::Transform> RequirementsParent;
  engine::Ref<JobRequirementItemBehaviour> RequirementItemPrefab;
  BOOST_DESCRIBE_CLASS(SendToTripPopupBehaviour, (GamePopupBehaviour), (), (AvailableTrainsPanel),
                       (CentralInfoPanel, InfoTextBehaviour, Strip, StripHeight, EmptyStripHeight, RequirementsParent,
                        RequirementItemPrefab))
};
