/*
 * Runs list layouts, their size fitters and row animations on a small scene without the game, and
 * compares the rows in view with expected numbers. The fixture registers the component types,
 * writes two resources of its own and instantiates the list from them. Tests then change a list's
 * data, step some frames so that layout and animation catch up, and read the rows from the top
 * down. TearDown rejects leftover faults, so a test that provokes one checks it and then clears
 * the log.
 */
#include "app/startup/RegisterApp.h"
#include "engine/RegisterEngine.h"
#include "support/InterfaceTest.h"
#include "ui/framework/animation/AnimatorEventDispatcher.h"
#include "ui/framework/animation/SimpleAnimation.h"
#include "ui/framework/lists/DynamicVirtualLayout.h"
#include "ui/framework/lists/PrefabProvider.h"
#include "ui/framework/texts/NumberExtensions.h"
#include "utils/layout/LayoutAnimator.h"
#include "utils/layout/LayoutAnimatorPooled.h"

using engine::Ref;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

class NumberRow : public engine::Component, public IVirtualLayoutElement<int> {
 public:
  int Number = 0;
  void Init(const int& number) override { Number = number; }
  // Numbers from 10000 on match no prefab, which lets a test provoke the missing-prefab fault.
  bool IsHandled(const int& number) const override { return number < 10000; }
  BOOST_DESCRIBE_CLASS(NumberRow, (), (), (), ())
};

class NumberList : public engine::Component {
 public:
  DynamicVirtualLayout<NumberRow, int> Layout;
  PrefabProvider<NumberRow> Provider;
  BOOST_DESCRIBE_CLASS(NumberList, (), (Layout, Provider), (), ())
};

/// A list 400 high whose rows are 100 high and 10 apart.
class ListsTest : public InterfaceTest {
 protected:
  ListsTest() {
    // Types come first: Row.json and List.json name NumberRow and NumberList, which cannot be
    // loaded before they are registered. Row has to be written before List is loaded, since List
    // refers to it as a prefab.
    engine::RegisterEngine();
    RegisterApp();
    engine::RegisterComponents<NumberRow, NumberList>();
    _engine.GetResources().AddFolder("templates", "content/resources/templates");
    _engine.GetResources().AddFolder("animators", "content/resources/animators");
    _engine.GetResources().AddFolder("Sprites", "content/resources/Sprites");
    _folder.Write("resources/Row.json",
                  R"({"Objects": [{"Template": "templates/lists/Element", "Components": [{"Type": "NumberRow"}]}]})");
    _folder.Write("resources/List.json", R"({"Objects": [{"Name": "Holder", "Rect": {},
      "Components": [{"Type": "NumberList",
        "Layout": {"_content": "#Content", "_viewport": "#Viewport", "_scrollRect": "#List", "_sizeFitter": "#Content",
                   "_retainScroll": true, "_visualsHandler": {"_visualsParent": "#Visuals", "_prefabs": ["Row"]}},
        "Provider": {"_prefabs": [{"Element": "row", "Prefab": "Row"}]}}],
      "Children": [{"Name": "List", "Template": "templates/lists/VerticalList", "Children": [
        {"Name": "Viewport", "Children": [{"Name": "Content"}, {"Name": "Visuals"}]}]}]}]})");
    _list = &engine::Instantiate(_engine.GetResources().Load<NumberList>("List"), &_root);
    _row = _engine.GetResources().Load<NumberRow>("Row");
  }
  void TearDown() override { EXPECT_THAT(_log.Faults(), IsEmpty()); }

  void Step(int frames) {
    for (int frame = 0; frame < frames; ++frame) _engine.Step();
  }
  RectTransform& Content() { return *_list->Layout.ScrollRect()->Content; }

  /// The rows that are shown, from the top down.
  std::vector<int> ShownRows() {
    std::vector<Ref<NumberRow>> rows = _root.GetComponentsInChildren<NumberRow>();
    // y grows upwards, so the largest comes first.
    std::ranges::sort(rows, std::greater(), [](const auto& row) { return row->GetTransform().Position().y; });
    std::vector<int> numbers;
    for (const auto& row : rows) numbers.push_back(row->Number);
    return numbers;
  }

  Ref<NumberList> _list;
  Ref<NumberRow> _row;
};

