/*
 * Names a contract list in a label and counts down to its start date, at the reduced rate that
 * Update allows.
 */
#include "ui/popups/events/tabs/ShipContractsAvailableInBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

void ShipContractsAvailableInBehaviour::Init(Row<ShipContractListDefinition> list) {
  _contractListDefinition = std::move(list);
  const std::string title = LocalizationProvider::Translate(_contractListDefinition->PresentationData()->TitleLocaKey);
  AvailableInLabel->Value = LocalizationProvider::Translate("GUI861", title);
  UpdateTime();
}

void ShipContractsAvailableInBehaviour::Update() {
  if (_contractListDefinition && UpdateState::LowPriorityPrimeUpdate()) UpdateTime();
}

void ShipContractsAvailableInBehaviour::UpdateTime() const {
  const TimeSpan left = _contractListDefinition->StartDate - Context()->ServerTime();
  // With less than a second left, or a start already past (-5 seconds, say), the label keeps its
  // last text and shows no negative time.
  if (left.TotalSeconds() >= 1) AvailableInTimeText->Value = FormatExtensions::FormatTime(left);
}
