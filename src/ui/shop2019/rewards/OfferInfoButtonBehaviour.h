#pragma once
#include <optional>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// Explains an offer in a popup.
class OfferInfoButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> MainButton;
  std::string InfoTitleLocaKey;
  std::string InfoBodyLocaKey;

  void Start() override;
  /// Without a key, that of the template stays.
  void Init(const std::optional<std::string>& titleKey, const std::optional<std::string>& bodyKey);

 private:
  void OnClick();

  BOOST_DESCRIBE_CLASS(OfferInfoButtonBehaviour, (), (MainButton, InfoTitleLocaKey, InfoBodyLocaKey), (), ())
};
