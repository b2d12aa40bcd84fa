/*
 * Joins the translations of several keys into one text and builds it again at each change of
 * language.
 */
#pragma once
#include "backend/localization/LocalizationProvider.h"
#include "engine/ui/Text.h"

/// Keeps the text beside it translated: one line for each key.
class MultilineLocalizationBehaviour : public engine::Component {
 public:
  std::vector<std::string> TranslationIds;

  void Start() override {
    LocalizationProvider::RegisterLanguageChangedEvent(
        engine::Bind<&MultilineLocalizationBehaviour::GetTranslation>(this));
    // The event tells only of later changes.
    GetTranslation();
  }

  void GetTranslation() {
    std::string lines;
    for (const std::string& key : TranslationIds) {
      // Compares addresses, so a repeated first key still gets its line break.
      lines += (&key == &TranslationIds.front() ? "" : "\n") + LocalizationProvider::Translate(key);
    }
    GetComponent<engine::Text>()->Value = lines;
  }

  BOOST_DESCRIBE_CLASS(MultilineLocalizationBehaviour, (), (TranslationIds), (), ())
};
