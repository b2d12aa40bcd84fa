/*
 * Checks how a tree of interface objects becomes draw lists, and what shape the mesh of a single
 * image takes. The canvas tests build boxes under the root, step the engine so that the lists are
 * brought up to date, and then compare either the readable string from Drawn or the root canvas's
 * own list. Counted stands in for a plain image and reports through two global counters, so a test
 * can tell whether a change was cheap as well as correct. The image tests need no step: they ask
 * an image for its mesh directly and measure it through Shape.
 */
#include <fmt/format.h>

#include "engine/animation/BoundClip.h"
#include "engine/graphics/Material.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/LayoutGroups.h"
#include "support/InterfaceTest.h"

namespace {

using engine::Canvas;
using engine::Color;
using engine::DrawStep;
using engine::Image;
using engine::ImageType;
using engine::MeshBuilder;
using engine::Vertex;
using testing::ElementsAre;

// Both counters are globals shared by the whole test program, so they hold the sum over all
// Counted objects and must be zeroed before a stretch that is to be measured.
int populated = 0;
int looked = 0;

/// Counts how often it is asked.
class Counted : public Image {
 public:
  // Counts one build of the mesh and leaves the building to Image, so what is drawn is the same as
  // for an ordinary image.
  void Populate(MeshBuilder& mesh) override {
    ++populated;
    Image::Populate(mesh);
  }
  // Const in the base class, which is one reason the counter lives outside the object.
  engine::Area Reach() const override {
    ++looked;
    return Image::Reach();
  }
  // Names Image as the base and no members of its own. Inherited fields are found through that
  // base, which is how a clip can address "Counted.Color.A".
  BOOST_DESCRIBE_CLASS(Counted, (Image), (), (), ())
};

class CanvasTest : public InterfaceTest {
 protected:
  // The counters outlive a fixture, so without this a test would start with the counts of the one
  // before it.
  void SetUp() override { populated = looked = 0; }

