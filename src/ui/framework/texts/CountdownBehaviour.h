#pragma once
#include <optional>
#include <string>

#include "engine/time/DateTime.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// Shows the time left until an instant of the server's clock: "2d 5h", "3m 7s".
class CountdownBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(DateTime expiresAt, std::optional<std::string> textAfterExpiration = std::nullopt);
  void RefreshTimeText();
  void SetColor(engine::Color color) { _text->Color = color; }

  void Update() override;

 private:
  engine::Ref<engine::Text> _text;

  DateTime _expiresAt;
  std::string _textAfterExpiration = "0";

  BOOST_DESCRIBE_CLASS(CountdownBehaviour, (), (), (), (_text))
};
