/*
 * Throws stored and randomly damaged text at the expression evaluator, the graph reader and the
 * byte deserializer. Each test hands Feed a folder name and a callback; Feed first replays the
 * stored cases unchanged, then mixes pairs of them through Change until its time is up. A callback
 * passes by returning, so a test catches just the refusals it expects and lets other exceptions
 * fail it.
 */
#include <boost/json.hpp>
#include <fstream>
#include <random>

#include "graph/GraphTest.h"
#include "graph/expressions/ExpressionEvaluator.h"
#include "graph/runtime/GraphReader.h"
#include "reflect/Json.h"
#include "reflect/ParseNumber.h"
#include "support/TestSeed.h"

namespace {

namespace fs = std::filesystem;

/// Feeds a reader with the files of a folder under tests/graph/cases, then for a while with changed ones. What ends the
/// program stays in the folder as one more case.
class FuzzTest : public GraphTest {
 protected:
  static double Seconds() {
    // Without the variable each test mutates for half a second; a longer search sets it, for
    // example to 60 for a minute per test.
    const char* given = std::getenv("KELMOOR_FUZZ_SECONDS");
    return given == nullptr ? 0.5 : reflect::ParseNumber<double>(given).value();
  }

  template <class List>
  const auto& Pick(const List& list) {
    // The remainder needs a list that is not empty; Feed asserts this for the cases before its
    // first pick.
    return list[_random() % std::size(list)];
  }

  void Feed(const std::string& kind, const std::function<void(const std::string&)>& read) {
    const fs::path folder = fs::path("tests/graph/cases") / kind;
    std::vector<std::string> cases;
    for (const auto& entry : fs::directory_iterator(folder)) cases.push_back(engine::ReadTextFile(entry.path()));
    ASSERT_FALSE(cases.empty());
    for (const std::string& text : cases) read(text);

    // The process id keeps runs that share the folder from overwriting each other's file.
    const fs::path current = folder / ("found-" + std::to_string(::getpid()));
    const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(Seconds());
    while (std::chrono::steady_clock::now() < end) {
      const std::string text = Change(Pick(cases), Pick(cases));
      // The temporary stream closes at the end of this statement, so the text is written out
      // before read can bring the process down. Each round replaces the text of the last one.
      std::ofstream(current, std::ios::binary) << text;
      read(text);
    }
    // Reached only when no read crashed or threw, so a file that remains holds the text that did
    // it.
    fs::remove(current);
  }

  /// Some pieces of the text doubled, dropped or replaced.
  std::string Change(std::string text, const std::string& other) {
    static const std::string signs[] = {"{", "}",  "[",    "]",    "\"",   "(",   ")",     ",",    ":",   "->", "'",
                                        "-", "$",  "#",    "\\",   "null", "1e9", "99999", "true", "-/>", "?",  "&&",
                                        "|", "\0", "\xff", "[$A.", ".",    "0",   "Node",  "id",   "\n",  " "};
    for (std::size_t count = 1 + _random() % 4; count > 0; --count) {
      // The position lies inside the text, or is 0 for an empty one, so no string call below
      // starts past the end. Lengths may run over: at position 3 of 5 characters, a length of 11
      // erases the last 2.
      const std::size_t at = text.empty() ? 0 : _random() % text.size();
      const std::size_t length = _random() % 12;
      const std::size_t from = other.empty() ? 0 : _random() % other.size();
      switch (_random() % 4) {
        case 0: text.insert(at, Pick(signs)); break;
        case 1: text.erase(at, length); break;
        case 2: text.insert(at, other.substr(from, length * 4)); break;
        default: text.replace(at, length, Pick(signs)); break;
      }
    }
    return text;
  }

  std::mt19937 _random{TestSeed()};
};

TEST_F(FuzzTest, Expressions) {
  // The expression of node A reads itself, so a text with [$A.expression] leads the resolver into
  // a circle.
  Ostrel::OstrelController& controller = Run(R"({"variables": [{"name": "a", "type": "int", "value": 2}],
    "nodes": [{"id": "A", "type": "BranchNode", "expression": {"expression": "[$A.expression]"}}]})");
  Ostrel::GraphParameterResolver resolver(*controller.Graph());
  const Ostrel::NodeFlowData flow{{"target", &controller.GetTransform()}, {"size", engine::Vector2(1, 2)}};
  Feed("expressions", [&](const std::string& text) {
    Ostrel::ExpressionEvaluator::EvaluateUntypedExpression(text, &resolver, &flow);
    Ostrel::ExpressionEvaluator::EvaluateExpression<int>(text, &resolver, &flow);
    // Nothing cached for one text is left for the next, so a found case behaves the same when
    // replayed alone.
    Ostrel::ExpressionEvaluator::ClearExpressionCache();
  });
}

TEST_F(FuzzTest, GraphFiles) {
  Feed("graphs", [&](const std::string& text) {
    boost::json::value document;
    try {
      document = reflect::ParseJson(text);
    } catch (const reflect::JsonError&) {
      // Text that is no JSON ends here; an exception from Read below is not caught and fails the
      // test.
      return;
    }
    const auto graph = Ostrel::GraphReader("graphs/Fuzz").Read(document);
    const auto copy = graph->Clone();
    EXPECT_EQ(copy->Nodes().size(), graph->Nodes().size());
    _log.Clear();
  });
}

TEST_F(FuzzTest, StoredGraphs) {
  std::vector<Ostrel::SerializedValue> stored;
  for (const auto& entry : fs::directory_iterator("tests/graph/cases/graphs")) {
    stored.push_back(Ostrel::GraphReader("graphs/Fuzz")
                         .Read(reflect::ParseJson(engine::ReadTextFile(entry.path())))
                         ->SerializeToBytes());
  }
  Feed("stored", [&](const std::string& text) {
    // The length of the text picks the graph: with 3 stored ones, 10 characters change graph 1.
    // The copy keeps the stored bytes whole for the next round.
    Ostrel::SerializedValue value = stored[text.size() % stored.size()];
    // The text says which bytes change and how.
    for (std::size_t i = 0; i + 2 < text.size(); i += 3) {
      // Two characters give the position and the third the new byte. "ABC" gives 65 * 251 + 66 =
      // 16381, which in 1000 bytes is position 381, and writes 67 there. The casts keep characters
      // above 127 from turning negative.
      const std::size_t at = static_cast<unsigned char>(text[i]) * 251u + static_cast<unsigned char>(text[i + 1]);
      value.bytes[at % value.bytes.size()] = static_cast<std::uint8_t>(text[i + 2]);
    }
    try {
      Ostrel::OstrelGraph().DeserializeFromBytes(value);
    } catch (const std::runtime_error&) {
    }
    _log.Clear();
  });
}

}  // namespace
