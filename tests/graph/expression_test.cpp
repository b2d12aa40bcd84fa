/*
 * Evaluates expression texts and compares the outcome, written as text, with what is expected: a
 * value, its type or an error message. The first tests need no graph; those of NameTest run a
 * controller and look names up through a GraphParameterResolver, in the flow data, the graph and
 * the global variables. The evaluator is used through static functions and keeps the error of the
 * latest evaluation, so an error has to be asked for before the next text is evaluated. The last
 * tests cover what is kept between evaluations: parsed texts and the macros replaced in them.
 */
#include "engine/core/Random.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "graph/Allocations.h"
#include "graph/GraphTest.h"
#include "graph/expressions/ExpressionEvaluator.h"
#include "graph/runtime/OstrelCore.h"

namespace {

using engine::SceneObject;
using engine::Vector2;
using engine::Vector3;
using Ostrel::ExpressionEvaluator;
using Ostrel::NodeFlowData;
using Ostrel::Parameter;
using Ostrel::Value;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Evaluates without a resolver, so a name could only come from _flowData, which the tests leave
// empty.
class ExpressionTest : public GraphTest {
 protected:
  /// The value as text with its type, or the error.
  std::string Evaluate(const std::string& text) {
    const Value value = ExpressionEvaluator::EvaluateUntypedExpression(text, nullptr, &_flowData);
    if (ExpressionEvaluator::HasErrorInEvaluation()) return ExpressionEvaluator::ErrorMessage();
    // An empty value has no type to name, so it is told apart before GetType is followed.
    return value.HasValue() ? value.ToText() + " " + Ostrel::NameOf(*value.GetType()) : "nothing";
  }
  NodeFlowData _flowData;
};

// The type is part of the expectation because it changes with the operands: 7 / 2 gives a double
// although both are int, and 2147483647 + 1 widens to long instead of wrapping round. A shift
// takes its count modulo 32, so 1 << 33 shifts by 1 and gives 2. Adding a number to a text gives a
// text.
TEST_F(ExpressionTest, OperatorsKeepTheirOrderAndTypes) {
  // Some rows show grouping. 6 & 3 is 2 and 8 ^ 1 is 9, which together give 2 | 9 = 11. The
  // conditional groups to the right, so the first one gives 1 and not 2. In "false && missing" the
  // right side is never looked up, or the unknown name would be an error. A date without a time
  // counts as midnight and so lies before 00:00:01.
  const std::vector<std::pair<std::string, std::string>> cases{
      {"1 + 2 * 3", "7 int"},
      {"(1 + 2) * 3", "9 int"},
      {"7 / 2", "3.5 double"},
      {"7 % 4 - 10", "-7 int"},
      {"2.5e1 + 1", "26 double"},
      {"2147483647 + 1", "2147483648 long"},
      {"1 << 4 >> 2", "4 int"},
      {"1 << 33", "2 int"},
      {"6 & 3 | 8 ^ 1", "11 int"},
      {"~5", "-6 int"},
      {"- -3", "3 int"},
      {"1 < 2 == true", "True bool"},
      {"1 <> 2 and not false", "True bool"},
      {"false || true && false or 1 >= 1", "True bool"},
      {"false && missing", "False bool"},
      {"true ? 1 : false ? 2 : 3", "1 int"},
      {"false ? 1 : false ? 2 : 3", "3 int"},
      {R"('it\'s \u00e4\n' + 1.5)", "it's ä\n1.5 text"},
      {"'b' > 'a'", "True bool"},
      {"#2024-02-01# < #2024-02-01 00:00:01#", "True bool"},
  };
  for (const auto& [text, expected] : cases) EXPECT_EQ(Evaluate(text), expected) << text;
}

// Positions count from 1 and may lie just behind the text: "1 +" has three characters and lacks
// its value at the fourth. The rows with 500 brackets or signs ask for an error at a fixed depth,
// since a parser that calls itself for each of them could exhaust the stack.
TEST_F(ExpressionTest, FaultsAreReportedAndTheFirstMessageStands) {
  const std::vector<std::pair<std::string, std::string>> cases{
      {"1 +", "Expression \"1 +\", character 4: a value is missing"},
      {"(1", "Expression \"(1\", character 3: expected \")\""},
      {"'open", "Expression \"'open\", character 6: the text has no end"},
      {"99999999999", "Expression \"99999999999\", character 12: the number is too large"},
      {std::string(500, '(') + "1", "too deeply nested"},
      {std::string(500, '-') + "1", "too deeply nested"},
      {"1 && true", "Expected a bool, found int"},
      {"'a' * 2", "The operator does not fit text and int"},
      {"5 % 0", "Division by zero"},
      {"abs(1)", "Function abs not found"},
      {"If(false, 2, Vector2(1))", "Invalid parameters in Vector2 function."},
      {"If(1, 2, 3)", "The condition of If is no bool"},
      {"Mul(Vector2(1, 2), 2)", "Mul function not implemented for parameters Vector2 and int"},
      {"Scale(Vector2(1, 2), 'a')", "Invalid second parameter in Scale function."},
      {"Scale(1, 2)", "Scale function for types int, int is not implemented."},
      {"GetSiblingIndex()", "Invalid parameters in GetChildIndex function."},
      {"Ceil(2)", "Ceil function for type int is not implemented."},
      {"String()", "Invalid number of parameters in String function 0"},
      {"RandomV2(1)", "Invalid parameters in RandomV2 function"},
  };
  for (const auto& [text, expected] : cases) {
    EXPECT_THAT(Evaluate(text), HasSubstr(expected)) << text;
    // The same text once more: a fault must be reported again and not get lost because the text
    // has been seen before.
    EXPECT_THAT(Evaluate(text), HasSubstr(expected)) << "again " << text;
  }
  // An evaluation that succeeds clears the error left by the ones before it.
  EXPECT_EQ(Evaluate("1"), "1 int");
}

TEST_F(ExpressionTest, FunctionsGiveWhatTheyPromise) {
  // Literals are int or double, and Mul refuses an int beside a vector. RandomF(2, 2) supplies a
  // float that can only be 2. Vector2 also takes a bool or a text that reads as a number.
  // Normalizing a zero vector gives zero instead of dividing by its length.
  const std::vector<std::pair<std::string, std::string>> cases{
      {"Vector2(1, true)", "(1, 1) Vector2"},
      {"Vector2('2', 3)", "(2, 3) Vector2"},
      {"Color(1, 0, 0)", "#FF0000FF Color"},
      {"Add(Vector3(1, 2, 3), Vector3(1, 1, 1))", "(2, 3, 4) Vector3"},
      {"Mul(Vector2(1, 2), RandomF(2, 2))", "(2, 4) Vector2"},
      {"Mul(RandomF(2, 2), Vector3(1, 2, 3))", "(2, 4, 6) Vector3"},
      {"Scale(Vector2(1, 2), 2)", "(2, 4) Vector2"},
      {"Scale(Vector3(1, 2, 3), Vector3(2, 2, 0.5))", "(2, 4, 1.5) Vector3"},
      {"Magnitude(Vector2(3, 4))", "5 float"},
      {"Normalize(Vector3(0, 0, 0))", "(0, 0, 0) Vector3"},
      {"Inverse(2.5)", "-2.5 float"},
      {"Inverse(2)", "-2 int"},
      {"Ceil(2.1)", "3 int"},
      {"String(2.5)", "2.5 text"},
      {"If(true, 'a', 'b')", "a text"},
      {"RandomV3(1, 1)", "(1, 1, 1) Vector3"},
  };
  for (const auto& [text, expected] : cases) EXPECT_EQ(Evaluate(text), expected) << text;

  // A fixed seed makes the draws the same in every run, so a failure can be repeated.
  engine::Random::Seed(7);
  for (int i = 0; i < 50; ++i) {
    // The length may pass the radius by a rounding error of 0.0001. The second argument below
    // scales y, so 0 flattens the circle to a line and y is exactly 0.
    EXPECT_LE(glm::length(ExpressionEvaluator::EvaluateExpression<Vector2>("RandomInsideCircle(2)")), 2.0001f);
    EXPECT_EQ(ExpressionEvaluator::EvaluateExpression<Vector2>("RandomInsideCircle(2, 0)").y, 0);
    EXPECT_NEAR(glm::length(ExpressionEvaluator::EvaluateExpression<Vector2>("RandomOnCircle(3)")), 3, 1e-3);
    // Without arguments the vector has length 1, whatever its direction.
    EXPECT_NEAR(glm::length(ExpressionEvaluator::EvaluateExpression<Vector2>("RandomV2()")), 1, 1e-3);
  }
}

TEST_F(ExpressionTest, ResultsBecomeWhatTheReaderAsksFor) {
  // Takes the parameter by value and turns it into an expression, so GetValue evaluates the text
  // instead of giving the stored value.
  const auto read = [](auto parameter, const std::string& expression) {
    parameter.isExpression = true;
    parameter.expression = expression;
    const auto value = parameter.GetValue();
    EXPECT_FALSE(parameter.HasErrorInEvaluation()) << expression;
    return value;
  };
  // Halves go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
  EXPECT_EQ(read(Parameter<int>(), "2.5"), 2);
  EXPECT_EQ(read(Parameter<int>(), "3.5"), 4);
  EXPECT_EQ(read(Parameter<float>(), "1 / 4"), 0.25f);
  EXPECT_EQ(read(Parameter<std::string>(), "2.5"), "2.5");
  EXPECT_THAT(_log.Messages(), IsEmpty());
  // From here on the results do not fit the type asked for. Each read gives the default of the
  // type and logs one message, but it does not count as an error in evaluation, which the lambda
  // checks as well.
  EXPECT_EQ(read(Parameter<bool>(), "1"), false);
  EXPECT_EQ(read(Parameter<int>(), "1e20"), 0);
  EXPECT_EQ(read(Parameter<engine::Color>(), "'red'"), (engine::Color{0, 0, 0, 0}));
  // A blank expression gives 0, the default of int, and not the 7 that the parameter holds.
  EXPECT_EQ(read(Parameter<int>(7), "  "), 0);
  EXPECT_THAT(
      _log.Messages(),
      ElementsAre("Invalid expression casting int and bool", "Invalid expression casting double and int",
                  "Invalid expression casting text and Color", "Expression cannot be empty returning default value."));
}

class NameTest : public GraphTest {
 protected:
  /// What an expression gives in the first node of the graph.
  std::string Read(Ostrel::OstrelController& controller, const std::string& expression,
                   const NodeFlowData& flowData = {}) {
    // Shows the text without its type, unlike Evaluate above, so an empty value reads as "".
    Ostrel::GraphParameterResolver resolver(*controller.Graph());
    const Value value = ExpressionEvaluator::EvaluateUntypedExpression(expression, &resolver, &flowData);
    return ExpressionEvaluator::HasErrorInEvaluation() ? ExpressionEvaluator::ErrorMessage() : value.ToText();
  }
};

// Each step puts the name into a nearer place, and the nearer one wins: global gives 1, the
// variables of the graph 2, the flow data 4. Even the built-in name controller gives way to an
// entry in the flow data.
TEST_F(NameTest, AreLookedForFromTheFlowOutwards) {
  Ostrel::OstrelController& controller = Run(R"({"nodes": []})");
  Ostrel::OstrelVariables& global = Ostrel::OstrelCore::Instance().GlobalVariables();
  EXPECT_EQ(Read(controller, "size"), "Variable size not found.");
  global.SetVariable("size", 1);
  EXPECT_EQ(Read(controller, "size"), "1");
  controller.Graph()->variables().SetVariable("size", 2);
  EXPECT_EQ(Read(controller, "size"), "2");
  EXPECT_EQ(Read(controller, "size", {{"size", 4}}), "4");
  EXPECT_EQ(Read(controller, "controller"), "Panel");
  EXPECT_EQ(Read(controller, "controller", {{"controller", "mine"}}), "mine");

  controller.GetTransform().SetLocalPosition({1, 2, 3});
  // The y of the position is 2, so the sum is 3.
  EXPECT_EQ(Read(controller, "[controller.LocalPosition.y] + 1"), "3");
  EXPECT_EQ(Read(controller, "[controller.Weight]"), "Nested property lookup controller.Weight not found.");
  // A path through an empty value ends quietly as empty, whereas a missing property of a real
  // object is an error.
  EXPECT_EQ(Read(controller, "[none.x.y]", {{"none", Value()}}), "");
  // A path that begins with a dot has no first name, so the whole of it is taken for a variable.
  EXPECT_EQ(Read(controller, "[.x]"), "Variable .x not found.");
}

// A name such as $Wait.sequencerPriority evaluates the setting of that node with the flow data of
// the reader. With limit 3 it gives 6, and 6 > 3 makes Choose true. A and B refer to each other
// and would never end, so the second visit on the same path is an error.
TEST_F(NameTest, ReachTheSettingsOfOtherNodesButNotInCircles) {
  Ostrel::OstrelController& controller = Run(R"({"nodes": [
    {"id": "Choose", "type": "BranchNode", "expression": {"expression": "[$Wait.sequencerPriority] > limit"}},
    {"id": "Wait", "type": "OnCustomEventNode", "sequencerPriority": {"expression": "limit * 2"}},
    {"id": "A", "type": "OnCustomEventNode", "sequencerPriority": {"expression": "[$B.sequencerPriority]"}},
    {"id": "B", "type": "OnCustomEventNode", "sequencerPriority": {"expression": "[$A.sequencerPriority]"}}]})");
  EXPECT_EQ(Read(controller, "[$Choose.expression]", {{"limit", 3}}), "True");
  // Two visits side by side are no circle: 6 + 6 = 12.
  EXPECT_EQ(Read(controller, "[$Wait.sequencerPriority] + [$Wait.sequencerPriority]", {{"limit", 3}}), "12");
  EXPECT_EQ(Read(controller, "[$Choose.id]"), "Choose");
  EXPECT_EQ(Read(controller, "[$A.sequencerPriority]"), "Reference chain encountered.");
  EXPECT_EQ(Read(controller, "[$Gone.time]"), "Invalid node reference Gone");
}

