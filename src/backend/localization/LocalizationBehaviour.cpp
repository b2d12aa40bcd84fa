/*
 * Keeps a text showing the translation of a key. Handle finds or adds the behaviour beside the
 * text, stores key and arguments and writes the text. Start subscribes to changes of the language,
 * which run GetTranslation again with what was stored, and OnDestroy ends the subscription.
 */
#include "backend/localization/LocalizationBehaviour.h"

#include "engine/text/Font.h"
#include "framework/logging/Log.h"

engine::Ref<LocalizationBehaviour> LocalizationBehaviour::Handle(const TextMediator& text, const std::string& key,
                                                                 TextArguments arguments) {
  if (!text) {
    Log::Error("Text component you are trying to handle is null.");
    return {};
  }
  LocalizationBehaviour& behaviour = GetLocalisationBehaviour(text);
  behaviour.UpdateTextComponent();
  behaviour.TranslationId = key;
  if (key.empty()) {
    // GetTranslation returns early without a key and would leave the old text standing, so it is
    // emptied here.
    text->Value = "";
  } else {
    behaviour._variables = std::move(arguments);
    behaviour.GetTranslation();
  }
  return &behaviour;
}

LocalizationBehaviour& LocalizationBehaviour::GetLocalisationBehaviour(const TextMediator& text) {
  return text->Object().GetOrAddComponent<LocalizationBehaviour>();
}

// Replaces an earlier prefix and builds the whole text anew from the key, so repeated calls do not
// pile up.
engine::Ref<LocalizationBehaviour> LocalizationBehaviour::AddPrefix(std::string prefix) {
  _prefix = std::move(prefix);
  GetTranslation();
  return this;
}

engine::Ref<LocalizationBehaviour> LocalizationBehaviour::AddSuffix(std::string suffix) {
  _suffix = std::move(suffix);
  GetTranslation();
  return this;
}

void LocalizationBehaviour::GetTranslation() {
  UpdateTextComponent();
  if (!_textComponent) throw std::runtime_error("Text component is missing from LocalisationBehaviour");
  // While disabled, or without a key, the text keeps what it shows.
  if (TranslationId.empty() || !IsEnabled()) return;
  const std::string translation = UseSmart ? LocalizationProvider::SmartTranslate(TranslationId, _variables)
                                           : LocalizationProvider::Translate(TranslationId, _variables);
  _textComponent->Value = _prefix + translation + _suffix;
  if (!OverrideFont) return;
  const engine::Ref<engine::Font> font = LocalizationProvider::GetCurrentLanguageDefaultFont();
  // A language without a font brings back the one the text had at first, not that of the language
  // before.
  _textComponent->Font = font ? font : _initialFont;
}

void LocalizationBehaviour::Start() {
  LocalizationProvider::RegisterLanguageChangedEvent(engine::Bind<&LocalizationBehaviour::GetTranslation>(this));
  GetTranslation();
}

void LocalizationBehaviour::OnDestroy() {
  // Names the same method and object as Start did, so that it matches the listener added there.
  LocalizationProvider::UnregisterLanguageChangedEvent(engine::Bind<&LocalizationBehaviour::GetTranslation>(this));
}

void LocalizationBehaviour::UpdateTextComponent() {
  // Once found, the text is not looked up again, so _initialFont is the font from before the first
  // translation and not one that a language has set.
  if (_textComponent) return;
  _textComponent = GetComponent<engine::Text>();
  if (_textComponent) _initialFont = *_textComponent->Font;
}