TEST_F(ListsTest, ALongListKeepsOnlyTheRowsInView) {
  auto& layout = _list->Layout;
  layout.Init(_list->Object());
  std::vector<int> numbers;
  // 1000 values go in, descending and each twice. The layout sorts them and drops the duplicates,
  // leaving 500 rows: 500 * 110 - 10 = 54990, as the last row has no gap below it.
  for (int number = 499; number >= 0; --number) numbers.insert(numbers.end(), 2, number);
  layout.Set(numbers);
  EXPECT_EQ(layout.ContentSize().y, 500 * 110 - 10);
  Step(1);
  EXPECT_THAT(ShownRows(), ElementsAre(0, 1, 2, 3));
  const Ref<NumberRow> first = layout.TryGetElementVisual(0);

  layout.ScrollTo(250);
  Step(1);
  // Row 250 begins at 250 * 110 = 27500, and scrolling stops half a gap earlier, at 27495. The
  // view then ends at 27895, which cuts through row 253, the last one shown.
  EXPECT_EQ(layout.ScrollPosition().y, 250 * 110 - 5);
  EXPECT_THAT(ShownRows(), ElementsAre(250, 251, 252, 253));
  EXPECT_GE(first->Number, 250) << "visuals are used again";
  // Out of view, an element has no visual but keeps its rectangle.
  EXPECT_FALSE(layout.TryGetElementVisual(0));
  EXPECT_TRUE(layout.TryGetElementRect(0, false));

  layout.Remove(251);
  Step(1);
  EXPECT_THAT(ShownRows(), ElementsAre(250, 252, 253, 254));
}

TEST_F(ListsTest, WhatIsInViewStaysThereWhenARowComesAbove) {
  auto& layout = _list->Layout;
  layout.Init(_list->Object());
  layout.Set({10, 20, 30, 40, 50, 60, 70, 80, 90});
  layout.ScrollTo(40);
  Step(1);
  const float before = layout.ScrollPosition().y;

  // A row below the view and a value already present leave the position alone. 15 goes in above,
  // so the position grows by one row and its gap, 110, and the same rows stay in sight.
  layout.Add(85);
  layout.Add(20);
  EXPECT_EQ(layout.ScrollPosition().y, before);
  layout.Add(15);
  EXPECT_EQ(layout.ScrollPosition().y, before + 110);
  Step(1);
  EXPECT_THAT(ShownRows(), ElementsAre(40, 50, 60, 70));

  layout.Add(10000);
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("No prefab that handles passed data available. Data: 10000")));
  _log.Clear();
}

TEST_F(ListsTest, AnimatedRowsGlideFadeAndAreUsedAgain) {
  LayoutAnimatorPooled<NumberRow, int> rows(Content(), _row);
  rows.SetInstances({1, 2, 3, 4, 5, 6, 7, 8});
  EXPECT_FALSE(rows.IsEmpty());
  Step(3);
  EXPECT_THAT(ShownRows(), ElementsAre(1, 2, 3, 4));
  EXPECT_FALSE(rows.InteractionBehaviour->GetComponent<engine::CanvasGroup>()->Interactable);
  Step(20);
  EXPECT_FALSE(rows.IsAnyAnimationActive());

  // 1 leaves and 3 moves before 2. Row 5 is already created for the place that becomes free, so
  // five rows exist while 1 still fades.
  rows.SetInstances({3, 2, 4, 5, 6, 7, 8});
  Step(4);
  EXPECT_THAT(ShownRows(), ElementsAre(1, 2, 3, 4, 5)) << "nothing moves while one fades out";
  Step(60);
  EXPECT_THAT(ShownRows(), ElementsAre(3, 2, 4, 5));

  // Seven rows are 7 * 110 - 10 = 760 high, so 360 is the furthest scroll in a view of 400. Row 5,
  // in fourth place from 330 to 430, is still partly visible.
  Content().SetAnchoredPosition({0, 360});
  Step(60);
  EXPECT_THAT(ShownRows(), ElementsAre(5, 6, 7, 8));
  EXPECT_EQ(rows.VisualParent->Object().Children().size(), 5u);

  rows.RemoveInstance(1);
  rows.RemoveAllInstances();
  Step(1);
  EXPECT_TRUE(rows.IsEmpty());
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("Instance does not exists with the given data=1")));
  _log.Clear();
}

