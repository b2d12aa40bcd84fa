#include "debug/scenes/PathSelectorBehaviour.h"

void PathSelectorBehaviour::PopulateLists(std::vector<std::string> names) {
  _options = std::move(names);
  Show(_options);
}

void PathSelectorBehaviour::ShowError() {
  _options.clear();
  Show({"NO PATH HAS BEEN FOUND"});
}

void PathSelectorBehaviour::Show(const std::vector<std::string>& options) {
  StartSelector->Options = options;
  EndSelector->Options = options;
  StartSelector->SetValueWithoutNotify(0);
  EndSelector->SetValueWithoutNotify(options.size() > 1 ? 1 : 0);
}

std::string PathSelectorBehaviour::Chosen(const engine::DropDown& list) const {
  const auto index = static_cast<std::size_t>(*list.Value);
  return index < _options.size() ? _options[index] : std::string();
}
