/*
 * Checks where layout groups, fitters, anchors and the canvas scaler put rectangles. A test builds
 * boxes under _root, lets the layout run through a Step or RebuildLayout, and compares places
 * written as text with numbers worked out by hand. PlacesIn reads the children in sibling order,
 * and Element makes a child with known wishes for its size. Text heights are compared with a
 * measured line rather than with fixed numbers.
 */
#include <fmt/format.h>

#include "engine/scene/Scenes.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/Text.h"
#include "support/InterfaceTest.h"

namespace {

using engine::Anchoring;
using engine::ContentSizeFitter;
using engine::GridLayoutGroup;
using engine::HorizontalLayoutGroup;
using engine::LayoutElement;
using engine::Padding;
using engine::VerticalLayoutGroup;
using testing::ElementsAre;

// Holds the helpers that turn rectangles into comparable text and make children with preferred
// sizes.
class LayoutTest : public InterfaceTest {
 protected:
  /// "x y width height" from the top left corner of the parent, as designers count.
  static std::string PlaceOf(const RectTransform& rect) {
    // LocalRect counts from the rectangle's own pivot with y upwards, so the parent's edges have
    // to be taken off and the vertical axis turned over. A centred 40 x 20 child in a 200 x 100
    // parent lies 100 - 20 = 80 from the left and 50 - 10 = 40 from the top.
    const engine::Rect parent = rect.ParentRect()->LocalRect();
    const engine::Rect own = rect.LocalRect();
    const Vector2 place(rect.LocalPosition());
    return fmt::format("{:g} {:g} {:g} {:g}", place.x + own.X - parent.X, parent.YMax() - place.y - own.YMax(),
                       own.Width, own.Height);
  }
  static std::vector<std::string> PlacesIn(const SceneObject& parent) {
    std::vector<std::string> places;
    // Inactive children and those that ignore the layout are listed as well. The children must
    // have rectangles, since AsRect is dereferenced unchecked.
    for (const SceneObject* child : parent.Children()) places.push_back(PlaceOf(*child->GetTransform().AsRect()));
    return places;
  }
  static LayoutElement& Element(SceneObject& parent, float preferredWidth, float preferredHeight) {
    // The box itself is 10 x 10. A group that does not control an axis leaves it at that, whatever
    // the element prefers.
    LayoutElement& element = Box("Element", parent, 0, 0, 10, 10).Object().AddComponent<LayoutElement>();
    element.PreferredWidth = preferredWidth;
    element.PreferredHeight = preferredHeight;
    return element;
  }
};

TEST_F(LayoutTest, RectanglesFollowTheirParent) {
  struct Case {
    Anchoring Given;
    std::string Place;
  };
  // A size is the span between the anchors plus SizeDelta, and the pivot is what AnchoredPosition
  // moves. In the third case 200 - 30 = 170 wide leaves 15 on both sides, and the shift by 5 makes
  // the left one 20. In the last the right edge is at 200 - 4 = 196, so the left one is at 146,
  // and the top is 100 - 6 - 25 = 69 down.
  const std::vector<Case> cases{
      {{.SizeDelta = {40, 20}}, "80 40 40 20"},
      {{.AnchorMin = {0, 0}, .AnchorMax = {1, 1}, .SizeDelta = {0, 0}}, "0 0 200 100"},
      {{.AnchorMin = {0, 0}, .AnchorMax = {1, 1}, .AnchoredPosition = {5, 0}, .SizeDelta = {-30, -10}}, "20 5 170 90"},
      {{.AnchorMin = {0, 1},
        .AnchorMax = {1, 1},
        .Pivot = {0.5f, 1},
        .AnchoredPosition = {0, -8},
        .SizeDelta = {-20, 30}},
       "10 8 180 30"},
      {{.AnchorMin = {1, 0}, .AnchorMax = {1, 0}, .Pivot = {1, 0}, .AnchoredPosition = {-4, 6}, .SizeDelta = {50, 25}},
       "146 69 50 25"}};
  // Starts at half the size that the expected places are written for.
  RectTransform& parent = Box("Parent", _root, 300, 200, 100, 50);
  std::vector<RectTransform*> rects;
  for (const Case& item : cases) {
    rects.push_back(SceneObject::New("Child", &parent.Object()).GetTransform().AsRect());
    rects.back()->SetAnchoring(item.Given);
  }
  // Resized after the children are anchored, so the places are right only if the children follow
  // their parent.
  parent.SetSizeDelta({200, 100});
  for (std::size_t i = 0; i < cases.size(); ++i) EXPECT_EQ(PlaceOf(*rects[i]), cases[i].Place) << i;

  // An overlay's world is the screen.
  const auto corners = rects[1]->WorldCorners();
  // The corners run from the lower left up, across and down. The parent grew from its lower left
  // corner, which stayed at 300, 200.
  EXPECT_EQ(corners[0], engine::Vector3(300, 200, 0));
  EXPECT_EQ(corners[1], engine::Vector3(300, 300, 0));
  EXPECT_EQ(corners[2], engine::Vector3(500, 300, 0));
  EXPECT_EQ(corners[3], engine::Vector3(500, 200, 0));
  // Local points count from the pivot, here the middle at 400, 250: 310 - 400 = -90 and 220 - 250
  // = -30.
  EXPECT_EQ(*ScreenToLocal(*rects[1], {310, 220}), Vector2(-90, -30));

  RectTransform& stretched = *rects[2];
  // The anchors stay stretched over 200, so a width of 100 means a SizeDelta of -100.
  stretched.SetSize(engine::Horizontal, 100);
  EXPECT_EQ(stretched.Size(), Vector2(100, 90));
  // The offsets are the distances of the lower left and upper right corners from their anchors.
  // They leave 200 - 10 - 30 = 160 by 100 - 20 - 40 = 40, with 40 free at the top.
  stretched.SetOffsetMin({10, 20});
  stretched.SetOffsetMax({-30, -40});
  EXPECT_EQ(PlaceOf(stretched), "10 40 160 40");
  EXPECT_EQ(stretched.OffsetMin(), Vector2(10, 20));
}

TEST_F(LayoutTest, MovedToAnotherParentItKeepsItsPlaceOnTheScreen) {
  RectTransform& first = Box("First", _root, 100, 100, 200, 200);
  RectTransform& second = Box("Second", _root, 500, 50, 400, 400);
  RectTransform& child = Box("Child", first.Object(), 20, 30, 50, 50);
  child.SetPivot({0.5f, 0.5f});
  // Taken after the pivot is set, because Position is the place of the pivot.
  const engine::Vector3 place = child.Position();
  child.Object().SetParent(&second.Object());
  EXPECT_EQ(child.Position(), place);
  EXPECT_EQ(child.Size(), Vector2(50, 50));
  // A popup is scaled to nothing when it begins to open; what it is given by then shows later.
  first.SetLocalScale({0, 0, 1});
  // Under a scale of zero no local position could keep the place on the screen. The child ends on
  // its parent's pivot with a scale of 1, so it is visible once the parent grows back.
  child.Object().SetParent(&first.Object());
  first.SetLocalScale({1, 1, 1});
  EXPECT_EQ(child.Position(), first.Position());
  EXPECT_EQ(child.LocalScale(), engine::Vector3(1));
}

// Groups expand on both axes unless told otherwise. In the first case the three slots are 258 / 3
// = 86 wide and start 92 apart, with the 10 wide children at their upper left. With controlled
// sizes the rest of 258 - 150 = 108 gives 36 more to each: 76, 96 and 86.
TEST_F(LayoutTest, LinesShareTheirRoom) {
  struct Case {
    const char* Name;
    std::function<void(HorizontalLayoutGroup&)> Set;
    std::vector<std::string> Places;
  };
  // 300 x 100; padding 10 left, 20 right, 5 top, 15 bottom; spacing 6: there is room for widths of 258 and for 80 in
  // height. The three are 10 x 10, prefer 40 x 30, 60 x 20 and 50 x 90, and need widths of 20.
  const std::vector<Case> cases{
      {"own sizes, spread out", [](HorizontalLayoutGroup&) {}, {"10 5 10 10", "102 5 10 10", "194 5 10 10"}},
      {"own sizes, together in the middle",
       [](HorizontalLayoutGroup& group) {
         // Without expansion the row is 3 * 10 + 2 * 6 = 42 wide. Centred in the inner 270 it
         // starts at 10 + 114 = 124, and (80 - 10) / 2 = 35 below the padding gives 40.
         group.ExpandWidth = false;
         group.ExpandHeight = false;
         group.ChildAlignment = engine::ChildAlignment::MiddleCenter;
       },
       {"124 40 10 10", "140 40 10 10", "156 40 10 10"}},
      {"preferred sizes at the lower right",
       [](HorizontalLayoutGroup& group) {
         // The preferred widths and two gaps make 162, so the row starts at 10 + 270 - 162 = 118.
         // Heights end at the lower edge, 85 from the top; the third prefers 90 and is cut to 80.
         group.ControlWidth = group.ControlHeight = true;
         group.ExpandWidth = group.ExpandHeight = false;
         group.ChildAlignment = engine::ChildAlignment::LowerRight;
       },
       {"118 55 40 30", "164 65 60 20", "230 5 50 80"}},
      {"the rest in equal shares",
       [](HorizontalLayoutGroup& group) { group.ControlWidth = group.ControlHeight = true; },
       {"10 5 76 80", "92 5 96 80", "194 5 86 80"}},
      {"the rest to those who want it",
       [](HorizontalLayoutGroup& group) {
         group.ControlWidth = true;
         // With expansion off, the rest is divided by FlexibleWidth alone.
         group.ExpandWidth = false;
         for (const SceneObject* child : group.Object().Children()) {
           child->GetComponent<LayoutElement>()->FlexibleWidth = child->SiblingIndex() == 0 ? 0.0f : 1.0f;
         }
         // The weights are now 0, 1 and 2, so the rest of 108 comes in parts of 36: the widths are
         // 40, 60 + 36 = 96 and 50 + 72 = 122.
         group.Object().Children()[2]->GetComponent<LayoutElement>()->FlexibleWidth = 2;
       },
       {"10 5 40 10", "56 5 96 10", "158 5 122 10"}},
      {"too little room",
       [](HorizontalLayoutGroup& group) {
         group.ControlWidth = true;
         // They need 60 + 12 + 30 = 102 and prefer 150 + 12 + 30 = 192. At 147 each gets half the
         // way from its minimum to its preferred width: 30, 40 and 35.
         group.GetRect().SetSize(engine::Horizontal, 147);  // halfway between what they need and prefer
       },
       {"10 5 30 10", "46 5 40 10", "92 5 35 10"}},
  };
  for (const Case& item : cases) {
    SCOPED_TRACE(item.Name);
    RectTransform& rect = Box("Group", _root, 50, 50, 300, 100);
    auto& group = rect.Object().AddComponent<HorizontalLayoutGroup>();
    group.Padding = Padding{.Left = 10, .Right = 20, .Top = 5, .Bottom = 15};
    group.Spacing = 6;
    Element(rect.Object(), 40, 30).MinWidth = 20;
    Element(rect.Object(), 60, 20).MinWidth = 20;
    Element(rect.Object(), 50, 90).MinWidth = 20;
    // Runs after the children are added, because one case sets values on them, and before the Step
    // that lays them out.
    item.Set(group);
    _engine.Step();
    EXPECT_EQ(PlacesIn(rect.Object()), item.Places);
  }
}

TEST_F(LayoutTest, NestedGroupsGrowWithWhatTheyHold) {
  // A fitted column of two rows; the second row holds a stretched box with a group of its own.
  RectTransform& column = Box("Column", _root, 0, 0, 200, 0);
  auto& vertical = column.Object().AddComponent<VerticalLayoutGroup>();
  vertical.Padding = Padding{.Left = 10, .Right = 10, .Top = 20, .Bottom = 30};
  vertical.Spacing = 5;
  vertical.ControlWidth = vertical.ControlHeight = true;
  // The two rows keep their preferred heights instead of sharing out what is left. The fitter then
  // makes the column exactly as high as they need.
  vertical.ExpandHeight = false;
  column.Object().AddComponent<ContentSizeFitter>().VerticalFit = ContentSizeFitter::Fit::PreferredSize;

  RectTransform& row = Box("Row", column.Object(), 0, 0, 0, 0);
  auto& horizontal = row.Object().AddComponent<HorizontalLayoutGroup>();
  horizontal.Padding = Padding{.Left = 4, .Right = 4, .Top = 4, .Bottom = 4};
  horizontal.Spacing = 2;
  horizontal.ControlWidth = horizontal.ControlHeight = true;
  LayoutElement& icon = Element(row.Object(), 32, 32);
  icon.FlexibleWidth = 0;
  // With expansion off the icon keeps its 32, and the element beside it takes the rest: 180 - 8 -
  // 2 - 32 = 138.
  horizontal.ExpandWidth = false;
  Element(row.Object(), 50, 20).FlexibleWidth = 1;

  LayoutElement& second = Element(column.Object(), 0, 60);
  // No group places this box directly: it follows "second" through its anchors. The group in it
  // can divide the 60 into 30 and 30 only after the column has given "second" its size.
  RectTransform& inside = *SceneObject::New("Inside", &second.Object()).GetTransform().AsRect();
  inside.SetAnchoring({.AnchorMin = {0, 0}, .AnchorMax = {1, 1}, .SizeDelta = {0, 0}});
  auto& inner = inside.Object().AddComponent<VerticalLayoutGroup>();
  inner.ControlWidth = inner.ControlHeight = true;
  Element(inside.Object(), 10, 10);
  Element(inside.Object(), 10, 10);

  _engine.Step();
  EXPECT_EQ(column.Height(), 20 + 40 + 5 + 60 + 30);
  EXPECT_THAT(PlacesIn(column.Object()), ElementsAre("10 20 180 40", "10 65 180 60"));
  EXPECT_THAT(PlacesIn(row.Object()), ElementsAre("4 4 32 32", "38 4 138 32"));
  EXPECT_THAT(PlacesIn(inside.Object()), ElementsAre("0 0 180 30", "0 30 180 30"));

  // The row becomes 50 + 8 = 58 high.
  icon.PreferredHeight = 50;
  column.SetSize(engine::Horizontal, 300);
  Element(column.Object(), 0, 15);
  // Takes effect at once, without a Step, and also reaches the stretched group: 300 - 20 = 280
  // wide.
  RebuildLayout(column);
  EXPECT_EQ(column.Height(), 20 + 58 + 5 + 60 + 5 + 15 + 30);
  EXPECT_THAT(PlacesIn(inside.Object()), ElementsAre("0 0 280 30", "0 30 280 30"));

  // A child that is switched off takes its spacing with it: 60 and one 5 are gone. IgnoreLayout
  // below has the same effect on an active child.
  second.Object().SetActive(false);
  _engine.Step();
  EXPECT_EQ(column.Height(), 20 + 58 + 5 + 15 + 30);
  second.Object().SetActive(true);
  second.IgnoreLayout = true;
  _engine.Step();
  EXPECT_EQ(column.Height(), 20 + 58 + 5 + 15 + 30);
}

TEST_F(LayoutTest, FittersGrowWithTheLinesOfAText) {
  RectTransform& frame = Box("Frame", _root, 0, 0, 0, 0);
  auto& group = frame.Object().AddComponent<VerticalLayoutGroup>();
  group.Padding = Padding{.Left = 10, .Right = 10, .Top = 5, .Bottom = 5};
  group.ControlWidth = group.ControlHeight = true;
  auto& fitter = frame.Object().AddComponent<ContentSizeFitter>();
  fitter.HorizontalFit = fitter.VerticalFit = ContentSizeFitter::Fit::PreferredSize;
  auto& text = SceneObject::New("Text", &frame.Object()).AddComponent<engine::Text>();
  text.Value = "Coal";
  // Measured rather than written down, so the test does not depend on the size of the font.
  const Vector2 line = engine::MeasureText({.Text = "Coal"});
  _engine.Step();
  EXPECT_EQ(frame.Size(), line + Vector2(20, 10));
  text.Value = "Coal\nCoal";
  _engine.Step();
  EXPECT_EQ(text.GetRect().Size(), Vector2(line.x, 2 * line.y));
  EXPECT_EQ(frame.Height(), 2 * line.y + 10);

  // With a width that holds one of the words, the other goes to the next line.
  fitter.HorizontalFit = ContentSizeFitter::Fit::Unconstrained;
  // The padding of 20 is added on top, which leaves the text one and a half words of width.
  frame.SetSize(engine::Horizontal, line.x * 1.5f + 20);
  text.Value = "Coal Coal";
  _engine.Step();
  EXPECT_EQ(frame.Height(), 2 * line.y + 10);
  // The frame is now wide enough for both words and the space between them, so the height falls
  // back to one line.
  frame.SetSize(engine::Horizontal, line.x * 3);
  _engine.Step();
  EXPECT_EQ(frame.Height(), line.y + 10);
}

TEST_F(LayoutTest, GridsWrap) {
  struct Case {
    const char* Name;
    std::function<void(GridLayoutGroup&)> Set;
    std::vector<std::string> Places;
    float Height;
  };
  // 5 cells of 40 x 20, spacing 10 and 5, in a width of 160 with padding 5: three fit side by side.
  const std::vector<Case> cases{{"row by row",
                                 [](GridLayoutGroup&) {},
                                 {"5 5 40 20", "55 5 40 20", "105 5 40 20", "5 30 40 20", "55 30 40 20"},
                                 55},
                                {"two columns, from the right",
                                 [](GridLayoutGroup& grid) {
                                   // No count is given here or in the next case; both rely on the
                                   // default of two. Three rows need 5 + 3 * 20 + 2 * 5 + 5 = 80.
                                   grid.ConstraintKind = GridLayoutGroup::Constraint::FixedColumnCount;
                                   // The first cell goes to the right column. The block itself
                                   // stays at the left, since ChildAlignment is unchanged, so its
                                   // columns are at 5 and 55.
                                   grid.StartCorner = GridLayoutGroup::Corner::UpperRight;
                                 },
                                 {"55 5 40 20", "5 5 40 20", "55 30 40 20", "5 30 40 20", "55 55 40 20"},
                                 80},
                                {"column by column in two rows, centred",
                                 [](GridLayoutGroup& grid) {
                                   grid.ConstraintKind = GridLayoutGroup::Constraint::FixedRowCount;
                                   grid.StartAxis = engine::Vertical;
                                   // Five cells in two rows make three columns, 3 * 40 + 2 * 10 =
                                   // 140 wide. The inner width is 150, so centring adds 5 to the
                                   // padding.
                                   grid.ChildAlignment = engine::ChildAlignment::UpperCenter;
                                 },
                                 {"10 5 40 20", "10 30 40 20", "60 5 40 20", "60 30 40 20", "110 5 40 20"},
                                 55}};
  for (const Case& item : cases) {
    SCOPED_TRACE(item.Name);
    RectTransform& rect = Box("Grid", _root, 0, 0, 160, 10);
    auto& grid = rect.Object().AddComponent<GridLayoutGroup>();
    grid.CellSize = {40, 20};
    grid.Spacing = {10, 5};
    grid.Padding = Padding{5, 5, 5, 5};
    // Replaces the height of 10 given above, so the expected height shows how many rows the grid
    // counted.
    rect.Object().AddComponent<ContentSizeFitter>().VerticalFit = ContentSizeFitter::Fit::PreferredSize;
    for (int i = 0; i < 5; ++i) Box("Cell", rect.Object(), 0, 0, 1, 1);
    item.Set(grid);
    _engine.Step();
    EXPECT_EQ(PlacesIn(rect.Object()), item.Places);
    EXPECT_EQ(rect.Height(), item.Height);
  }
}

TEST_F(LayoutTest, CanvasesKeepTheirReferenceSize) {
  auto& scaler = _root.AddComponent<engine::CanvasScaler>();
  scaler.ReferenceSize = {500, 400};
  const RectTransform& rect = *_root.GetTransform().AsRect();
  // The width decides by default: 1000 / 500 gives a scale of 2, and the height is 600 / 2 = 300.
  // The new size can be read without a Step.
  EXPECT_EQ(rect.Size(), Vector2(500, 300));
  // Now the height decides: 600 / 400 = 1.5, and 1000 / 1.5 = 666.667.
  scaler.Match = 1;
  EXPECT_EQ(rect.Height(), 400);
  EXPECT_NEAR(rect.Width(), 666.667, 0.01);
  engine::Screen::SetSize(2000, 800);
  _engine.Step();
  // The scale is 800 / 400 = 2. It also applies to what lies on the canvas: the corner at 10, 10
  // is at 20, 20 on the screen.
  EXPECT_EQ(rect.Size(), Vector2(1000, 400));
  EXPECT_EQ(rect.Position(), engine::Vector3(1000, 400, 0));
  RectTransform& corner = Box("Corner", _root, 10, 10, 20, 20);
  EXPECT_EQ(corner.Position(), engine::Vector3(20, 20, 0));
}

TEST_F(LayoutTest, ScenesDescribeRectangles) {
  // Has to be written before Load, which finds the scene by its name.
  _folder.Write("scenes/Panel.json",
                R"({"Objects": [{"Name": "Canvas", "Components": [{"Type": "Canvas"}], "Children": [
      {"Name": "Panel", "Rect": {"AnchorMin": [0, 0], "AnchorMax": [1, 1], "SizeDelta": [-100, -100]},
       "Components": [{"Type": "VerticalLayoutGroup", "Padding": {"Left": 5}, "Spacing": 3, "ControlHeight": true,
                       "ExpandHeight": false}],
       "Children": [
         {"Name": "Icon", "Components": [{"Type": "Image", "Color": "#FF0000"}]},
         {"Name": "Title", "Components": [{"Type": "LayoutElement", "PreferredHeight": 40}]}]}]}]})");
  engine::Scene& scene = _engine.GetScenes().Load("Panel");
  _engine.Step();
  // Stretched over the 1000 x 600 screen and 100 smaller on both axes.
  EXPECT_EQ(scene.Find("Panel")->GetTransform().AsRect()->Size(), Vector2(900, 500));
  // The icon has no wish for a height and gets 0, so the title follows after the spacing of 3. The
  // width is not controlled and stays at the default 100.
  EXPECT_THAT(PlacesIn(*scene.Find("Panel")), ElementsAre("5 0 100 0", "5 3 100 40"));
}

}  // namespace