TEST_F(ListsTest, AShortListKeepsAnElementForEachItem) {
  LayoutAnimator<NumberRow, int> rows(Content(), _row);
  const Ref<NumberRow> first = rows.AddInstance(1);
  rows.AddInstance(2);
  rows.AddInstance(3);
  Step(60);
  EXPECT_THAT(ShownRows(), ElementsAre(1, 2, 3));
  rows.RemoveInstance(1);
  Step(60);
  // The element handed out for 1 before is kept after its removal, and the very same object comes
  // back.
  EXPECT_EQ(rows.AddInstance(1), first);
  Step(90);
  EXPECT_THAT(ShownRows(), ElementsAre(2, 3, 1)) << "it comes back as the last one";
  rows.RemoveInstance(4);
  EXPECT_THAT(_log.Faults(), ElementsAre("[LayoutAnimator] Instance does not exists with the given data=4"));
  _log.Clear();
}

TEST_F(ListsTest, FittersMeasureWhatTakesPartInTheLayout) {
  // Group and Fitter occur in no argument and cannot be deduced, so callers name them through
  // operator(). The hidden and the ignored child are 70 by 70 each and would change the result if
  // they counted.
  const auto measure = [&]<class Group, class Fitter>(float width, std::vector<Vector2> sizes, auto setUp) {
    SceneObject& list = Box("List", _root, 0, 0, width, 1).Object();
    setUp(list.AddComponent<Group>());
    for (const Vector2 size : sizes) Box("Child", list, 0, 0, size.x, size.y);
    Box("Hidden", list, 0, 0, 70, 70).Object().SetActive(false);
    Box("Ignored", list, 0, 0, 70, 70).Object().AddComponent<engine::LayoutElement>().IgnoreLayout = true;
    list.AddComponent<Fitter>().RecalculateSize();
    return list.GetTransform().AsRect()->Height();
  };
  const auto column = [&](std::vector<Vector2> sizes) {
    return measure.operator()<engine::VerticalLayoutGroup, SimpleLayoutSizeFitter>(100, sizes, [](auto& group) {
      group.Spacing = 10;
      group.Padding = engine::Padding{.Top = 5, .Bottom = 5};
    });
  };
  const auto flow = [&](float width) {
    return measure.operator()<FlowLayoutGroup, FlowLayoutSizeFitter>(width, std::vector(3, Vector2(140, 40)),
                                                                     [](auto& group) {
                                                                       group.SpacingX = 10;
                                                                       group.SpacingY = 5;
                                                                     });
  };
  const auto grid = [&](float width) {
    return measure.operator()<engine::GridLayoutGroup, GridLayoutSizeFitter>(
        width, std::vector(7, Vector2(1)), [](auto& group) { group.Spacing = Vector2(10); });
  };
  // 100 + 50 + 80, two gaps of 10 and padding of 5 + 5 make 260. With no child left to lay out,
  // the padding is dropped too.
  EXPECT_EQ(column({{10, 100}, {10, 50}, {10, 80}}), 260);
  EXPECT_EQ(column({}), 0);
  // Two children and a gap are 140 + 10 + 140 = 290 wide, so 290 needs two lines: 40 + 5 + 40 =
  // 85. One unit less forces three: 3 * 40 + 2 * 5 = 130.
  EXPECT_EQ(flow(290), 85);
  EXPECT_EQ(flow(289), 130);
  // Cells are 100 high and wide whatever size the children have. 330 fits three columns, so seven
  // cells need three rows: 3 * 100 + 2 * 10 = 320. 50 is narrower than a cell but still gives one
  // column: 7 * 100 + 6 * 10 = 760.
  EXPECT_EQ(grid(330), 320);
  EXPECT_EQ(grid(50), 760);
}

