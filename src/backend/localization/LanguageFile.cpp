/*
 * Holds the texts and the font of one language file and searches the texts. Load must come before
 * any use of the texts, which otherwise throws; repeated calls keep what is already there.
 */
#include "backend/localization/LanguageFile.h"

#include <locale>

#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"
#include "engine/text/Utf8.h"

namespace {

// Works on whole code points with a Unicode locale, so letters beyond ASCII are lowered too.
std::u32string Lowered(const std::string& text) {
  static const std::locale unicode("C.UTF-8");
  std::u32string letters = engine::FromUtf8(text);
  for (char32_t& letter : letters) letter = static_cast<char32_t>(std::tolower(static_cast<wchar_t>(letter), unicode));
  return letters;
}

}  // namespace

std::string LanguageFile::LanguageName() const {
  const std::size_t slash = Path.find('/');
  // In "Localization/EN/game" the slashes are at 12 and 15, which gives 15 - 12 - 1 = 2 letters,
  // "EN". Without a second slash the rest of the path is taken.
  return slash == std::string::npos ? "" : Path.substr(slash + 1, Path.find('/', slash + 1) - slash - 1);
}

void LanguageFile::Load() {
  LoadDictionary();
  LoadFont();
}

void LanguageFile::LoadDictionary() {
  if (!_dictionary) _dictionary = std::make_unique<LanguageDictionary>(_loader->LoadDictionary(Path));
}

void LanguageFile::LoadFont() {
  if (!Font) Font = engine::Engine::Get().GetResources().Load<engine::Font>("Fonts/" + Path);
}

LanguageDictionary& LanguageFile::Texts() const {
  if (!_dictionary) throw std::logic_error("The LanguageFile has not been loaded yet. Please call Load() first");
  return *_dictionary;
}

std::optional<std::string> LanguageFile::SearchKey(const std::string& value) const {
  const std::u32string start = Lowered(value);
  for (const auto& [key, text] : Texts()) {
    // Matches the beginning of a text regardless of case, and the first match in dictionary order
    // wins; an empty value matches the first text.
    if (Lowered(text).starts_with(start)) return key;
  }
  return std::nullopt;
}

std::vector<std::string> LanguageFile::GetKeys() const {
  std::vector<std::string> keys;
  for (const auto& [key, text] : Texts()) keys.push_back(key);
  return keys;
}
