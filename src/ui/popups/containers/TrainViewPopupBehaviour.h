#pragma once
#include "app/presentation/TrainPresenter.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class DepotTrainNavigationBehaviour;
class TurntableInfoPanelBehaviour;

/// Shows a train on the turntable; one that the player does not own is grey. The ScreenNavigatorManager opens it.
class TrainViewPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<TurntableInfoPanelBehaviour> InfoPanel;
  engine::Ref<DepotTrainNavigationBehaviour> NavigationBehaviour;

  /// From this group of the depot on, with buttons to the others.
  void InitWithCompositeId(const CompositeTrainId& trainId, engine::Delegate<> onClose);
  /// This kind alone.
  void Init(const Row<TrainDefinition>& trainDefinition, std::int32_t power, engine::Delegate<> onClose);
  void OnClose() override;

 private:
  void OnChange();
  void InitInternal(const TrainDefinition& train);
  void ApplySaturation();

  bool _isOwned = true;
  engine::Delegate<> _onClose;

  BOOST_DESCRIBE_CLASS(TrainViewPopupBehaviour, (GamePopupBehaviour), (InfoPanel, NavigationBehaviour), (), ())
};
