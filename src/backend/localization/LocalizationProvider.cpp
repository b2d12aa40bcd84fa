/*
 * Gives static access to one active Localization, which it refers to but does not own. A
 * Localization makes itself active at the end of its constructor, so the newest one answers.
 * Requests for texts go through Active, which throws when there is none.
 */
#include "backend/localization/LocalizationProvider.h"

#include "backend/localization/Localization.h"
#include "engine/frame/Engine.h"

namespace {

engine::Ref<Localization> activeInstance;

/// Holds an instance that has no other owner.
struct CreatedLocalization {
  // Keeps the instance alive, since activeInstance does not; creating the next one destroys it.
  std::unique_ptr<Localization> Instance;
};

Localization& Create(const Shared<LanguageFile>& file) {
  // The new instance is complete, and active, before the assignment destroys the one held so far.
  // Word wrap and the "$a$" markers are off in it, as only the file is passed.
  return *(engine::Engine::Get().Service<CreatedLocalization>().Instance = std::make_unique<Localization>(file));
}

Localization& Active() {
  if (!activeInstance) throw std::logic_error("No Localization Instance was ever created.");
  return *activeInstance;
}

}  // namespace

std::string LocalizationProvider::Translate(const std::string& key, const TextArguments& arguments) {
  return Active().Translate(key, arguments);
}

std::string LocalizationProvider::SmartTranslate(const std::string& key, const TextArguments& arguments) {
  return Active().SmartTranslate(key, arguments);
}

std::optional<std::string> LocalizationProvider::InverseTranslate(const std::string& value) {
  return Active().InverseTranslate(value);
}

std::string LocalizationProvider::TranslateExternal(const std::string& path,
                                                    std::shared_ptr<const DictionaryLoaderBase> loader,
                                                    const std::string& key, const TextArguments& arguments) {
  // The constructor of external makes it the active one, so the previous is remembered and put
  // back; otherwise later calls would be meant for an object that ends with this call. A load that
  // throws does so before the switch, and the previous one is still in place. The file is read
  // anew on each call.
  const engine::Ref<Localization> previous = activeInstance;
  const Localization external(MakeShared<LanguageFile>(path, std::move(loader)));
  activeInstance = previous;
  return external.Translate(key, arguments);
}

void LocalizationProvider::ChangeLanguage(const Shared<LanguageFile>& file, bool createIfMissing) {
  if (createIfMissing && !activeInstance) {
    // The file becomes the fallback as well as the current language of the new instance.
    Create(file);
  } else {
    Active().ChangeLanguage(file);
  }
}

// The listener belongs to the instance that is active now and does not move to one created later.
void LocalizationProvider::RegisterLanguageChangedEvent(engine::Delegate<> listener) {
  Active().OnLanguageChanged.Add(std::move(listener));
}

void LocalizationProvider::UnregisterLanguageChangedEvent(const engine::Delegate<>& listener) {
  // Does not go through Active, which would throw when a component is destroyed after the
  // Localization.
  if (activeInstance) activeInstance->OnLanguageChanged.Remove(listener);
}

engine::Ref<engine::Font> LocalizationProvider::GetCurrentLanguageDefaultFont() {
  return Active().GetCurrentLanguageDefaultFont();
}

std::string LocalizationProvider::GetCurrentLanguageFilePath() { return Active().GetCurrentLanguageFilePath(); }

Localization& LocalizationProvider::CreateInstance(const std::string& path,
                                                   std::shared_ptr<const DictionaryLoaderBase> loader) {
  return Create(MakeShared<LanguageFile>(path, std::move(loader)));
}

void LocalizationProvider::SetActiveInstance(const engine::Ref<Localization>& instance) { activeInstance = instance; }
engine::Ref<Localization> LocalizationProvider::GetActiveInstance() { return activeInstance; }
