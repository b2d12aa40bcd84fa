#pragma once
#include "app/presentation/TrainPresenter.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// Pages through the trains of a group and, at its ends, on through the groups of the depot's region.
class DepotTrainNavigationBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> NavigationText;
  engine::Ref<engine::Button> PreviousButton;
  engine::Ref<engine::Button> NextButton;
  engine::Ref<engine::Button> PreviousGroupButton;
  engine::Ref<engine::Button> NextGroupButton;
  /// After each Init too.
  engine::Listeners<> OnChange;

  void Awake() override;

  /// The group index counts when the region has no such group.
  void InitWithInstances(TrainList trains, int groupIndex, int trainIndex);
  void InitWithCompositeId(const ::CompositeTrainId& id);
  void ChangePage(int index);
  /// Wraps at both ends; a group is entered at its first train.
  void ChangeGroup(int index);
  /// The page stays as it is.
  void RemoveTrain(const Shared<TrainData>& train) { std::erase(_trainDataGroup, train); }

  /// None for a kind that the player does not own.
  const Shared<TrainData>& CurrentTrain() const { return _currentTrainData; }
  int Count() const { return static_cast<int>(_trainDataGroup.size()); }
  /// The group that the shown train is in now: an upgrade moves it to another.
  ::CompositeTrainId CompositeTrainId() const;

 private:
  int IndexOfGroup(int otherwise) const;

  ::CompositeTrainId _compositeTrainId;
  int _currentGroupIndex = 0;
  int _currentTrainIndex = 0;
  TrainList _trainDataGroup;
  Shared<TrainData> _currentTrainData;

  BOOST_DESCRIBE_CLASS(DepotTrainNavigationBehaviour, (),
                       (NavigationText, PreviousButton, NextButton, PreviousGroupButton, NextGroupButton), (), ())
};
