#pragma once
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

namespace engine {
class CanvasGroup;
}
class PresentationContext;

/// The one short message that rises and fades over everything else. A new one replaces it.
class FloatingNotificationTextBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> TextComponent;
  /// Fades and moves.
  engine::Ref<engine::CanvasGroup> CanvasGroupComponent;

  void Awake() override;
  void Update() override;

  /// Without a duration it stays.
  void ShowText(const std::string& text, float duration);
  float NormalizedLifetime() const;

 private:
  double _startAt = 0;
  double _dieAt = 0;

  BOOST_DESCRIBE_CLASS(FloatingNotificationTextBehaviour, (), (TextComponent, CanvasGroupComponent), (), ())
};

class FloatingNotificationTextProvider {
 public:
  static void RegisterBehaviour(FloatingNotificationTextBehaviour& behaviour) { _active = &behaviour; }
  /// Why a tap does nothing, with the sound of that.
  static void ShowText(const std::string& text, float duration = 2);
  static void ShowGoodNews(const std::string& text, float duration = 2);

 private:
  static inline engine::Ref<FloatingNotificationTextBehaviour> _active;
};