  // The position is relative to the parent: a child at 5, 5 in a panel at 100, 100 shows up as 105
  // 105 in Drawn.
  static Counted& Plain(SceneObject& parent, float x, float y, float width, float height) {
    return Box("Plain", parent, x, y, width, height).Object().AddComponent<Counted>();
  }
  // Covers the root canvas only; canvases nested in it or standing beside it keep lists of their
  // own. The reference follows later steps, so copy a value such as Version out before stepping if
  // it is to be compared.
  const engine::DrawList& List() const { return _root.GetComponent<Canvas>()->Drawing(); }
  /// What is drawn, back to front: "x y width height" on the screen for each quad, "|" between batches.
  static std::string Drawn() {
    std::string drawn;
    for (const DrawStep& step : engine::InterfaceDrawing()) {
      // A step covers only a range of its list's batches, so one list can appear in several steps
      // with another canvas drawn in between.
      for (std::uint32_t i = step.FirstBatch; i < step.FirstBatch + step.BatchCount; ++i) {
        const engine::DrawBatch& batch = step.List->Batches[i];
        if (!drawn.empty()) drawn += "| ";
        // Assumes six indices for each quad, two triangles. A mesh of any other make would be cut
        // up wrongly here.
        for (std::uint32_t index = batch.FirstIndex; index < batch.FirstIndex + batch.IndexCount; index += 6) {
          const auto at = [&](std::uint32_t corner) {
            return step.ToWorld * engine::Vector4(step.List->Vertices[step.List->Indices[corner]].Position, 1);
          };
          // The first index has to be the low corner and the third the one diagonally opposite, so
          // that their difference is width and height.
          const engine::Vector4 low = at(index);
          const engine::Vector4 size = at(index + 2) - low;
          drawn += fmt::format("{:g} {:g} {:g} {:g} ", low.x, low.y, size.x, size.y);
        }
      }
    }
    return drawn;
  }
};

TEST_F(CanvasTest, DrawsInTreeOrderWithFewBatches) {
  engine::Material gold;
  Plain(_root, 0, 0, 10, 10);
  SceneObject& panel = Plain(_root, 100, 100, 200, 200).Object();
  Plain(panel, 5, 5, 20, 20);
  // Another material cannot share a batch, so the gold box ends the first batch and the box after
  // it has to begin a third.
  Plain(_root, 50, 0, 30, 30).Material = &gold;
  Plain(_root, 60, 0, 40, 40);
  SceneObject& hidden = Plain(_root, 0, 0, 11, 11).Object();
  hidden.SetActive(false);
  // Lies outside the visible canvas and is missing from both expected strings, just as the
  // inactive box is missing from the first.
  Plain(_root, 2000, 0, 12, 12);
  _engine.Step();
  EXPECT_EQ(Drawn(), "0 0 10 10 100 100 200 200 105 105 20 20 | 50 0 30 30 | 60 0 40 40 ");
  // Moving the panel behind its siblings takes its child along. The gold box still splits the list
  // in the same two places, so there are three batches again, with the panel now in the last.
  panel.SetAsLastSibling();
  hidden.SetActive(true);
  _engine.Step();
  EXPECT_EQ(Drawn(), "0 0 10 10 | 50 0 30 30 | 60 0 40 40 0 0 11 11 100 100 200 200 105 105 20 20 ");
}

TEST_F(CanvasTest, CanvasesInsideOthersHaveTheirOwnLists) {
  Plain(_root, 0, 0, 1, 1);
  SceneObject& inner = Box("Inner", _root, 100, 0, 50, 50).Object();
  auto& canvas = inner.AddComponent<Canvas>();
  Plain(inner, 2, 0, 2, 2);
  // A sibling after the nested canvas, so the root's list has to be drawn in two parts with the
  // inner canvas between them.
  Plain(_root, 0, 0, 3, 3);
  SceneObject& other = SceneObject::New("Other");
  // A canvas outside the root. Its order of -1 puts it before everything else, although it was
  // created last.
  other.AddComponent<Canvas>().SortingOrder = -1;
  Plain(other, 0, 0, 4, 4);
  _engine.Step();
  EXPECT_EQ(Drawn(), "0 0 4 4 | 0 0 1 1 | 102 0 2 2 | 0 0 3 3 ");
  // Colouring something in the inner canvas must change that canvas's list alone; the root's
  // version number shows that its list was left as it was.
  const std::uint64_t version = List().Version;
  inner.Children()[0]->GetComponent<Image>()->Color = Color{1, 0, 0, 1};
  _engine.Step();
  EXPECT_EQ(List().Version, version);
  EXPECT_EQ(canvas.Drawing().Vertices[0].Color, engine::Color32(255, 0, 0));
  // With its own sorting the inner canvas leaves its place in the tree and goes last. No engine
  // step comes in between, so the order has to be worked out when the drawing is asked for.
  canvas.OverrideSorting = true;
  canvas.SortingOrder = 5;
  EXPECT_EQ(Drawn(), "0 0 4 4 | 0 0 1 1 | 0 0 3 3 | 102 0 2 2 ");
}

TEST_F(CanvasTest, GroupsAndTintsColourWithoutNewMeshes) {
  auto& group = Box("Group", _root, 0, 0, 100, 100).Object().AddComponent<engine::CanvasGroup>();
  Counted& graphic = Plain(group.Object(), 0, 0, 10, 10);
  graphic.Color = Color{1, 0.5f, 1, 0.5f};
  _engine.Step();
  EXPECT_EQ(populated, 1);
  group.Alpha = 0.5f;
  graphic.SetTint({0, 1, 1, 0.8f});
  _engine.Step();
  // Colour, tint and group alpha are multiplied. Green is 0.5 * 1, which gives 128; alpha is 0.5 *
  // 0.8 * 0.5 = 0.2, which gives 51; the tint's red of 0 removes red.
  EXPECT_EQ(List().Vertices[0].Color, engine::Color32(0, 128, 255, 51));
  // The last argument keeps alpha out of the fade: after the full second the colour is white, but
  // alpha is still the 0.8 set before.
  graphic.FadeTint({1, 1, 1, 1}, 1, false);
  _engine.Step(0.5);
  _engine.Step(0.5);
  EXPECT_EQ(graphic.Tint(), (Color{1, 1, 1, 0.8f}));
  // Something wholly transparent is dropped from the batches altogether. The mesh count of 1 below
  // covers every change since the first step.
  group.Alpha = 0;
  _engine.Step();
  EXPECT_TRUE(List().Batches.empty());
  EXPECT_EQ(populated, 1);
}

TEST_F(CanvasTest, AFadeThatIsCutOffLeavesNoHalfTint) {
  Counted& graphic = Plain(_root, 0, 0, 10, 10);
  graphic.SetTint({0, 0, 0, 1});
  graphic.FadeTint({1, 1, 1, 1}, 1);
  _engine.Step(0.5);
  // Starts while the tint fade is only halfway. The tint must still arrive at white, so a fade of
  // alpha may not freeze the other channels where they are.
  graphic.FadeAlpha(0, 1);
  _engine.Step(0.5);
  // The alpha fade has had half of its second here. Switching the object off has to take it to its
  // end, so alpha reads 0 afterwards and not 0.5.
  graphic.Object().SetActive(false);
  graphic.Object().SetActive(true);
  EXPECT_EQ(graphic.Tint(), (Color{1, 1, 1, 0}));
}

/// As games write them: with hooks of its own.
class Lamp : public Image {
 public:
  // Neither hook calls Image, so drawing and its removal must not depend on a derived class
  // passing the call on. The type is written engine::Color because plain Color means the member in
  // here.
  void OnEnable() override { Color = engine::Color{1, 1, 0, 1}; }
  void OnDisable() override { Color = engine::Color{0, 0, 0, 1}; }
};

TEST_F(CanvasTest, ClassesOfTheGameHaveTheirHooksForThemselves) {
  SceneObject& object = Box("Lamp", _root, 0, 0, 5, 5).Object();
  object.AddComponent<Lamp>();
  _engine.Step();
  EXPECT_EQ(Drawn(), "0 0 5 5 ");
  object.SetActive(false);
  _engine.Step();
  EXPECT_EQ(Drawn(), "");
  object.SetActive(true);
  // Destroyed right after being switched on again, with no step between, so the object must not
  // turn up in the next drawing.
  object.Destroy();
  _engine.Step();
  EXPECT_EQ(Drawn(), "");
}

TEST_F(CanvasTest, ClipsMoveAndFade) {
  engine::AnimationClip clip;
  const auto add = [&](const std::string& field, float from, float to) {
    engine::ClipCurve& curve = clip.Curves.emplace_back();
    // Two keys, at 0 and 1 second, so sampling at 0.5 gives the middle of both values.
    curve.Keys = {{0, from}, {1, to}};
    curve.Field = field;
  };
  add("Transform.AnchoredPosition.x", 0, 100);
  // Names the whole vector without a component, so the one curve sets width and height alike: both
  // become 20.
  add("Transform.SizeDelta", 10, 30);
  add("Counted.Color.A", 0, 1);
  // The clip refers to the class by name, so Counted is registered before the sampling.
  engine::RegisterComponents<Counted>();
  Counted& graphic = Plain(_root, 0, 7, 10, 10);
  _engine.Step();
  Sample(&clip, graphic.Object(), 0.5f);
  _engine.Step();
  // x is halfway from 0 to 100 and the size halfway from 10 to 30. y has no curve and keeps its 7.
  EXPECT_EQ(Drawn(), "50 7 20 20 ");
  EXPECT_EQ(List().Vertices[0].Color, engine::Color32(255, 255, 255, 128));
  EXPECT_THAT(_log.Messages(), testing::IsEmpty());
}

TEST_F(CanvasTest, MasksCutWhatTheyHold) {
  SceneObject& window = Box("Window", _root, 100, 100, 50, 40).Object();
  window.AddComponent<engine::Mask>();
  // Sticks out of the window below and to the right: it spans 110 to 210 across and 90 to 120 up,
  // while the window spans 100 to 150 and 100 to 140.
  SceneObject& inner = Box("Inner", window, 10, -10, 100, 30).Object();
  inner.AddComponent<engine::Mask>();
  Plain(inner, 0, 0, 500, 500);
  // Begins at 110 + 41 = 151, just past the window's right edge at 150, so it is left out and only
  // the six indices of the large box remain.
  Plain(inner, 41, 0, 10, 10);
  _engine.Step();
  ASSERT_EQ(List().Batches.size(), 1u);
  EXPECT_EQ(List().Batches[0].IndexCount, 6u);
  const engine::Rect canvas = _root.GetTransform().AsRect()->LocalRect();
  // The overlap of both masks runs from 110 to 150 and from 100 to 120, hence 40 x 20. The clip is
  // given in the canvas's local space, so the canvas's own corner is added to the screen position.
  EXPECT_EQ(List().Batches[0].Clip, (engine::Rect{110 + canvas.X, 100 + canvas.Y, 40, 20}));
}

TEST_F(CanvasTest, OnlyWhatIsInViewAndHasChangedCosts) {
  SceneObject& window = Box("Window", _root, 100, 100, 300, 400).Object();
  window.AddComponent<engine::Mask>();
  RectTransform& content = Box("Content", window, 0, 0, 300, 0);
  auto& column = content.Object().AddComponent<engine::VerticalLayoutGroup>();
  column.ExpandHeight = false;
  content.Object().AddComponent<engine::ContentSizeFitter>().VerticalFit =
      engine::ContentSizeFitter::Fit::PreferredSize;
  for (int i = 0; i < 10000; ++i) Plain(Box("Row", content.Object(), 0, 0, 300, 40).Object(), 0, 0, 40, 40);
  _engine.Step();
  ASSERT_EQ(content.Height(), 400000);
  // The window is 400 high and shows ten rows of 40. The bound leaves a little room, but building
  // even a small part of the 10000 rows would break it.
  EXPECT_LE(populated, 12);

  populated = looked = 0;
  const std::uint64_t version = List().Version;
  // A step in which nothing changed: it must neither write a new list nor ask any graphic for its
  // reach.
  _engine.Step();
  EXPECT_EQ(List().Version, version);
  EXPECT_EQ(looked, 0);

  // 200020 is 5000.5 rows of 40, so the window's edges cut through rows: nine whole ones and two
  // halves make eleven quads.
  content.SetAnchoredPosition({0, -200020});
  _engine.Step();
  EXPECT_EQ(List().Vertices.size() / 4, 11u);
  // The counters were last zeroed before the idle step, so these bounds cover that step and the
  // scrolling together.
  EXPECT_LE(populated, 11);
  EXPECT_EQ(looked, 0);

  populated = looked = 0;
  // Row 4995 is among the eleven in view, so its new colour has to cost exactly one mesh. The
  // bound of 64 lets some neighbours be asked for their reach, but by no means all rows.
  content.Object().Children()[4995]->Children()[0]->GetComponent<Image>()->Color = Color{1, 0, 0, 1};
  _engine.Step();
  EXPECT_EQ(populated, 1);
  EXPECT_LE(looked, 64);
}

// A mesh taken apart into triangles, for measuring its area and looking up what it shows at a
// point. Area adds up the triangles one by one, so overlapping ones count twice; a matching area
// therefore also speaks against overlaps.
struct Shape {
  float Area = 0;
  std::vector<std::array<Vertex, 3>> Triangles;

