/*
 * Keeps at most one toggle of a group chosen. A click goes from the toggle to its manager, which
 * switches the old choice off and the new one on, then passes the new index to the action.
 * Initialize has to run first, since it gives each toggle its manager.
 */
#include "ui/framework/graphs/ToggleGroupUIManager.h"

void BaseToggleUIController::Initialize(int index, ToggleGroupUIManager& manager) {
  SetUnselectedState();
  _index = index;
  _manager = &manager;
  UIComponentExtensions::AddOnClickListener(GetComponent<engine::Button>(),
                                            engine::Bind<&BaseToggleUIController::OnClick>(this));
}

void BaseToggleUIController::OnClick() { _manager->ChangeState(*this); }

void ToggleUIController::SetSelectedState() {
  // Selecting only shows and unselecting only hides, each with its own list; a part has to be in
  // both to follow the choice.
  for (const auto& part : _selectedComponents) part->Object().SetActive(true);
}

void ToggleUIController::SetUnselectedState() {
  for (const auto& part : _unselectedComponents) part->Object().SetActive(false);
}

void ToggleGroupUIManager::Initialize(engine::Delegate<int> changeToggleAction) {
  _currentToggleUIController = nullptr;
  _changeToggleAction = std::move(changeToggleAction);
  for (int index = 0; const auto& toggle : _toggleButtons) toggle->Initialize(index++, *this);
}

void ToggleGroupUIManager::ChangeState(BaseToggleUIController& toggle) {
  // A click on the chosen toggle neither unselects it nor calls the action again.
  if (_currentToggleUIController == &toggle) return;
  if (_currentToggleUIController) _currentToggleUIController->SetUnselectedState();
  _currentToggleUIController = &toggle;
  toggle.SetSelectedState();
  _changeToggleAction(toggle.Index());
}

void ToggleGroupUIManager::RemoveListeners() const {
  for (const auto& toggle : _toggleButtons) toggle->RemoveListener();
}