TEST_F(ListsTest, ARowOfGoodsShrinksToItsRoomWhateverItsPivot) {
  const auto row = _engine.GetResources().Load<engine::SceneObject>("templates/dispatch/Row");
  for (const float pivot : {0.0f, 0.5f, 1.0f}) {
    RectTransform& rect = *engine::Instantiate(*row, &_root).GetTransform().AsRect();
    rect.SetPivot({pivot, 0.5f});
    rect.SetSizeDelta({200, 60});
    rect.SetLocalScale({0.5f, 0.5f, 1});
    // Taken before the goods are added, as shrinking changes the row's own corners. Five goods of
    // 50 need at least 250 where 200 are available, and must end up filling exactly this room.
    const auto room = rect.WorldCorners();
    std::vector<RectTransform*> goods;
    for (int i = 0; i < 5; ++i) goods.push_back(&Box("Good", rect.Object(), 0, 0, 50, 50));
    engine::RebuildLayouts();
    EXPECT_NEAR(goods.front()->WorldCorners()[0].x, room[0].x, 0.01);
    EXPECT_NEAR(goods.back()->WorldCorners()[3].x, room[3].x, 0.01);

    for (RectTransform* good : {goods[3], goods[4]}) good->Object().SetActive(false);
    engine::RebuildLayouts();
    // The row returns to the scale it was given, 0.5, and not to 1.
    EXPECT_EQ(rect.LocalScale(), engine::Vector3(0.5f, 0.5f, 1)) << "three have room enough";
  }
}

TEST_F(ListsTest, AnimationsCallBackOnceAtTheirEnd) {
  SceneObject& row = engine::Instantiate(_row->Object(), &_root);
  const Ref<engine::Animator> animator = row.GetComponent<engine::Animator>();
  const Ref<engine::AnimationClip> clip = animator->Controller->States[1].Clip;
  SceneObject& plain = Box("Plain", _root, 0, 0, 10, 10).Object();
  plain.AddComponent<engine::CanvasGroup>();

  std::vector<std::string> ended;
  AnimatorExtensions::PlayAnimationState(*animator, "FadeIn", [&] { ended.push_back("state"); });
  // A second Animate on the same object replaces the first and drops its callback. A null clip
  // calls back without waiting and leaves the running one alone.
  SimpleAnimationExtensions::Animate(&plain, clip, [&] { ended.push_back("replaced"); });
  SimpleAnimationExtensions::Animate(&plain, clip, [&] { ended.push_back("clip"); });
  SimpleAnimationExtensions::Animate(&plain, nullptr, [&] { ended.push_back("none"); });
  Step(6);
  EXPECT_THAT(ended, ElementsAre("none"));
  EXPECT_NEAR(plain.GetComponent<engine::CanvasGroup>()->Alpha, 0.5f, 0.01f);
  Step(30);
  EXPECT_THAT(ended, ElementsAre("none", "clip", "state"));
  EXPECT_FALSE(SimpleAnimationExtensions::IsAnimating(&plain));
}

TEST_F(ListsTest, TemplatesAreFoundById) {
  EXPECT_EQ(_list->Provider.GetPrefab("row"), _row);
  EXPECT_FALSE(_list->Provider.GetPrefab("other"));
}

TEST(HumanizeTest, ShortensLargeNumbers) {
  // Below 100000 the number is written in full. The unit is picked before rounding, so 999999
  // becomes 999.999K and then 1000.00K rather than 1.00M.
  const std::tuple<float, const char*, const char*> cases[] = {
      {99999, "0.00", "99999.00"}, {123456, "0.00", "123.46K"}, {999999, "0.00", "1000.00K"},
      {2500000, "0.00", "2.50M"},  {123456, "", "123.456K"},    {250, "", "250"},
      {100000, "0.#", "100K"},     {3e12f, "0", "3T"}};
  for (const auto& [number, format, text] : cases) EXPECT_EQ(NumberExtensions::Humanize(number, format), text);
}

}  // namespace
