/*
 * Moves through the trains of one group and on to the neighbouring groups in the presenter's
 * sorted list. Both Init methods load a group and end in ChangePage, which picks the train, sets
 * the buttons and calls OnChange. The group's place is looked up by id at each step, and the
 * stored index serves when the id is not in the list.
 */
#include "ui/popups/depot/DepotTrainNavigationBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "model/definitions/TrainDefinition.h"

void DepotTrainNavigationBehaviour::Awake() {
  PreviousButton->OnClick.Set([this] { ChangePage(_currentTrainIndex - 1); });
  NextButton->OnClick.Set([this] { ChangePage(_currentTrainIndex + 1); });
  PreviousGroupButton->OnClick.Set([this] { ChangeGroup(IndexOfGroup(_currentGroupIndex) - 1); });
  NextGroupButton->OnClick.Set([this] { ChangeGroup(IndexOfGroup(_currentGroupIndex) + 1); });
}

CompositeTrainId DepotTrainNavigationBehaviour::CompositeTrainId() const {
  // With a train shown, the id is built from its present power, so it follows an upgrade; the
  // stored id serves for an empty group.
  if (!_currentTrainData) return _compositeTrainId;
  const TrainDefinition& kind = *_currentTrainData->Definition;
  return {kind.Id, kind.Rarity, Context()->GetModel<ITrainModel>()->StatCalculator().GetPower(*_currentTrainData)};
}

int DepotTrainNavigationBehaviour::IndexOfGroup(int otherwise) const {
  const std::vector<::CompositeTrainId>& groups = Context()->TrainPresenter->SortedTrains();
  const auto found = std::ranges::find(groups, CompositeTrainId());
  return found == groups.end() ? otherwise : static_cast<int>(found - groups.begin());
}

void DepotTrainNavigationBehaviour::InitWithInstances(TrainList trains, int groupIndex, int trainIndex) {
  _trainDataGroup = std::move(trains);
  // The list must not be empty, as at() throws. The train is set first because CompositeTrainId
  // reads it in the next line.
  _currentTrainData = _trainDataGroup.at(0);
  _compositeTrainId = CompositeTrainId();
  _currentGroupIndex = IndexOfGroup(groupIndex);
  ChangePage(trainIndex);
}

void DepotTrainNavigationBehaviour::InitWithCompositeId(const ::CompositeTrainId& id) {
  _compositeTrainId = id;
  _trainDataGroup = Context()->TrainPresenter->GetGroup(id);
  // Cleared before IndexOfGroup, which would otherwise look for the group of the train shown
  // before.
  _currentTrainData = nullptr;
  _currentGroupIndex = IndexOfGroup(0);
  ChangePage(0);
}

void DepotTrainNavigationBehaviour::ChangePage(int index) {
  _currentTrainIndex = index;
  _currentTrainData = _trainDataGroup.empty() ? nullptr : _trainDataGroup.at(index);

  const bool hasPrevious = index > 0;
  const bool hasNext = index + 1 < Count();
  NavigationText->Value = Count() > 1 ? fmt::format("{}/{}", index + 1, Count()) : "";
  // Each side shows either its page button or its group button: on page 1 of 3 these are the
  // previous group and the next page.
  PreviousButton->Object().SetActive(hasPrevious);
  PreviousGroupButton->Object().SetActive(!hasPrevious);
  NextButton->Object().SetActive(hasNext);
  NextGroupButton->Object().SetActive(!hasNext);
  OnChange.Call();
}

void DepotTrainNavigationBehaviour::ChangeGroup(int index) {
  const std::vector<::CompositeTrainId>& groups = Context()->TrainPresenter->SortedTrains();
  const int count = static_cast<int>(groups.size());
  if (count == 0) return;
  // The remainder of a negative number is negative in C++, hence the added count: for -1 of 5
  // groups it is -1, then 4, and 4 % 5 stays 4.
  const ::CompositeTrainId id = groups[(index % count + count) % count];
  if (id != CompositeTrainId()) InitWithCompositeId(id);
}