TEST_F(NameTest, ReachTheInterface) {
  Ostrel::OstrelController& controller = Run(R"({"nodes": []})");
  RectTransform& a = Box("A", _root, 500, 100, 100, 40);
  RectTransform& b = Box("B", _root, 20, 30, 60, 20);
  const NodeFlowData flow{{"a", &a}, {"b", &b}};
  Move(27, 33);
  // The position at which b would have its centre on that of a. The centre of a is (500 + 50, 100
  // + 20) = (550, 120); taking off half the size of b, (30, 10), leaves (520, 110).
  EXPECT_EQ(Read(controller, "FromToRect([a], [b])", flow), "(520, 110)");
  EXPECT_EQ(Read(controller, "[b.AnchoredPosition.x]", flow), "20");
  // The mouse at (27, 33) less the corner of b at (20, 30).
  EXPECT_EQ(Read(controller, "ScreenToLocal([b], [mousePosition])", flow), "(7, 3)");
  EXPECT_EQ(Read(controller, "GetCanvas([a])", flow), "Canvas");
  EXPECT_EQ(Read(controller, "GetSprite([a])", flow), "Transform has no Image component in GetSprite function.");
  EXPECT_EQ(Read(controller, "GetCanvas(controller)", flow),
            "Transform or its parents has no Canvas component in GetCanvas function.");
  EXPECT_EQ(Read(controller, "FromToRect(controller, [a])", flow), "Invalid parameters in FromToRect function.");
}

