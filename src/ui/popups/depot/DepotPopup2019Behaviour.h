/*
 * Binds the scene objects of the depot list to the handlers that fill it and open a train's
 * details. The public references are described for reflection, while the handlers and the pool of
 * cards stay private.
 */
#pragma once
#include "engine/ui/LayoutGroups.h"
#include "model/trains/TrainModel.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "utils/scene/PooledElements.h"

class DepotTrainItemBehaviour;
class MassDismantleButtonBehaviour;
class RegionTabsPanelBehaviour;

/// The trains of one region: those that the player owns, then the kinds that are still missing.
class DepotPopup2019Behaviour : public GamePopupBehaviour {
 public:
  engine::Ref<MassDismantleButtonBehaviour> MassDismantleButton;
  engine::Ref<engine::LayoutGroup> ContentLayoutGroup;
  engine::Ref<RegionTabsPanelBehaviour> RegionTabsPanel;
  engine::Ref<engine::Transform> TrainItemParent;
  // Hidden together with OwnedTrainsSeparator when it holds no cards.
  engine::Ref<engine::Transform> NotOwnedTrainItemParent;
  engine::Ref<engine::SceneObject> OwnedTrainsSeparator;
  engine::Ref<DepotTrainItemBehaviour> TrainItemPrefab;

  void OnOpenPopup(const PopupArgs& args) override;

 private:
  // The argument is ignored; the region is read from RegionTabsPanel.
  void SelectRegion(int);
  void UpdateSelectedRegion();
  void OnOwnedTrainItemClick(const TrainList& trains);
  void OnNotOwnedTrainItemClick(const Row<TrainDefinition>& definition);

  // Holds the cards of both parents, so that one ReturnAll clears the whole list.
  PooledElements _trainItems;

  BOOST_DESCRIBE_CLASS(DepotPopup2019Behaviour, (GamePopupBehaviour),
                       (MassDismantleButton, ContentLayoutGroup, RegionTabsPanel, TrainItemParent,
                        NotOwnedTrainItemParent, OwnedTrainsSeparator, TrainItemPrefab),
                       (), ())
};
