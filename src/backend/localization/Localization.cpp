/*
 * Looks a key up in the current language file, then in the fallback, and turns what it finds into
 * text for display. Translate fills numbered places and may add spaces to break at; SmartTranslate
 * fills global variables first. A change of language loads the file, swaps it in and then calls
 * the listeners.
 */
#include "backend/localization/Localization.h"

#include "engine/text/Utf8.h"
#include "framework/logging/Log.h"

namespace {

/// "$a$ and $b$" becomes "{0} and {1}", for the first ten.
std::string ReplaceParamSymbols(const std::string& text) {
  const std::u32string source = engine::FromUtf8(text);
  std::u32string result = source;
  char32_t digit = U'0';
  // Three signs replace three, so an index into source fits result as well. An eleventh marker
  // finds digit past '9' and stays as it is.
  for (std::size_t i = 0; i + 2 < source.size() && digit <= U'9'; ++i) {
    if (source[i] == U'$' && source[i + 2] == U'$') result.replace(i, 3, {U'{', digit++, U'}'});
  }
  return engine::ToUtf8(result);
}

/// Gives a long single word places to break at.
std::string WordWrap(const std::string& text) {
  const std::u32string word = engine::FromUtf8(text);
  if (word.size() < 9 || word.find(U' ') != std::u32string::npos) return text;
  // A word of 10 gets a space after its 6th sign, one of 20 after its 8th and 16th.
  const std::size_t run = word.size() >= 11 ? 8 : 6;
  std::u32string result;
  for (std::size_t i = 0; i < word.size(); ++i) {
    result += word[i];
    if ((i + 1) % run == 0) result += U' ';
  }
  return engine::ToUtf8(result);
}

}  // namespace

Localization::Localization(Shared<LanguageFile> defaultLanguage, bool allowWordWrap, bool allowReplaceParamSymbols)
    : _fallbackLanguageFile(std::move(defaultLanguage)),
      _allowWordWrap(allowWordWrap),
      _allowReplaceParamSymbols(allowReplaceParamSymbols) {
  if (!_fallbackLanguageFile) throw std::invalid_argument("Default language parameter can't be null");
  // Also loads the fallback, which Find reads whatever language becomes current later.
  ChangeLanguage(_fallbackLanguageFile);
  LocalizationProvider::SetActiveInstance(this);
}

void Localization::ChangeLanguage(Shared<LanguageFile> file) {
  // Loading comes before the swap: if it throws, the old language stays current. The listeners
  // come last, so they already read the new texts.
  file->Load();
  _currentLanguageFile = std::move(file);
  OnLanguageChanged.Call();
}

// The pointer leads into the language file's own dictionary, so a later override of the key
// changes the text behind it.
const std::string* Localization::Find(const std::string& key) const {
  if (key.empty()) {
    LogWarning("Can't translate null or empty string!");
    return nullptr;
  }
  if (_currentLanguageFile->ContainsKey(key)) return &_currentLanguageFile->GetValue(key);
  if (_fallbackLanguageFile->ContainsKey(key)) return &_fallbackLanguageFile->GetValue(key);
  LogWarning("Translation doesn't exist. ID=\"" + key + "\"");
  return nullptr;
}

std::string Localization::Translate(const std::string& key, const TextArguments& arguments) const {
  const std::string* found = Find(key);
  // A missing key is formatted too, but only a found text is wrapped, and last, so that the
  // filled-in values count towards its length.
  const std::string text = FormatArgs(found ? *found : key, arguments);
  return found && _allowWordWrap ? WordWrap(text) : text;
}

std::string Localization::SmartTranslate(const std::string& key, const TextArguments& arguments) const {
  const std::string* found = Find(key);
  // Globals go in before the arguments, so a "{global.Name}" inside an argument's value is not
  // looked up.
  return found ? FillPattern(Globals.Fill(*found), arguments) : key;
}

std::string Localization::FormatArgs(const std::string& text, const TextArguments& arguments) const {
  if (arguments.empty()) return text;
  return FillPattern(_allowReplaceParamSymbols ? ReplaceParamSymbols(text) : text, arguments);
}

void Localization::LogWarning(const std::string& message) const {
  Log::Warning(message + ";\nDefault language file: " + _fallbackLanguageFile->Path, "Localization");
}
