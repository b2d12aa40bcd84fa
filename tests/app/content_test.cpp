/*
 * Checks the content that the game ships with: templates must load, translated labels must start
 * empty, and each translation key in use needs a text. Two of the tests go through the resources
 * of a running game; the last one only searches files as text.
 */
#include "backend/localization/LocalizationBehaviour.h"
#include "engine/files/Files.h"
#include "engine/ui/Text.h"
#include "support/game/GameTest.h"

namespace {

class ContentTest : public GameTest {};

/// What stands between each `beginning` and the next quotation mark, in the files of a folder that end like this.
std::set<std::string> FindInFiles(const char* folder, std::string_view ending, std::string_view beginning) {
  std::set<std::string> found;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
    if (entry.path().extension() != ending) continue;
    const std::string text = engine::ReadTextFile(entry.path());
    for (std::size_t at = text.find(beginning); at != std::string::npos; at = text.find(beginning, at)) {
      at += beginning.size();
      // An empty value is left out. The search goes on behind the beginning, so it cannot find the
      // same place twice.
      if (text[at] != '"') found.insert(text.substr(at, text.find('"', at) - at));
    }
  }
  return found;
}

TEST_F(ContentTest, EveryTemplateReadsWithoutFault) {
  Play();
  engine::Resources& resources = engine::Engine::Get().GetResources();
  for (const char* folder : {"templates", "DynamicPrefabs", "Grounds", "assets"}) {
    // An empty list counts as a failure, or a renamed folder would pass unnoticed.
    EXPECT_THAT(resources.LoadAll<engine::SceneObject>(folder), testing::Not(testing::IsEmpty())) << folder;
  }
}

TEST_F(ContentTest, WhatIsTranslatedShowsNoWordsOfItsTemplateFirst) {
  Play();
  std::set<std::string> early;
  for (const char* folder : {"templates", "DynamicPrefabs"}) {
    for (const auto& object : engine::Engine::Get().GetResources().LoadAll<engine::SceneObject>(folder)) {
      for (const auto& translated : object->GetComponentsInChildren<LocalizationBehaviour>(true)) {
        const std::string& words = translated->GetComponent<engine::Text>()->Value;
        // Words in the template would be visible until the translation replaces them.
        if (!translated->TranslationId.empty() && !words.empty()) early.insert(object->Name + ": " + words);
      }
    }
  }
  EXPECT_THAT(early, testing::IsEmpty());
}

TEST_F(ContentTest, EveryKeyOfCodeAndTemplatesHasItsText) {
  const std::string texts = engine::ReadTextFile("content/resources/Localization/EN/game.json");
  std::set<std::string> keys = FindInFiles("content", ".json", R"("TranslationId": ")");
  // The search cuts off what it looks for, so "GUI12" is found as 12 and gets its beginning back
  // here.
  for (const std::string& number : FindInFiles("src", ".cpp", "\"GUI")) keys.insert("GUI" + number);
  // Guards against a search that finds nothing, with which the check below would pass.
  EXPECT_GT(keys.size(), 100u);
  // Only keys without a text remain, so a failure lists exactly those.
  std::erase_if(keys,
                [&](const std::string& used) { return texts.find("\"Key\": \"" + used + '"') != std::string::npos; });
  EXPECT_THAT(keys, testing::IsEmpty()) << "These have no text in content/resources/Localization/EN/game.json";
}

}  // namespace
