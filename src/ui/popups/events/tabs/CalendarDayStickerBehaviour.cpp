/*
 * Puts a picture and a day on the sticker and, on a click, plays the peel animation with the
 * caller's callback.
 */
#include "ui/popups/events/tabs/CalendarDayStickerBehaviour.h"

#include "ui/framework/animation/AnimatorEventDispatcher.h"

void CalendarDayStickerBehaviour::Init(const engine::Ref<engine::Sprite>& sprite, const std::string& text,
                                       engine::Delegate<> onAnimationFinished) {
  _onAnimationFinished = std::move(onAnimationFinished);
  StickerImage->Sprite = sprite;
  DayText->Value = text;
  PeelButton->OnClick.Set(engine::Bind<&CalendarDayStickerBehaviour::OnPeelButtonClicked>(this));
}

void CalendarDayStickerBehaviour::OnPeelButtonClicked() {
  // The handler goes first, so a second click cannot start the animation again.
  PeelButton->OnClick.Set(nullptr);
  AnimatorExtensions::PlayAnimationState(*Animator, AnimationStateName, _onAnimationFinished);
}
