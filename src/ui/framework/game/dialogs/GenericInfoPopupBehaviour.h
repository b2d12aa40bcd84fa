#pragma once
#include "engine/ui/Text.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

/// A title, a text and perhaps a button, which closes it before its action runs.
class GenericInfoPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Text> TitleText;
  engine::Ref<engine::Text> BodyText;
  engine::Ref<engine::Text> ButtonText;
  engine::Ref<engine::Button> MainButton;

  void Init(const std::string& titleLoca, const std::string& bodyLoca, const std::string& buttonLoca = {},
            engine::Delegate<> buttonAction = {});
  /// With texts in place of keys.
  void InitRaw(const std::string& title, const std::string& body, const std::string& buttonText = {},
               engine::Delegate<> buttonAction = {});

  BOOST_DESCRIBE_CLASS(GenericInfoPopupBehaviour, (GamePopupBehaviour), (TitleText, BodyText, ButtonText, MainButton),
                       (), ())
};
