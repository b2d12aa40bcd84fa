/*
 * Runs the taps of a buy button through its strategy. A tap creates a Tap object that the outcome
 * callback keeps alive while the button holds only a weak reference, and further taps are ignored
 * as long as it lives. The callback then picks the action and runs it if granted.
 */
#include "ui/framework/game/buttons/BuyButtonBehaviour.h"

#include "ui/framework/texts/CountdownBehaviour.h"

void BuyButtonStrategy::Init(BuyButtonBehaviour& button) { Button = &button; }

struct BuyButtonBehaviour::Tap {
  /// What the player has paid for, whatever the button shows by the end.
  engine::Delegate<> Owed;
};

void BuyButtonBehaviour::Init(Shared<BuyButtonStrategy> strategy, engine::Delegate<> enabledAction,
                              engine::Delegate<> disabledAction) {
  // This drops the old strategy and clears the field, so the new one can only be stored
  // afterwards.
  Init(std::move(enabledAction), std::move(disabledAction));
  _strategy = std::move(strategy);
  _strategy->Init(*this);
}

ButtonBehaviour& BuyButtonBehaviour::Init(engine::Delegate<> enabledAction, engine::Delegate<> disabledAction) {
  DropStrategy();
  return ButtonBehaviour::Init(std::move(enabledAction), std::move(disabledAction));
}

void BuyButtonBehaviour::DropStrategy() {
  if (_strategy) _strategy->Dispose();
  _strategy = nullptr;
  // A late outcome of the old strategy then finds no open tap and can't pick up the new action.
  _openTap.reset();
}

void BuyButtonBehaviour::SetContent(const std::string& text, const engine::Ref<engine::Sprite>& icon) {
  _countdown->Object().SetActive(false);
  ButtonBehaviour::SetContent(text, icon);
}

void BuyButtonBehaviour::SetContent(DateTime availableFrom) {
  // Hides the countdown, so it has to come before the countdown is shown.
  SetContent("", nullptr);
  _countdown->Init(availableFrom, "0s");
  _countdown->Object().SetActive(true);
}

void BuyButtonBehaviour::OnClick() {
  if (!_openTap.expired()) return;
  const Shared<BuyButtonStrategy> strategy = _strategy;  // the action may replace it
  if (!strategy) return ButtonBehaviour::OnClick();
  const auto tap = std::make_shared<Tap>();
  if (strategy->IsPaidBeforeOutcome()) tap->Owed = ActionOfState();
  _openTap = tap;
  strategy->OnButtonClick([tap, button = engine::Ref(this)](bool isGranted) {
    // Emptied on the first call, so a repeated outcome can't run a paid action twice.
    engine::Delegate<> action = std::exchange(tap->Owed, nullptr);
    if (button && button->_openTap.lock() == tap) {
      button->_openTap.reset();
      if (!action) action = button->ActionOfState();
    }
    if (isGranted) action();
  });
}
