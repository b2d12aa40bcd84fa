/*
 * Checks how keys turn into shown texts: from the current language, then the default language, and
 * at last the key itself. The fixture writes a config and two small dictionaries into a temporary
 * folder and then builds the config on them, so the tests start from the same English and German
 * texts. Languages are switched through the config object while lookups go through
 * LocalizationProvider without an object, so a switch on one side is seen on the other. Later
 * tests read the CSV and XML dictionaries directly, and check that text components follow a
 * switch.
 */
#include <gmock/gmock.h>

#include "backend/localization/LocalizationBehaviour.h"
#include "backend/localization/LocalizationConfig.h"
#include "backend/localization/NamedPlaceholders.h"
#include "support/InterfaceTest.h"

void RegisterBackendLocalization();

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Pair;

class LocalizationTest : public InterfaceTest {
 protected:
  LocalizationTest() {
    RegisterBackendLocalization();
    // The paths carry neither the "resources/" prefix nor the ".txt" ending, under which the
    // dictionaries are written below.
    _folder.Write("resources/Configs/Localization.json", R"({"Type": "LocalizationConfigDefinition",
        "DefaultLanguagePath": "L/EN/game", "LanguageFilePaths": [{"RelativePath": "L/EN/game"}, {"RelativePath": "L/DE/game"}]})");
    // A line is key, separator, text. ONLY and BEST are missing in German and OIL in English,
    // which gives the fallback something to do.
    _folder.Write("resources/L/EN/game.txt",
                  "COAL*#*Coal\nOF*#*{0} of {1}\nONLY*#*English\nBEST*#*{global.Best} by {0}");
    _folder.Write("resources/L/DE/game.txt", "COAL*#*Kohle\nOF*#*{0} von {1}\nOIL*#*Öl");
    _config.emplace(_loader);
  }

  std::shared_ptr<DictionaryLoaderBase> _loader = std::make_shared<CsvDictionaryLoader>();
  // Optional because members are initialised before the constructor body runs, and the folder has
  // to be filled first.
  std::optional<LocalizationConfig> _config;
};

TEST_F(LocalizationTest, FallsBackToTheDefaultLanguageAndThenToTheKey) {
  ASSERT_TRUE(_config->TryChangeLanguage("L/DE/game"));
  EXPECT_EQ(LocalizationProvider::Translate("OF", 3, "five"), "3 von five");
  EXPECT_EQ(LocalizationProvider::Translate("ONLY"), "English");
  // "ö" finds "Öl", so the inverse search accepts a part of a text and ignores case beyond ASCII.
  EXPECT_EQ(LocalizationProvider::InverseTranslate("ö"), "OIL");
  _config->Localization->Globals.GlobalVariables["Best"] = 12;
  // BEST comes from the default language; {global.Best} is taken from the variables set above and
  // {0} from the argument.
  EXPECT_EQ(LocalizationProvider::SmartTranslate("BEST", {"Ada"}), "12 by Ada");
  // Using the default language is silent. A message is logged from the next step on, when a key is
  // in neither language.
  EXPECT_THAT(_log.Messages(), testing::IsEmpty());

  // The unknown key serves as the format itself, so its {0} still receives the 2.
  EXPECT_EQ(LocalizationProvider::Translate("Level {0}", 2), "Level 2");
  EXPECT_EQ(LocalizationProvider::Translate(""), "");
  EXPECT_THAT(_log.Messages(), ElementsAre(HasSubstr("ID=\"Level {0}\""), HasSubstr("empty string")));
  EXPECT_THAT(_log.Faults(), testing::IsEmpty());
}

TEST_F(LocalizationTest, KeepsItsLanguageAndItsOverrides) {
  _config->TryChangeLanguage("L/DE/game");
  // The override belongs to German alone: it is gone under English and back after the return to
  // German.
  _config->Localization->OverrideKey("COAL", "Koks");
  // French is not in the config. The refused switch leaves German current, as "Koks" shows below.
  EXPECT_FALSE(_config->TryChangeLanguage("L/FR/game"));
  // Reads English through the loader without changing the current language.
  EXPECT_EQ(LocalizationProvider::TranslateExternal("L/EN/game", _loader, "COAL"), "Coal");
  EXPECT_EQ(LocalizationProvider::Translate("COAL"), "Koks");
  _config->TryChangeLanguage("L/EN/game");
  EXPECT_EQ(LocalizationProvider::Translate("COAL"), "Coal");
  _config->TryChangeLanguage("L/DE/game");
  EXPECT_EQ(LocalizationProvider::Translate("COAL"), "Koks");
}

// The description lists the members by name, which is what lets {Name} and {Count} be matched to
// them.
struct Winner {
  std::string Name;
  std::int32_t Count = 0;
  BOOST_DESCRIBE_CLASS(Winner, (), (Name, Count), (), ())
};

