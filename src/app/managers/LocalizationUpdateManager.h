/*
 * Provides a manager with an empty download call for the fallback language and a public flag that
 * starts as false.
 */
#pragma once
#include "app/managers/Manager.h"

/// Fetches changed texts.
class LocalizationUpdateManager : public Manager {
 public:
  using Manager::Manager;
  void DownloadUpdateForFallbackLanguage() {}
  bool IsFallbackDownloaded = false;
};
