#pragma once
#include "model/trains/TrainModel.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class DepotTrainItemBehaviour;
class RegionTabsPanelBehaviour;

/// Dismantles all surplus trains of the first level at once, and says how many there are.
class MassDismantleButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> MainButton;
  engine::Ref<engine::Text> TrainsCount;

  void OnEnable() override;
  void OnDisable() override;
  void SetOnDismantleAction(engine::Delegate<> action) { _onMassDismantle = std::move(action); }

 private:
  void RefreshState();
  void OnPopupClosed(const OnPopupClosedEvent&) { RefreshState(); }
  void OnMassDismantleButtonClicked();
  void OnMassDismantleConfirmed();

  engine::Delegate<> _onMassDismantle;

  BOOST_DESCRIBE_CLASS(MassDismantleButtonBehaviour, (), (MainButton, TrainsCount), (), ())
};

/// The trains of one region: those that the player owns, then the kinds that are still missing.
class DepotPopup2019Behaviour : public GamePopupBehaviour {
 public:
  engine::Ref<MassDismantleButtonBehaviour> MassDismantleButton;
  engine::Ref<engine::LayoutGroup> ContentLayoutGroup;
  engine::Ref<RegionTabsPanelBehaviour> RegionTabsPanel;
  engine::Ref<engine::Transform> TrainItemParent;
  engine::Ref<engine::Transform> NotOwnedTrainItemParent;
  engine::Ref<engine::SceneObject> OwnedTrainsSeparator;
  engine::Ref<DepotTrainItemBehaviour> TrainItemPrefab;

  void OnOpenPopup(const PopupArgs& args) override;

 private:
  void SelectRegion(int) { UpdateSelectedRegion(); }
  void UpdateSelectedRegion();
  void OnOwnedTrainItemClick(const TrainList& trains);
  void OnNotOwnedTrainItemClick(const Row<TrainDefinition>& definition);

  std::vector<engine::Ref<DepotTrainItemBehaviour>> _trainItems;

  BOOST_DESCRIBE_CLASS(DepotPopup2019Behaviour, (GamePopupBehaviour),
                       (MassDismantleButton, ContentLayoutGroup, RegionTabsPanel, TrainItemParent,
                        NotOwnedTrainItemParent, OwnedTrainsSeparator, TrainItemPrefab),
                       (), ())
};
