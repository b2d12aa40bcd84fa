#pragma once
#include <vector>

#include "app/presentation/PresentationContext.h"
#include "ui/framework/tabs/TabButtonBehaviour.h"

/// A page of a TabControllerBehaviour.
template <class Key>
class TabBehaviour : public VornethBehavior<PresentationContext> {
 public:
  const Key& TabIndex() const { return _tabIndex; }
  void SetIndex(Key index) { _tabIndex = std::move(index); }
  void SetActive(bool active) { Object().SetActive(active); }

 private:
  Key _tabIndex{};

  BOOST_DESCRIBE_CLASS(TabBehaviour, (), (), (), ())
};

/// Pages and their buttons, told apart by a key of the owner's choice. The owner derives a class and registers that.
template <class Key>
class TabControllerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Delegate<Key> OnTabSelected;

  const Key& SelectedTab() const { return _selectedTab; }

  void AddTab(TabBehaviour<Key>& tab, TabButtonBehaviour<Key>& button) {
    _tabs.push_back(&tab);
    _buttons.push_back(&button);
    button.SetOnClickHandler(engine::Bind<&TabControllerBehaviour::SelectTab>(this));
  }

  /// A key that no page has hides them all.
  void SelectTab(Key key) {
    _selectedTab = key;
    for (std::size_t i = 0; i < _tabs.size(); ++i) {
      _tabs[i]->SetActive(_tabs[i]->TabIndex() == key);
      _buttons[i]->SetSelection(_buttons[i]->TabCategory == key);
    }
    engine::Delegate<Key>{OnTabSelected}(key);
  }

  /// Their objects stay as they are.
  void Clear() {
    for (const auto& button : _buttons) {
      if (button) button->SetOnClickHandler(nullptr);
    }
    _tabs.clear();
    _buttons.clear();
  }

 private:
  std::vector<engine::Ref<TabBehaviour<Key>>> _tabs;
  std::vector<engine::Ref<TabButtonBehaviour<Key>>> _buttons;
  Key _selectedTab{};

  BOOST_DESCRIBE_CLASS(TabControllerBehaviour, (), (), (), ())
};
