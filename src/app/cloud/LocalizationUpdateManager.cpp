/*
 * Fetches changed texts for a language and writes each one into that language's file through a
 * callback. Init ties the download for the current language to the language-changed event, while
 * the fallback language has a method of its own to be called. Both end in DownloadUpdate, which
 * starts the request and returns without waiting for the texts.
 */
#include "app/cloud/LocalizationUpdateManager.h"

#include "app/cloud/CloudServicesManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/settings/SettingsManager.h"
#include "backend/localization/LocalizationConfig.h"

namespace {

Localization& TextsOf(PresentationContext& context) {
  return *context.SettingsManager->LocalizationConfig->Localization;
}

}  // namespace

void LocalizationUpdateManager::Init() {
  TextsOf(Context()).OnLanguageChanged.Add(
      engine::Bind<&LocalizationUpdateManager::DownloadUpdateForActualLanguage>(this));
}

void LocalizationUpdateManager::DownloadUpdateForFallbackLanguage() {
  DownloadUpdate(TextsOf(Context()).GetFallbackLanguageFile());
  IsFallbackDownloaded = true;
}

void LocalizationUpdateManager::DownloadUpdateForActualLanguage() {
  const Localization& texts = TextsOf(Context());
  if (texts.GetCurrentLanguageFile() != texts.GetFallbackLanguageFile()) DownloadUpdate(texts.GetCurrentLanguageFile());
}

void LocalizationUpdateManager::DownloadUpdate(const Shared<LanguageFile>& file) {
  // Without a language name there is nothing to ask for, so no request starts.
  if (file->LanguageName().empty()) return;
  // Into this file, whichever language is current when they arrive.
  const auto override = [file](const std::string& key, const std::string& text) { file->Override(key, text); };
  // The request runs on after this returns; the callback holds its own share of the file, which
  // keeps it alive until then.
  Context().CloudServicesManager().DownloadUpdateForLanguage(file->LanguageName(), override).Forget();
}
