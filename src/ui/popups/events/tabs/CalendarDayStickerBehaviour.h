/*
 * Declares the sticker with its picture, text, button and animator. One sticker can serve again
 * and again, because each Init sets the callback, the picture, the text and the click handler
 * afresh.
 */
#pragma once
#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

/// Covers today's door until the player peels it off.
class CalendarDayStickerBehaviour : public engine::Component {
 public:
  engine::Ref<engine::Image> StickerImage;
  engine::Ref<engine::Text> DayText;
  engine::Ref<engine::Button> PeelButton;
  engine::Ref<engine::Animator> Animator;
  std::string AnimationStateName = "Peel";

  void Init(const engine::Ref<engine::Sprite>& sprite, const std::string& text, engine::Delegate<> onAnimationFinished);

 private:
  void OnPeelButtonClicked();

  // Held from Init until the click hands it to the animation.
  engine::Delegate<> _onAnimationFinished;

  BOOST_DESCRIBE_CLASS(CalendarDayStickerBehaviour, (),
                       (StickerImage, DayText, PeelButton, Animator, AnimationStateName), (), ())
};
