#pragma once
#include <vector>

#include "ui/framework/graphs/BaseUIComponent.h"

class ToggleGroupUIManager;

/// One choice of a group; it answers the button beside it.
class BaseToggleUIController : public engine::Component {
 public:
  int Index() const { return _index; }
  void Initialize(int index, ToggleGroupUIManager& manager);
  void OnClick();
  void RemoveListener() { GetComponent<engine::Button>()->OnClick.Clear(); }

  virtual void SetSelectedState() = 0;
  virtual void SetUnselectedState() = 0;

 private:
  int _index = 0;
  engine::Ref<ToggleGroupUIManager> _manager;

  BOOST_DESCRIBE_CLASS(BaseToggleUIController, (), (), (), ())
};

class ToggleUIController : public BaseToggleUIController {
 public:
  void SetSelectedState() override;
  void SetUnselectedState() override;

 private:
  std::vector<engine::Ref<engine::RectTransform>> _selectedComponents;    ///< shown when it is chosen
  std::vector<engine::Ref<engine::RectTransform>> _unselectedComponents;  ///< hidden when it is not

  BOOST_DESCRIBE_CLASS(ToggleUIController, (BaseToggleUIController), (), (),
                       (_selectedComponents, _unselectedComponents))
};

/// Choices of which one can be taken, as a field of a component.
class ToggleGroupUIManager : public engine::Lived {
 public:
  /// Nothing is chosen afterwards. The action gets the index of each new choice.
  void Initialize(engine::Delegate<int> changeToggleAction);
  void ChangeState(BaseToggleUIController& toggle);
  void RemoveListeners() const;

 private:
  std::vector<engine::Ref<BaseToggleUIController>> _toggleButtons;

  engine::Ref<BaseToggleUIController> _currentToggleUIController;
  engine::Delegate<int> _changeToggleAction;

  BOOST_DESCRIBE_CLASS(ToggleGroupUIManager, (), (), (), (_toggleButtons))
};
