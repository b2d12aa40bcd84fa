/*
 * Declares a button that holds one product and moves between selected, deselected and locked. Its
 * owner supplies both callbacks through Init, and may change the selection itself through Select.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/ProductDefinition.h"

class PresentationContext;
class StateMachineComponent;

/// A product that a factory offers: one tap selects it, a second orders it.
class ProductButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  using Action = engine::Delegate<Row<ProductDefinition>>;

  void Init(const Row<ProductDefinition>& product, Action onSelect, Action onConfirm);
  // Changes the look without calling onSelect, so the owner can use it without a callback to
  // itself. Not meant for a locked button: the locked state would be replaced, while SelectButton
  // stays disabled.
  void Select(bool isSelected);
  const Row<ProductDefinition>& Product() const { return _product; }

 private:
  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateSelected = "Selected";
  std::string StateDeselected = "Deselected";
  std::string StateLocked = "Locked";
  engine::Ref<engine::Image> ArticleIcon;
  engine::Ref<engine::Text> ArticleAmountText, DurationText, LevelRequirementText;
  engine::Ref<engine::Button> SelectButton, ConfirmButton;

  Row<ProductDefinition> _product;

  BOOST_DESCRIBE_CLASS(ProductButtonBehaviour, (), (), (),
                       (MainStateMachine, StateSelected, StateDeselected, StateLocked, ArticleIcon, ArticleAmountText,
                        DurationText, LevelRequirementText, SelectButton, ConfirmButton))
};
