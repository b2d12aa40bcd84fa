#pragma once
#include "engine/ui/Text.h"

namespace engine {
class CanvasGroup;
}

/// The one short message that rises and fades over everything else. A new one replaces it.
class FloatingNotificationTextBehaviour : public engine::Component {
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
  static void ShowText(const std::string& text, float duration = 2);

 private:
  static inline engine::Ref<FloatingNotificationTextBehaviour> _active;
};
