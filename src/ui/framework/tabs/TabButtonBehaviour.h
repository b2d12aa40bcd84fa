#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "ui/framework/states/StateMachineComponent.h"

class PresentationContext;

/// What all tab buttons share: the button of their object, and a selected and a deselected look.
class TabButtonBase : public VornethBehavior<PresentationContext> {
 public:
  /// None: the one beside it.
  engine::Ref<StateMachineComponent> SelectedStateMachine;
  std::string SelectedState = "Selected";
  std::string DeselectedState = "Deselected";
  engine::Ref<engine::Image> Icon;
  std::vector<engine::Ref<engine::Text>> Texts;

  void Awake() override;

  void SetSelection(bool selected) { States().SetState(selected ? SelectedState : DeselectedState); }
  bool IsSelected() const { return States().IsStateActive(SelectedState); }
  /// Off, it turns grey.
  void SetInteractable(bool interactable);
  virtual void OnClick() = 0;

 private:
  void OnTap();
  StateMachineComponent& States() const {
    return SelectedStateMachine ? *SelectedStateMachine : *GetComponent<StateMachineComponent>();
  }

  BOOST_DESCRIBE_CLASS(TabButtonBase, (), (SelectedStateMachine, SelectedState, DeselectedState, Icon, Texts), (), ())
};

/// For popups that switch their content themselves, by a value of their own. Each derives a class and registers that.
template <class Category>
class TabButtonBehaviour : public TabButtonBase {
 public:
  Category TabCategory{};

  void SetOnClickHandler(engine::Delegate<Category> onClick) { _onClickEventHandler = std::move(onClick); }
  void OnClick() override { engine::Delegate<Category>{_onClickEventHandler}(TabCategory); }

 private:
  engine::Delegate<Category> _onClickEventHandler;

  BOOST_DESCRIBE_CLASS(TabButtonBehaviour, (TabButtonBase), (TabCategory), (), ())
};
