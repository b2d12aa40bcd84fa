/*
 * Shows one short message that rises and fades, and gives static access to it. Awake puts the
 * behaviour into the provider, whose calls then go to it; each ShowText restarts the clock that
 * Update reads to set opacity and height.
 */
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"

#include "app/audio/SoundManager.h"
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Canvas.h"

namespace {
constexpr float Rise = 100;
}

void FloatingNotificationTextBehaviour::Awake() { FloatingNotificationTextProvider::RegisterBehaviour(*this); }

void FloatingNotificationTextBehaviour::ShowText(const std::string& text, float duration) {
  Object().SetActive(true);
  Object().SetAsLastSibling();
  TextComponent->Value = text;
  CanvasGroupComponent->Alpha = 1;
  _startAt = engine::Time::Now();
  _dieAt = _startAt + duration;
}

float FloatingNotificationTextBehaviour::NormalizedLifetime() const {
  // With a duration of 0 both times are equal; the early 0 avoids a division by zero and keeps the
  // message opaque.
  if (_startAt == _dieAt) return 0;
  return static_cast<float>(std::clamp((engine::Time::Now() - _startAt) / (_dieAt - _startAt), 0.0, 1.0));
}

void FloatingNotificationTextBehaviour::Update() {
  if (engine::Time::Now() >= _dieAt && *CanvasGroupComponent->Alpha <= 0) return;
  const float lifetime = NormalizedLifetime();
  // For 2 seconds, half a second in gives 0.25: opacity 0.75, height 25.
  CanvasGroupComponent->Alpha = 1 - lifetime;
  CanvasGroupComponent->GetTransform().AsRect()->SetAnchoredPosition({0, lifetime * Rise});
}

void FloatingNotificationTextProvider::ShowText(const std::string& text, float duration) {
  ShowGoodNews(text, duration);
  // ShowGoodNews only logs when nothing is registered, so the test is repeated here.
  if (_active) _active->Context()->SoundManager->PlayAudioClip(GenericAudioClip::can_not_click);
}

void FloatingNotificationTextProvider::ShowGoodNews(const std::string& text, float duration) {
  if (!_active) return Log::Error("There is no FloatingNotificationText assigned");
  _active->ShowText(text, duration);
}