TEST_F(GraphTest, ExpressionsThatWereParsedOnceNeedNoMemory) {
  Ostrel::OstrelController& controller = Run(R"({"variables": [{"name": "fadeTime", "type": "float", "value": 0.5}],
    "nodes": [{"id": "Wait", "type": "OnCustomEventNode", "sequencerPriority": 3}]})");
  Ostrel::GraphParameterResolver resolver(*controller.Graph());
  const Ostrel::NodeFlowData flow{{"target", &controller.GetTransform()}, {"index", 3}};
  for (const char* text :
       {"fadeTime * [index] + 1", "index > 2 && !false ? Vector3(1, index, 2) : Vector3(0, 0, 0)",
        "[target.LocalPosition.x] + [$Wait.sequencerPriority]", "GetChildAt(controller, 0) = [target]",
        "Scale(Vector2(RandomF(1, 2), 2), fadeTime)", "'a text that is longer than any short one'"}) {
    const auto evaluate = [&] {
      const auto value = Ostrel::ExpressionEvaluator::EvaluateUntypedExpression(text, &resolver, &flow);
      EXPECT_FALSE(Ostrel::ExpressionEvaluator::HasErrorInEvaluation()) << text;
    };
    // GetChildAt needs a child to find. It is made before the counting starts, so its memory does
    // not matter.
    SceneObject::New("Child", &controller.Object());
    // The first evaluation may allocate, as it parses the text and fills what is kept for later.
    evaluate();
    const int before = Allocations;
    // Only this evaluation is measured, including the check inside the lambda. The last text is
    // too long for the buffer within a std::string, so even a single copy of it would show up in
    // the count.
    evaluate();
    EXPECT_EQ(Allocations - before, 0) << text;
  }
}

