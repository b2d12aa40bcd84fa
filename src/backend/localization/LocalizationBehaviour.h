#pragma once
#include "backend/localization/LocalizationProvider.h"
#include "engine/ui/Text.h"

/// The text that a translation goes into. The engine has one kind of text, so a reference to it says all.
using TextMediator = engine::Ref<engine::Text>;

/// Keeps the text beside it translated. A scene sets the key; code calls
/// `LocalizationBehaviour::Handle(Title, "GUI12", level)`.
class LocalizationBehaviour : public engine::Component {
 public:
  std::string TranslationId;
  bool UseSmart = false;
  /// Takes the language's own font, where it has one.
  bool OverrideFont = false;

  /// Shows the key's text at once and after each change of the language; an empty key empties the text.
  static engine::Ref<LocalizationBehaviour> Handle(const TextMediator& text, const std::string& key,
                                                   TextArguments arguments = {});
  template <std::convertible_to<TextArgument>... Arguments>
  static engine::Ref<LocalizationBehaviour> Handle(const TextMediator& text, const std::string& key,
                                                   const TextArgument& first, const Arguments&... rest) {
    return Handle(text, key, TextArguments{first, TextArgument(rest)...});
  }
  /// The one beside the text; added when there is none.
  static LocalizationBehaviour& GetLocalisationBehaviour(const TextMediator& text);

  engine::Ref<LocalizationBehaviour> AddPrefix(std::string prefix);
  engine::Ref<LocalizationBehaviour> AddSuffix(std::string suffix);
  /// Writes the text.
  void GetTranslation();

  void Start() override;
  void OnDestroy() override;

 private:
  void UpdateTextComponent();

  TextMediator _textComponent;
  TextArguments _variables;
  engine::Ref<engine::Font> _initialFont;
  std::string _prefix;
  std::string _suffix;

  BOOST_DESCRIBE_CLASS(LocalizationBehaviour, (), (TranslationId, UseSmart, OverrideFont), (), ())
};

class AutoLocalizatorBehaviour : public LocalizationBehaviour {
  BOOST_DESCRIBE_CLASS(AutoLocalizatorBehaviour, (LocalizationBehaviour), (), (), ())
};
