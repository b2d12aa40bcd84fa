#pragma once
#include <algorithm>
#include <vector>

#include "engine/input/Input.h"
#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

bool IsArrowStruckFor(engine::SceneObject& navigation, engine::Key arrow);

/// Two buttons, and the arrow keys, that step round a list. Derive a class for each kind of item and register that.
template <class T>
class NavigationElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> PreviousButton;
  engine::Ref<engine::Button> NextButton;
  engine::Listeners<const T&> SelectionChanged;

  /// Tells nobody. The selection need not be in the list.
  void Init(std::vector<T> items, T initialSelection) {
    _data = std::move(items);
    _selectedData = std::move(initialSelection);
    const auto found = std::find(_data.begin(), _data.end(), _selectedData);
    _index = found == _data.end() ? -1 : static_cast<int>(found - _data.begin());
    PreviousButton->Object().SetActive(_data.size() > 1);
    NextButton->Object().SetActive(_data.size() > 1);
  }

  const T& Selection() const { return _selectedData; }

  virtual void Select(int index) {
    const int count = static_cast<int>(_data.size());
    if (count == 0) return;
    if (_index < 0) index = index < -1 ? count - 1 : 0;
    _index = (index % count + count) % count;
    _selectedData = _data[static_cast<std::size_t>(_index)];
    SelectionChanged.Call(T(_selectedData));  // a copy: listeners may fill the list anew
  }

  void Awake() override {
    PreviousButton->OnClick.Set(engine::Bind<&NavigationElementBehaviour::SelectPrevious>(this));
    NextButton->OnClick.Set(engine::Bind<&NavigationElementBehaviour::SelectNext>(this));
  }

  void Update() override {
    if (IsArrowStruckFor(Object(), engine::Key::Right)) SelectNext();
    if (IsArrowStruckFor(Object(), engine::Key::Left)) SelectPrevious();
  }

 private:
  void SelectPrevious() { Select(_index - 1); }
  void SelectNext() { Select(_index + 1); }

  std::vector<T> _data;
  int _index = -1;
  T _selectedData{};

  BOOST_DESCRIBE_CLASS(NavigationElementBehaviour, (), (PreviousButton, NextButton), (), ())
};
