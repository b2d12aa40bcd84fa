#include <regex>

#include "engine/files/Files.h"
#include "support/game/GameTest.h"

namespace {

class ContentTest : public GameTest {};

/// The first group of each match in the files of a folder that end like this.
std::set<std::string> FindInFiles(const char* folder, std::string_view ending, const std::string& beginning,
                                  const std::regex& pattern) {
  std::set<std::string> found;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
    if (entry.path().extension() != ending) continue;
    const std::string text = engine::ReadTextFile(entry.path());
    for (std::size_t at = text.find(beginning); at != std::string::npos; at = text.find(beginning, at + 1)) {
      std::smatch match;
      const auto from = text.begin() + static_cast<std::ptrdiff_t>(at);
      if (std::regex_search(from, text.end(), match, pattern, std::regex_constants::match_continuous))
        found.insert(match[1]);
    }
  }
  return found;
}

TEST_F(ContentTest, EveryTemplateReadsWithoutFault) {
  Play();
  engine::Resources& resources = engine::Engine::Get().GetResources();
  for (const char* folder : {"templates", "DynamicPrefabs", "Grounds", "assets"}) {
    EXPECT_THAT(resources.LoadAll<engine::SceneObject>(folder), testing::Not(testing::IsEmpty())) << folder;
  }
}

TEST_F(ContentTest, EveryKeyOfCodeAndTemplatesHasItsText) {
  const std::string texts = engine::ReadTextFile("content/resources/Localization/EN/game.json");
  const std::regex key(R"re("(GUI\d+)")re");
  std::set<std::string> keys =
      FindInFiles("content", ".json", "\"TranslationId\"", std::regex(R"re("\w+": "([^"]+)")re"));
  keys.merge(FindInFiles("src", ".cpp", "\"GUI", key));
  EXPECT_GT(keys.size(), 100u);
  std::erase_if(keys,
                [&](const std::string& used) { return texts.find("\"Key\": \"" + used + '"') != std::string::npos; });
  EXPECT_THAT(keys, testing::IsEmpty());
}

}  // namespace
