#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Delegate.h"
#include "engine/core/Shared.h"
#include "utils/text/TextPattern.h"

namespace engine {
class Font;
}
class DictionaryLoaderBase;
class LanguageFile;
class Localization;

using TextArguments = std::vector<TextArgument>;

/// The texts of the game, from anywhere: `LocalizationProvider::Translate("GUI12", level, name)`.
/// It throws as long as there is no Localization.
class LocalizationProvider {
 public:
  /// The text of a key, or the key itself when there is none.
  static std::string Translate(const std::string& key, const TextArguments& arguments = {});
  template <std::convertible_to<TextArgument>... Arguments>
  static std::string Translate(const std::string& key, const TextArgument& first, const Arguments&... rest) {
    return Translate(key, TextArguments{first, TextArgument(rest)...});
  }
  static std::string SmartTranslate(const std::string& key, const TextArguments& arguments = {});
  static std::optional<std::string> InverseTranslate(const std::string& value);
  /// From another language file; the game's language stays.
  static std::string TranslateExternal(const std::string& path, std::shared_ptr<const DictionaryLoaderBase> loader,
                                       const std::string& key, const TextArguments& arguments = {});

  static void ChangeLanguage(const Shared<LanguageFile>& file, bool createIfMissing = false);
  static void RegisterLanguageChangedEvent(engine::Delegate<> listener);
  /// Harmless after the texts have gone.
  static void UnregisterLanguageChangedEvent(const engine::Delegate<>& listener);
  static engine::Ref<engine::Font> GetCurrentLanguageDefaultFont();
  static std::string GetCurrentLanguageFilePath();

  /// It becomes the active one, and stays until the next is created here.
  static Localization& CreateInstance(const std::string& path, std::shared_ptr<const DictionaryLoaderBase> loader);
  static void SetActiveInstance(const engine::Ref<Localization>& instance);
  static engine::Ref<Localization> GetActiveInstance();
};
