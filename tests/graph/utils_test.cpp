/*
 * Checks helpers that answer questions about reflected types, node classes, rectangles and text.
 * Gauge and WaterGauge differ only by inheritance, so the accessor and type cases can tell the
 * class that declares a member from one that inherits it. Cases that fill the type or node
 * registry, or read from the node registry, run on the GraphTest fixture. They must register their
 * classes before looking them up.
 */
#include "graph/GraphTest.h"
#include "graph/nodes/InputNode.h"
#include "graph/runtime/NodeUtils.h"
#include "graph/utils/RectUtils.h"
#include "graph/utils/StringExtensions.h"
#include "graph/utils/TypeExtensions.h"
#include "graph/variables/ReflectionUtils.h"

namespace {

using Ostrel::MethodInfoExtensions;
using Ostrel::RectUtils;
using Ostrel::ReflectionUtils;
using Ostrel::TypeExtensions;

class Gauge : public engine::Component {
 public:
  int Level() const { return _level; }
  void SetLevel(int level) { _level = level; }
  void SetOff() { _level = 0; }

 private:
  int _level = 0;
  BOOST_DESCRIBE_CLASS(Gauge, (), (Level, SetLevel, SetOff), (), (_level))
};

class WaterGauge : public Gauge {
  BOOST_DESCRIBE_CLASS(WaterGauge, (Gauge), (), (), ())
};

TEST(MethodInfoExtensions, AccessorsBelongToTheirClass) {
  const reflect::Type& base = reflect::TypeOf<Gauge>();
  const reflect::Type& derived = reflect::TypeOf<WaterGauge>();
  const reflect::Method& get = *derived.FindMethod("Level");
  const reflect::Method& set = *derived.FindMethod("SetLevel");
  const reflect::Method& off = *derived.FindMethod("SetOff");
  // The flag asks whether inherited methods count. SetLevel is found through WaterGauge but
  // declared in Gauge, so without the flag it belongs to Gauge alone.
  EXPECT_TRUE(MethodInfoExtensions::IsSetAccessor(base, set, false));
  EXPECT_FALSE(MethodInfoExtensions::IsSetAccessor(derived, set, false));
  EXPECT_TRUE(MethodInfoExtensions::IsSetAccessor(derived, set, true));
  // SetOff starts with Set but takes no value, so its name alone does not make it a setter.
  EXPECT_FALSE(MethodInfoExtensions::IsSetAccessor(derived, off, true));
  EXPECT_FALSE(MethodInfoExtensions::IsSetAccessor(derived, get, true));
  EXPECT_TRUE(MethodInfoExtensions::IsGetAccessor(derived, get, true));
  EXPECT_FALSE(MethodInfoExtensions::IsGetAccessor(derived, get, false));
  EXPECT_FALSE(MethodInfoExtensions::IsGetAccessor(derived, set, true));
}

TEST(TypeExtensions, NamesReadLikeCode) {
  const std::string number(reflect::TypeOf<int>().ShortName());
  EXPECT_EQ(TypeExtensions::GetReadableTypeName(reflect::TypeOf<Gauge>()), "Gauge");
  EXPECT_EQ(TypeExtensions::GetReadableTypeName(reflect::TypeOf<std::vector<int>>()), "vector<" + number + ">");
  EXPECT_EQ(TypeExtensions::GetReadableTypeName(reflect::TypeOf<std::map<int, std::vector<int>>>()),
            "map<" + number + ",vector<" + number + ">>");
  EXPECT_EQ(TypeExtensions::GetReadableTypeName(reflect::TypeOf<std::map<int, int>>()),
            "map<" + number + "," + number + ">");
}

TEST_F(GraphTest, TypesAreFoundByWhatTheyAre) {
  engine::RegisterComponents<Gauge, WaterGauge>();
  const reflect::Type* base = &reflect::TypeOf<Gauge>();
  const reflect::Type* derived = &reflect::TypeOf<WaterGauge>();
  EXPECT_EQ(ReflectionUtils::GetTypeByName(derived->Name), derived);
  EXPECT_EQ(ReflectionUtils::GetTypeByName("Nobody"), nullptr);
  // GetAllTypes counts the base itself; the interface query gives only what derives from it.
  EXPECT_THAT(ReflectionUtils::GetAllTypes(*base), testing::UnorderedElementsAre(base, derived));
  EXPECT_THAT(ReflectionUtils::GetAllTypesImplementingInterface(*base), testing::ElementsAre(derived));
  EXPECT_EQ(ReflectionUtils::GetTypeNameWithoutAssembly("engine::ui.Label"), "Label");
  EXPECT_EQ(ReflectionUtils::GetTypeNameWithoutAssembly("Label"), "Label");
  // The cut is made at the last separator outside the angle brackets; cutting at the very last one
  // would leave "Label>".
  EXPECT_EQ(ReflectionUtils::GetTypeNameWithoutAssembly("ui::List<ui::Label>"), "List<ui::Label>");
}

struct North {
  class TurnNode : public Ostrel::InputNode {};
};
struct South {
  class TurnNode : public Ostrel::InputNode {};
};

TEST_F(GraphTest, ANameThatTwoNodeClassesShareFindsNeither) {
  Ostrel::RegisterNodes<North::TurnNode, South::TurnNode>();
  // The short name fits both classes, so the lookup gives null rather than pick one by order of
  // registration. The type's own Name still tells them apart.
  EXPECT_EQ(Ostrel::FindNodeType("TurnNode"), nullptr);
  const Ostrel::NodeType& south = Ostrel::NodeTypeOf<South::TurnNode>();
  EXPECT_EQ(Ostrel::FindNodeType(south.Name), &south);
}

TEST_F(GraphTest, NodeClassesHaveLabels) {
  const Ostrel::NodeType& delay = *Ostrel::FindNodeType("DelayNode");
  EXPECT_EQ(Ostrel::NodeUtils::GetNodeLabel(delay), "DelayNode");
  EXPECT_EQ(Ostrel::NodeUtils::CategoryToString(Ostrel::NodeCategoryType::ANIMATION), "Animation");
  EXPECT_EQ(Ostrel::NodeUtils::GetCategoryLabel({.Attributes = {.Category = Ostrel::NodeCategoryType::LOGIC}}),
            "Logic");
  EXPECT_EQ(Ostrel::NodeUtils::GetCategoryLabel({.Attributes = {.Label = "Waits"}}), "Waits");
}

TEST(RectUtils, CornersDecide) {
  // A negative size is turned round by moving the corner: x 10 with width -4 becomes x 6 with
  // width 4.
  EXPECT_EQ(RectUtils::FixRect({10, 10, -4, 6}), (engine::Rect{6, 10, 4, 6}));
  EXPECT_EQ(RectUtils::FixRect({10, 10, 4, -6}), (engine::Rect{10, 4, 4, 6}));
  // The last argument scales the second rectangle: 2.5 times 2 reaches 5 and takes in the corner
  // at 4. With a size of 2 it ends at 4, and the far edge does not count.
  EXPECT_TRUE(RectUtils::IsInsideRect({4, 4, 2, 2}, {0, 0, 2.5f, 2.5f}, 0, 0, 2));
  EXPECT_FALSE(RectUtils::IsInsideRect({4, 4, 2, 2}, {0, 0, 2, 2}, 0, 0, 2)) << "the far edges lie outside";
  // The offset of -6 moves the corner at (6, 6) to (0, 0), and near edges do count.
  EXPECT_TRUE(RectUtils::IsInsideRect({4, 4, 2, 2}, {0, 0, 2, 2}, -6, -6, 2)) << "the last corner";
  EXPECT_FALSE(RectUtils::IsInsideRect({-1, -1, 9, 9}, {0, 0, 2, 2}, 0, 0, 1)) << "covers it, without a corner inside";
}

TEST(StringExtensions, WhiteSpaceGoes) { EXPECT_EQ(Ostrel::StringExtensions::RemoveWhitespace(" a b\tc\r\n"), "abc"); }

}  // namespace
