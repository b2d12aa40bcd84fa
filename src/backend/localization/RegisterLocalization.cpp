/*
 * Registers the localization components and the assets for language files and their config with
 * the engine, in one call.
 */
#include "backend/localization/RegisterLocalization.h"

#include "backend/localization/LocalizationBehaviour.h"
#include "backend/localization/LocalizationConfig.h"

void RegisterLocalization() {
  engine::RegisterComponents<LocalizationBehaviour, AutoLocalizatorBehaviour>();
  engine::RegisterAssets<AssetLanguageFileDefinition, LocalizationConfigDefinition>();
}
