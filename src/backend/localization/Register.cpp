/*
 * Makes the two localization components and the asset types of language files and their config
 * known to the engine.
 */
#include "backend/localization/DictionaryLoaders.h"
#include "backend/localization/LocalizationBehaviour.h"
#include "backend/localization/LocalizationConfig.h"

void RegisterBackendLocalization() {
  engine::RegisterComponents<AutoLocalizatorBehaviour, LocalizationBehaviour>();
  engine::RegisterAssets<AssetLanguageFileDefinition, LocalizationConfigDefinition>();
}
