/*
 * Moves the open quest log to the previous or next region that counts for progression. Init looks
 * up the place of the shown region, and each step changes the index and initialises the popup
 * again with the region found there.
 */
#include "ui/popups/quests/QuestRegionNavigationBehaviour.h"

#include "ui/popups/quests/QuestLogPopupBehaviour.h"

void QuestRegionNavigationBehaviour::Init(std::int32_t regionId) {
  _availableRegions = Context()->GetModel<IRegionModel>()->GetRegionIdsForProgression();
  const auto shown = std::ranges::find(_availableRegions, regionId);
  // With -1 for a region outside the list, next leads to the first region and previous to the
  // last.
  _index = shown == _availableRegions.end() ? -1 : shown - _availableRegions.begin();
  PreviousButton->OnClick.Set(engine::Bind<&QuestRegionNavigationBehaviour::PreviousRegion>(this));
  NextButton->OnClick.Set(engine::Bind<&QuestRegionNavigationBehaviour::NextRegion>(this));
}

void QuestRegionNavigationBehaviour::PreviousRegion() {
  // With 4 regions, index 0 or -1 gives 4 - 1 = 3, and index 2 gives 1.
  _index = (_index < 1 ? std::ssize(_availableRegions) : _index) - 1;
  OpenQuestLogAtCurrentIndex();
}

void QuestRegionNavigationBehaviour::NextRegion() {
  _index = _index + 1 < std::ssize(_availableRegions) ? _index + 1 : 0;
  OpenQuestLogAtCurrentIndex();
}

void QuestRegionNavigationBehaviour::OpenQuestLogAtCurrentIndex() const {
  // With an empty list the steps leave -1 or 0 in the index, and neither can be read.
  if (_availableRegions.empty()) return;
  Context()->PopupManager->Get<QuestLogPopupBehaviour>()->Init(_availableRegions[static_cast<std::size_t>(_index)]);
}
