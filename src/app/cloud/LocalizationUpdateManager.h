#pragma once
#include "app/presentation/Manager.h"
#include "engine/core/Shared.h"

class LanguageFile;

/// Fetches the texts that the game's keepers have changed since the build. They show from their next translation on.
class LocalizationUpdateManager : public Manager {
 public:
  using Manager::Manager;
  void Init() override;

  void DownloadUpdateForFallbackLanguage();
  /// Nothing while the default language is the current one.
  void DownloadUpdateForActualLanguage();
  /// It has been asked for, whatever came of it.
  bool IsFallbackDownloaded = false;

 private:
  void DownloadUpdate(const Shared<LanguageFile>& file);
};
