#pragma once
#include "engine/ui/DropDown.h"

/// Two lists of a rail graph's points: where test trains start and end.
class PathSelectorBehaviour : public engine::Component {
 public:
  engine::Ref<engine::DropDown> StartSelector;
  engine::Ref<engine::DropDown> EndSelector;

  void PopulateLists(std::vector<std::string> names);
  void ShowError();
  /// Empty names while it has no points.
  std::pair<std::string, std::string> GetPath() const { return {Chosen(*StartSelector), Chosen(*EndSelector)}; }

 private:
  std::string Chosen(const engine::DropDown& list) const;
  void Show(const std::vector<std::string>& options);

  std::vector<std::string> _options;

  BOOST_DESCRIBE_CLASS(PathSelectorBehaviour, (), (StartSelector, EndSelector), (), ())
};
