#pragma once
#include "engine/ui/TextInput.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

/// Asks for one line of text.
class InputPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Text> HeaderText;
  engine::Ref<engine::Text> PlaceholderInputText;
  engine::Ref<engine::TextInput> InputField;
  engine::Ref<engine::Button> SubmitButton;

  /// The callback gets the text as it was typed, also an empty one.
  void Init(const std::string& headerText, engine::Delegate<const std::string&> returnValue,
            const std::string& currentValue = {}, const std::string& placeholderText = {});
  void SetText(const std::string& headerText, const std::string& currentValue);
  void SetInteraction(bool value);

 private:
  void OnCheckButtonClick();

  engine::Delegate<const std::string&> _returnValue;

  BOOST_DESCRIBE_CLASS(InputPopupBehaviour, (GamePopupBehaviour),
                       (HeaderText, PlaceholderInputText, InputField, SubmitButton), (), ())
};
