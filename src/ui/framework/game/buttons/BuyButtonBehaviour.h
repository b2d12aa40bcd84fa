#pragma once
#include "engine/core/Shared.h"
#include "engine/time/DateTime.h"
#include "ui/framework/buttons/ButtonBehaviour.h"

class BuyButtonBehaviour;
class CountdownBehaviour;
class PresentationContext;

/// Sets the look of a buy button and decides whether its taps go through.
class BuyButtonStrategy : public engine::Lived {
 public:
  /// True runs the button's action. Dropping it without a call counts as false.
  using Outcome = engine::Delegate<bool>;

  explicit BuyButtonStrategy(PresentationContext& context) : Context(context) {}

  virtual void Init(BuyButtonBehaviour& button);
  /// Its handlers and schedules end with it; until then they find no button.
  void Dispose() { Button = nullptr; }
  virtual void OnButtonClick(const Outcome& callback) { callback(true); }
  /// Whether the player has paid by the time of the outcome: then it runs the action of the tap, whatever the button
  /// shows by then.
  virtual bool IsPaidBeforeOutcome() const { return false; }

 protected:
  PresentationContext& Context;
  engine::Ref<BuyButtonBehaviour> Button;
};

/// A button whose strategy says what it costs and when its action runs. It ignores taps while an outcome is open.
///
///   Buy->Init(MakeShared<BuyWithArticlesStrategy>(*Context(), price), engine::Bind<&Card::SendPurchase>(this));
class BuyButtonBehaviour : public ButtonBehaviour {
 public:
  using ButtonBehaviour::Init;
  using ButtonBehaviour::SetContent;

  void OnDestroy() override { DropStrategy(); }

  void Init(Shared<BuyButtonStrategy> strategy, engine::Delegate<> enabledAction,
            engine::Delegate<> disabledAction = {});
  /// As a plain button.
  ButtonBehaviour& Init(engine::Delegate<> enabledAction, engine::Delegate<> disabledAction = {}) override;
  void SetContent(const std::string& text, const engine::Ref<engine::Sprite>& icon) override;
  /// A countdown in place of caption and icon.
  void SetContent(DateTime availableFrom);
  void OnClick() override;

  const engine::Ref<engine::Sprite>& VideoSprite() const { return _videoSprite; }

 private:
  struct Tap;

  void DropStrategy();

  engine::Ref<CountdownBehaviour> _countdown;
  engine::Ref<engine::Sprite> _videoSprite;
  Shared<BuyButtonStrategy> _strategy;
  /// Lives as long as somebody holds its outcome: a dialog that is used for something else frees the button.
  std::weak_ptr<Tap> _openTap;

  BOOST_DESCRIBE_CLASS(BuyButtonBehaviour, (ButtonBehaviour), (), (), (_countdown, _videoSprite))
};