TEST_F(LocalizationTest, NamedPlacesAreFilledFromARecord) {
  // {Total} has no member and "({0" is never closed; both must come out as they stand.
  _config->Localization->OverrideKey("WON", "{Name} has {Count} of {Total} ({0");
  // The name is itself "{Count}". It stays literal, so a filled-in value is not searched for
  // places again.
  EXPECT_EQ(SmartTranslate("WON", Winner{"{Count}", 3}), "{Count} has 3 of {Total} ({0");
}

TEST_F(LocalizationTest, ALanguageIsListedOnce) {
  LocalizationConfigDefinition config;
  for (const char* path : {"L/EN/game", "L/EN/game", "L/DE/game"}) config.AddLanguageFilePath("x", "source", path);
  EXPECT_EQ(config.LanguageFilePaths.size(), 2u);
}

TEST_F(LocalizationTest, WrapsLongWordsAndReadsParameterSymbolsWhenAsked) {
  // The two flags switch on the wrapping of long words and the $x$ symbols that the cases need.
  Localization texts(_config->GetLanguageFile("L/EN/game"), true, true);
  // $x$ and $y$ stand for the first and second argument. Eight letters stay whole; nine are cut
  // into six and three, not eight and one, and the ä counts as one letter although it takes two
  // bytes; twelve become eight and four. Sixteen give two eights with a space after the last as
  // well.
  const std::pair<const char*, const char*> cases[] = {{"$x$ / $y$", "1 / 2"},
                                                       {"abcdefgh", "abcdefgh"},
                                                       {"äbcdefghi", "äbcdef ghi"},
                                                       {"abcdefghijkl", "abcdefgh ijkl"},
                                                       {"abcdefghijklmnop", "abcdefgh ijklmnop "}};
  for (const auto& [text, shown] : cases) {
    texts.OverrideKey("KEY", text);
    EXPECT_EQ(texts.Translate("KEY", {1, 2}), shown);
  }
}

TEST_F(LocalizationTest, ReadsLinesAndXml) {
  // The first separator splits, so A keeps the second one in its text. Line ends, blank lines and
  // a line without a key are dropped, the later B wins, and its leading space is kept.
  _folder.Write("resources/Lines.txt", "A*#*one*#*two\r\n\n*#*nobody\nB*#*old\nB*#* new");
  EXPECT_THAT(CsvDictionaryLoader().LoadDictionary("Lines"), ElementsAre(Pair("A", "one*#*two"), Pair("B", " new")));
  EXPECT_THROW(CsvDictionaryLoader().LoadDictionary("Nothing"), std::runtime_error);

  // The first line is skipped whatever it holds. The item outside a category is ignored, and &amp;
  // is decoded.
  _folder.Write("resources/Tree.txt", R"(<not even xml
      <xml><language><category><item index="A">x &amp; y</item></category><item index="C">stray</item>
      <category><item index="B">z</item></category></language></xml>)");
  EXPECT_THAT(XmlDictionaryLoader().LoadDictionary("Tree"), ElementsAre(Pair("A", "x & y"), Pair("B", "z")));
  // An XML declaration must open the document, so a leftover byte of the first line or its line
  // end would make the parse fail.
  for (const std::string start : {"1\n", "1\r\n", "\xEF\xBB\xBF\n", "\xEF\xBB\xBF<!-- 1 -->\r\n"}) {
    _folder.Write("resources/Whole.txt", start + R"(<?xml version="1.0" encoding="utf-8"?>
      <xml><language><category><item index="A">ö</item></category></language></xml>)");
    EXPECT_THAT(XmlDictionaryLoader().LoadDictionary("Whole"), ElementsAre(Pair("A", "ö"))) << start;
  }
  // Unlike the missing CSV file, a file that is not XML gives an empty dictionary and a logged
  // fault.
  EXPECT_TRUE(XmlDictionaryLoader().LoadDictionary("Lines").empty());
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("Language file 'Lines' couldn't be loaded")));
}

TEST_F(LocalizationTest, TextsFollowTheLanguage) {
  auto& count = Box("Count", _root, 0, 0, 100, 40).Object().AddComponent<engine::Text>();
  auto& emptied = Box("Emptied", _root, 0, 50, 100, 40).Object().AddComponent<engine::Text>();
  const auto behaviour = LocalizationBehaviour::Handle(&count, "COAL");
  // A second Handle on the same text returns the behaviour it already has and replaces its key and
  // arguments.
  EXPECT_EQ(LocalizationBehaviour::Handle(&count, "OF", 1, 2)->AddSuffix(":"), behaviour);
  LocalizationBehaviour::Handle(&emptied, "COAL");
  // The empty key replaces "COAL", so the later switch must not bring "Kohle" into this text.
  LocalizationBehaviour::Handle(&emptied, "");
  EXPECT_EQ(*count.Value, "1 of 2:");

  _engine.Step();
  _config->TryChangeLanguage("L/DE/game");
  // No frame runs after the switch, so the text is already right when the call returns, suffix
  // included.
  EXPECT_EQ(*count.Value, "1 von 2:");
  EXPECT_EQ(*emptied.Value, "");
}

}  // namespace