  explicit Shape(const MeshBuilder& mesh) {
    const std::vector<Vertex> corners = mesh.Triangles();
    for (std::size_t i = 0; i < corners.size(); i += 3) {
      Triangles.push_back({corners[i], corners[i + 1], corners[i + 2]});
      Area += std::abs(Twice(corners[i].Position, corners[i + 1].Position, corners[i + 2].Position)) / 2;
    }
  }
  // Twice the signed area in the x-y plane; the sign tells which way round the corners run.
  static float Twice(engine::Vector3 a, engine::Vector3 b, engine::Vector3 c) {
    return (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
  }
  /// The texture coordinates shown at a point, or none.
  std::optional<engine::Vector2> At(float x, float y) const {
    for (const auto& [a, b, c] : Triangles) {
      const engine::Vector3 point(x, y, 0);
      const float all = Twice(a.Position, b.Position, c.Position);
      // Each weight is the area opposite a corner divided by the whole. The sign of the winding
      // cancels out, so triangles of either direction work.
      const float first = Twice(point, b.Position, c.Position) / all;
      const float second = Twice(a.Position, point, c.Position) / all;
      const float third = 1 - first - second;
      // A flat triangle has already divided by zero above, and NaN passes the comparisons with 0,
      // so it needs its own check. Points on an edge have a weight of 0 and count as inside.
      if (all == 0 || first < 0 || second < 0 || third < 0) continue;
      return a.Coordinates * first + b.Coordinates * second + c.Coordinates * third;
    }
    return std::nullopt;
  }
};

TEST_F(CanvasTest, ImagesFillTheirRectangle) {
  engine::Sprite sprite(std::make_shared<engine::Texture>(40, 20));
  sprite.Border = {10, 5, 10, 5};
  Image& image = Box("Image", _root, 0, 0, 100, 60).Object().AddComponent<Image>();
  image.Sprite = &sprite;
  // Takes a fresh mesh on each call, so it always sees the settings made just before it.
  const auto expect = [&](float x, float y, float u, float v) {
    const std::optional<engine::Vector2> shown = Shape(image.Mesh()).At(x, y);
    ASSERT_TRUE(shown);
    EXPECT_NEAR(shown->x, u, 1e-4);
    EXPECT_NEAR(shown->y, v, 1e-4);
  };
  expect(25, 30, 0.25f, 0.5f);
  image.Kind = ImageType::Sliced;  // 10 left and right, 5 above and below keep their size
  expect(5, 30, 0.125f, 0.5f);
  expect(50, 57.5f, 0.5f, 0.875f);
  // The middle stretches from 10 to 90 across and shows u from 0.25 to 0.75. At 30 it is a quarter
  // of the way: 0.25 + 0.5 * 0.25 = 0.375.
  expect(30, 30, 0.375f, 0.5f);
  image.FillCenter = false;
  EXPECT_FLOAT_EQ(Shape(image.Mesh()).Area, 100 * 60 - 80 * 50);
  image.FillCenter = true;
  image.Kind = ImageType::Tiled;  // tiles of 20 x 10 between the borders
  // 35 is 25 past the left border, so 5 into the second tile of 20, a quarter of it. 10 is 5 past
  // the lower border, half of a tile of 10.
  expect(35, 10, 0.25f + 0.5f * 0.25f, 0.5f);
  expect(35, 30, 0.25f + 0.5f * 0.25f, 0.5f);
  EXPECT_FLOAT_EQ(Shape(image.Mesh()).Area, 6000);
  image.Kind = ImageType::Simple;
  image.PreserveAspect = true;
  // The sprite is twice as wide as high, so at a width of 100 it is 50 high. The 10 left over are
  // shared above and below, which leaves the point at height 4 empty.
  EXPECT_FLOAT_EQ(Shape(image.Mesh()).Area, 100 * 50);
  EXPECT_FALSE(Shape(image.Mesh()).At(50, 4));
  image.SetNativeSize();
  EXPECT_EQ(image.GetRect().Size(), Vector2(40, 20));
}

TEST_F(CanvasTest, FilledImagesShowTheirShare) {
  using engine::FillMethod;
  struct Case {
    FillMethod Method;
    int Origin;
    bool Clockwise;
    float Amount;
    float Area;
    Vector2 Inside;
    Vector2 Outside;
  };
  // The rectangle is 100 x 80, so Area is Amount * 8000. The case with 0.875 lacks 1000, half of a
  // 50 x 40 quarter: the cut runs to the rectangle's corner and not at a true 45 degrees. A full
  // image has no empty point within it, so its Outside lies beyond the edge.
  const std::vector<Case> cases{{FillMethod::Horizontal, 0, true, 0.3f, 2400, {29, 40}, {31, 40}},
                                {FillMethod::Horizontal, 1, true, 0.3f, 2400, {71, 40}, {69, 40}},
                                {FillMethod::Vertical, 1, true, 0.25f, 2000, {50, 61}, {50, 59}},
                                {FillMethod::Radial360, 2, true, 0.25f, 2000, {75, 60}, {25, 60}},
                                {FillMethod::Radial360, 2, false, 0.25f, 2000, {25, 60}, {75, 60}},
                                {FillMethod::Radial360, 0, true, 0.875f, 7000, {60, 70}, {55, 5}},
                                {FillMethod::Radial360, 1, true, 1, 8000, {50, 5}, {-1, 0}},
                                {FillMethod::Radial180, 0, true, 0.5f, 4000, {10, 10}, {90, 10}},
                                {FillMethod::Radial90, 0, false, 0.5f, 4000, {90, 10}, {10, 70}},
                                {FillMethod::Radial90, 2, true, 0, 0, {}, {50, 50}}};
  for (const Case& item : cases) {
    SCOPED_TRACE(fmt::format("method {} origin {} amount {}", static_cast<int>(item.Method), item.Origin, item.Amount));
    Image& image = Box("Bar", _root, 0, 0, 100, 80).Object().AddComponent<Image>();
    image.Kind = ImageType::Filled;
    image.FillMethod = item.Method;
    image.FillOrigin = item.Origin;
    image.FillClockwise = item.Clockwise;
    image.FillAmount = item.Amount;
    const Shape shape(image.Mesh());
    EXPECT_NEAR(shape.Area, item.Area, 1);
    // With an amount of 0 no point may be covered, so the last case expects nothing at Inside
    // either.
    EXPECT_EQ(shape.At(item.Inside.x, item.Inside.y).has_value(), item.Area > 0);
    EXPECT_FALSE(shape.At(item.Outside.x, item.Outside.y));
  }
}

}  // namespace