TEST_F(GraphTest, MacrosAreReplacedWhenATextIsParsed) {
  _folder.Write("resources/OstrelRuntimeConfig.json",
                R"({"Type": "OstrelRuntimeConfig", "expressionMacros": {"{FAST}": "{STEP} * 2", "{STEP}": "0.25"}})");
  // Macros may contain macros: {FAST} becomes "{STEP} * 2" and then "0.25 * 2", and with the 1
  // added that is 1.5.
  EXPECT_EQ(ExpressionEvaluator::EvaluateExpression<float>("{FAST} + 1"), 1.5f);
  // An unknown macro stays in the text as it stands, and the value is still given although an
  // error is set.
  EXPECT_EQ(ExpressionEvaluator::EvaluateExpression<std::string>("'a {SLOW 2} b'"), "a {SLOW 2} b");
  EXPECT_TRUE(ExpressionEvaluator::HasErrorInEvaluation());
  EXPECT_EQ(ExpressionEvaluator::ErrorMessage(), "Invalid macro found SLOW 2");
  // Macros are replaced while parsing, and this text is parsed already. So the error does not come
  // a second time, unlike the faults of syntax and type above.
  ExpressionEvaluator::EvaluateExpression<std::string>("'a {SLOW 2} b'");
  EXPECT_FALSE(ExpressionEvaluator::HasErrorInEvaluation());
}

}  // namespace
