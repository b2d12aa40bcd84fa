/*
 * Follows text from its bytes to the screen: UTF-8 is decoded, markup is taken out and kept as
 * styles per character, and the layout breaks lines, places letters and builds the vertices to
 * draw. The layout tests change a TextSettings and look at the resulting lines, areas or vertices.
 * Expected widths are mostly measured with MeasureText first, so that they do not depend on the
 * metrics of the font.
 */
#include <gmock/gmock.h>

#include "engine/text/Markup.h"
#include "engine/text/ShapedText.h"
#include "engine/text/TextLayout.h"
#include "engine/text/Utf8.h"

namespace {

using engine::LayOutText;
using engine::TextLayout;
using engine::TextSettings;
using testing::ElementsAre;

std::string Shown(const std::string& text) {
  return engine::ToUtf8(engine::ReadMarkup(engine::FromUtf8(text)).Characters);
}

std::vector<std::string> Lines(const TextSettings& settings) {
  const TextLayout layout = LayOutText(settings);
  std::vector<std::string> lines;
  for (const engine::TextLine& line : layout.Lines) {
    std::u32string characters;
    // A line is a range of the layout's characters, so the space at which it wrapped still belongs
    // to it and shows in the results.
    for (int i = line.FirstCharacter; i < line.FirstCharacter + line.Length; ++i) {
      characters += layout.Characters[static_cast<std::size_t>(i)].Code;
    }
    lines.push_back(engine::ToUtf8(characters));
  }
  return lines;
}

TEST(Markup, TakesOutOnlyItsOwnTags) {
  // Known tags vanish even when they are never closed, closed without a start or oddly spaced, and
  // a br becomes a line break. Unknown tags, a size without a value and an unfinished tag stay as
  // text.
  const std::pair<const char*, const char*> cases[] = {
      {"3/<color=#FFA500>5", "3/5"},
      {"<color=#FF0000>2</color > / 4", "2 / 4"},
      {"Level 3\n<size=\"24\">Harbour", "Level 3\nHarbour"},
      {"10  <size=150%><b><color=#ffffff>2/5", "10  2/5"},
      {"Trains <br> ON<br/>", "Trains \n ON\n"},
      {"<u color=red>a</u><s>b</s><i>c</i></b>", "abc"},
      {"<color=>a</color>", "a"},
      {"1 < 2 > 1, <none>, <size>, <b", "1 < 2 > 1, <none>, <size>, <b"},
      {"<link=\"https://x.y/?a=b\">here</link>", "here"}};
  for (const auto& [text, shown] : cases) EXPECT_EQ(Shown(text), shown);
  const std::string foreign = "<color=red>I</color> <b>";
  // The foreign text follows an open tag of our own and has to appear with its tags readable. The
  // search begins behind the first bracket, which leaves open how ShowLiterally guards it.
  EXPECT_THAT(Shown("<i>" + engine::ShowLiterally(foreign)), testing::HasSubstr("color=red>I<"));
}

TEST(Markup, StylesHoldUntilTheirOwnEnd) {
  // The five letters have the indices 0 to 4. Colour and size overlap without nesting: the colour
  // ends before c while the size goes on until d. The alpha is 0x80 / 255, about 0.502, and is
  // still in force at e.
  const engine::StyledText text = engine::ReadMarkup(U"<color=red>a<size=50%>b</color>c<alpha=#80>d</size>e");
  const auto style = [&](std::size_t i) { return text.Styles[text.StyleOf[i]]; };
  EXPECT_EQ(style(1).Color, (engine::Color{1, 0, 0, 1}));
  EXPECT_FALSE(style(2).Color);
  EXPECT_EQ(style(2).SizeFactor, 0.5f);
  EXPECT_EQ(style(4).SizeFactor, 1);
  EXPECT_NEAR(style(4).Alpha, 0.5f, 0.01f);
}

TEST(Markup, OfCountlessOpenTagsOnlyTheLastOnesHold) {
  // The italic tag lies beneath 50,000 bold ones. The letter x is bold but no longer italic, so
  // the oldest open tags are given up once there are too many.
  std::u32string tags = U"<i>";
  for (int i = 0; i < 50'000; ++i) tags += U"<b>";
  const engine::StyledText text = engine::ReadMarkup(tags + U"x</b>y");
  EXPECT_TRUE(text.Styles[text.StyleOf.front()].Bold);
  EXPECT_FALSE(text.Styles[text.StyleOf.front()].Italic);
}

TEST(Utf8, ReadsBrokenBytesAsReplacement) {
  EXPECT_EQ(engine::FromUtf8("a\xC3\xA9\xE2\x82\xAC\xF0\x9F\x9A\x82"), U"aé€🚂");
  EXPECT_EQ(engine::ToUtf8(U"aé€🚂"), "aé€🚂");
  EXPECT_EQ(engine::FromUtf8("a\xC3"), U"a\uFFFD");
  // Only the last character is compared. How many replacements the broken bytes give is left open,
  // but reading has to find its way back to the z.
  EXPECT_EQ(engine::FromUtf8("\xED\xA0\x80z").back(), U'z');
  EXPECT_EQ(engine::FromUtf8("\xC0\xAF"), U"\uFFFD");
}

TEST(TextLayout, WrapsBetweenWords) {
  TextSettings settings{.Text = "Coal for the harbour", .Size = 20};
  // The box is as wide as the words without the space after them. The first line still ends with
  // that space, so a space at the break must not count towards the width.
  settings.Box.x = engine::MeasureText({.Text = "Coal for the", .Size = 20}).x;
  EXPECT_THAT(Lines(settings), ElementsAre("Coal for the ", "harbour"));
  settings.Wrap = false;
  EXPECT_THAT(Lines(settings), ElementsAre("Coal for the harbour"));
}

// With letters as wide as the size of 10, seven fit into 71. The closing bracket would be the
// eighth and may not begin a line, so the letter before it moves down as well and six remain.
TEST(TextLayout, WrapsLanguagesWithoutSpaces) {
  // No line begins with a full stop or a closing bracket.
  EXPECT_THAT(Lines({.Text = "港の倉庫「石炭」。", .Size = 10, .Box = {71, 0}}), ElementsAre("港の倉庫「石", "炭」。"));
  // A single word wider than its box has to break inside, as there is no better place.
  EXPECT_THAT(Lines({.Text = "Bananas", .Size = 10, .Box = {20, 0}}), testing::SizeIs(testing::Gt(1)));
}

TEST(TextLayout, FlagsKeepTogether) {
  const float flag = engine::MeasureText({.Text = "🇩🇪", .Size = 10}).x;
  // The box holds one flag but not two. Each flag is a pair of characters, so the four in a row
  // may be parted only in the middle.
  EXPECT_THAT(Lines({.Text = "a 🇩🇪🇫🇷", .Size = 10, .Box = {flag * 1.4f, 0}}), ElementsAre("a ", "🇩🇪", "🇫🇷"));
}

TEST(TextLayout, BearsCharactersFromAllOverUnicode) {
  std::u32string some;  // the last of each 64, among them those that no text should hold
  // Each code stands next to itself and on both sides of a plain letter, so that joining and
  // splitting of runs are tried too. The count must stay the same, because styles and lines refer
  // to characters by index.
  for (char32_t code = 0x3F; code <= 0x10FFFF; code += 0x40) some += {code, code, U'a', code};
  const engine::ShapedText text(engine::WithoutMarkup(some), engine::Font::Default(), false);
  EXPECT_EQ(text.Size(), some.size());
}

TEST(TextLayout, RunsFromRightToLeftWhereTheLanguageDoes) {
  const TextLayout layout = LayOutText({.Text = "ab שלום 12", .Size = 20});
  // Indices follow the order of reading, not of the screen. The Hebrew letters 3 to 6 therefore
  // run towards smaller x, while the Latin letters and the digits 8 and 9 run towards larger x.
  const auto x = [&](std::size_t i) { return layout.Characters[i].Area.X; };
  EXPECT_LT(x(0), x(1));
  EXPECT_GT(x(3), x(4));
  EXPECT_GT(x(4), x(6));
  EXPECT_LT(x(8), x(9));
}

TEST(TextLayout, EveryLanguageOfTheGameHasLetters) {
  for (const char* text : {"Příliš žluťoučký", "Æble på ø", "Größe", "Ñandú", "Às vezes", "Поезд", "Ďakujem", "Åka tåg",
                           "列車を出発させる"}) {
    const TextLayout layout = LayOutText({.Text = text});
    // A character for private use, expected to have no letter in the font. Its picture shows what
    // a missing letter looks like, and no letter of the real texts may have the same one.
    const TextLayout missing = LayOutText({.Text = "\uE123"});
    for (const engine::TextCharacter& character : layout.Characters) {
      if (character.Code == U' ') continue;
      ASSERT_TRUE(character.IsVisible) << text;
      const auto corner = [](const TextLayout& from, const engine::TextCharacter& letter) {
        const engine::TextMesh& mesh = from.Meshes.at(static_cast<std::size_t>(letter.Mesh));
        // The texture is part of the comparison, since equal coordinates on two textures are
        // different pictures.
        return std::pair(mesh.Texture, mesh.Vertices.at(static_cast<std::size_t>(letter.FirstVertex)).Coordinates);
      };
      EXPECT_NE(corner(layout, character), corner(missing, missing.Characters.front())) << text;
    }
  }
}

TEST(TextLayout, AlignsWithinItsBox) {
  using engine::TextAlignment;
  TextSettings settings{.Text = "Depot", .Size = 20, .Box = {200, 100}};
  const engine::Vector2 size = engine::MeasureText(settings);
  // The origin is the lower left corner and y grows upwards, so a text at the top begins at 100
  // minus its height.
  const std::tuple<TextAlignment, float, float> cases[] = {
      {TextAlignment::TopLeft, 0, 100 - size.y},
      {TextAlignment::Center, (200 - size.x) / 2, (100 - size.y) / 2},
      {TextAlignment::BottomRight, 200 - size.x, 0}};
  for (const auto& [alignment, x, y] : cases) {
    settings.Alignment = alignment;
    const engine::Rect area = LayOutText(settings).Lines.front().Area;
    EXPECT_NEAR(area.X, x, 0.01f);
    EXPECT_NEAR(area.Y, y, 0.01f);
  }
  settings.Alignment = static_cast<TextAlignment>(4097);
  const TextLayout layout = LayOutText(settings);
  const auto capital = static_cast<std::size_t>(layout.Characters.front().FirstVertex);
  const auto& vertices = layout.Meshes.front().Vertices;
  // This alignment centres the letter itself rather than its line: the first two vertices lie at
  // the lower and upper edge of the capital, and their mean must be half the box height of 100.
  EXPECT_NEAR((vertices[capital].Position.y + vertices[capital + 1].Position.y) / 2, 50, 1);
}

TEST(TextLayout, BestFitIsTheLargestThatFits) {
  TextSettings settings{.Text = "Dispatch all trains", .BestFit = true, .MinSize = 8, .MaxSize = 60, .Box = {150, 60}};
  const float best = LayOutText(settings).FontSize;
  EXPECT_LE(engine::MeasureText(settings).y, 60);
  settings.BestFit = false;
  // One size more must overflow in at least one direction, else the size found was not the
  // largest.
  settings.Size = best + 1;
  const engine::Vector2 larger = engine::MeasureText(settings);
  EXPECT_TRUE(larger.y > 60 || larger.x > 150) << best;
  settings.BestFit = true;
  settings.Box = {5, 5};
  // Nothing fits into this box, so the search stops at MinSize and does not shrink the text
  // further.
  EXPECT_EQ(LayOutText(settings).FontSize, 8);
}

TEST(TextLayout, CutsWhatDoesNotFit) {
  TextSettings settings{.Text = "One two three four five six seven", .Size = 20, .Box = {100, 60}};
  settings.Overflow = engine::TextOverflow::Ellipsis;
  const TextLayout layout = LayOutText(settings);
  EXPECT_TRUE(layout.IsCut);
  EXPECT_EQ(layout.Lines.size(), 2);
  EXPECT_LE(layout.Size.x, 100.1f);
  // Characters that were cut off stay in the list and are marked invisible, so indices into the
  // text remain valid.
  EXPECT_FALSE(layout.Characters.back().IsVisible);
  settings.Box.y = 300;
  EXPECT_FALSE(LayOutText(settings).IsCut);
}

TEST(TextLayout, ShowsOnlyTheFirstCharacters) {
  const TextLayout layout = LayOutText({.Text = "Wel<b>come</b>", .VisibleCharacters = 4});
  EXPECT_EQ(layout.Characters.size(), 7);
  EXPECT_TRUE(layout.Characters[3].IsVisible);
  EXPECT_FALSE(layout.Characters[4].IsVisible);
  std::size_t vertices = 0;
  for (const engine::TextMesh& mesh : layout.Meshes) vertices += mesh.Vertices.size();
  // All seven letters are laid out, but only the four visible ones get vertices, four each: 4 * 4
  // = 16. The tag does not count as a character.
  EXPECT_EQ(vertices, 16);
}

TEST(TextLayout, FindsLinksOnEachOfTheirLines) {
  const TextLayout layout = LayOutText({.Text = "See <link=\"terms\">the terms of the harbour</link> today",
                                        .Size = 20,
                                        .Alignment = engine::TextAlignment::BottomLeft,
                                        .Box = {140, 0}});
  // A link that wraps is still one link with one range of characters, and has an area on each line
  // it touches. It begins after the 4 characters of "See " and is 24 long.
  ASSERT_EQ(layout.Links.size(), 1);
  EXPECT_EQ(layout.Links[0].Id, "terms");
  EXPECT_EQ(layout.Links[0].FirstCharacter, 4);
  EXPECT_EQ(layout.Links[0].Length, 24);
  ASSERT_GE(layout.Links[0].Areas.size(), 2);
  for (const engine::Rect& area : layout.Links[0].Areas) EXPECT_EQ(FindLink(layout, area.Center()), 0);
  // The first letter stands before the link, and -1 means that no link was hit.
  EXPECT_EQ(FindLink(layout, layout.Characters[0].Area.Center()), -1);
}

TEST(TextLayout, LettersMatchThePixelsOfTheScreen) {
  const TextLayout layout = LayOutText({.Text = "Sharp", .Size = 15, .Scale = 1.5f});
  for (const engine::TextVertex& vertex : layout.Meshes.front().Vertices) {
    // Positions are in units before scaling. Multiplied by the scale of 1.5 they have to be whole
    // pixels, or the letters would blur.
    EXPECT_NEAR(vertex.Position.x * 1.5f, std::round(vertex.Position.x * 1.5f), 0.001f);
    EXPECT_NEAR(vertex.Position.y * 1.5f, std::round(vertex.Position.y * 1.5f), 0.001f);
  }
}

TEST(TextLayout, AWindowThatIsDraggedThroughManySizesKeepsFewLetters) {
  std::set<const engine::Texture*> pages;
  for (int i = 0; i < 600; ++i) {
    for (const float size : {18, 24, 30, 44}) {
      // 600 scales from 0.4 to 0.999 with four sizes make 2,400 layouts. If each exact size kept
      // its own letters, the textures would pile up far beyond the three allowed below.
      const TextLayout layout =
          LayOutText({.Text = "Harbour 1234567890: Pinewood, Quay", .Size = size, .Scale = 0.4f + 0.001f * i});
      for (const engine::TextMesh& mesh : layout.Meshes) pages.insert(mesh.Texture.get());
    }
  }
  EXPECT_LE(pages.size(), 3u);
}

}  // namespace
