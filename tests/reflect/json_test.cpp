/*
 * Reads and writes described structs as JSON, and finds, creates and calls them through their
 * runtime type. The member lists in the Boost.Describe macros drive the reading, the writing and
 * the calls, so a member has to be listed there to take part. Small sample types stand for the
 * special cases: a base class, a type that reads and writes itself, a renamed field and a value
 * kept as text. The checks compare exact texts, for output and for error messages alike.
 */
#include "reflect/Json.h"

#include <gmock/gmock.h>

#include <boost/json.hpp>
#include <charconv>

#include "reflect/OrderedMap.h"

namespace {

// The values leave a gap, so 3 has to be matched by value: Epic is only second in the list.
enum class Rarity { Common = 1, Epic = 3 };
BOOST_DESCRIBE_ENUM(Rarity, Common, Epic)

struct Route {
  std::int32_t LocationId = 0;
  std::optional<std::string> Note;
  BOOST_DESCRIBE_CLASS(Route, (), (LocationId, Note), (), ())
};

struct Base {
  std::int32_t Id = 7;
};
BOOST_DESCRIBE_STRUCT(Base, (), (Id))

struct Train : Base {
  std::string Name = "unnamed";
  Rarity Kind = Rarity::Common;
  float Speed = 0.1f;
  std::vector<Route> Routes;
  reflect::OrderedMap<std::int32_t, std::string> Cargo;
  std::shared_ptr<Route> Next;
  boost::json::value Extra;
};
BOOST_DESCRIBE_STRUCT(Train, (Base), (Name, Kind, Speed, Routes, Cargo, Next, Extra))

TEST(Json, KeepsDefaultsAndIgnoresUnknownMembers) {
  // A null for a plain string leaves the default in place, just as an absent member does; the
  // unknown object is skipped with all that is nested in it.
  const Train train = reflect::FromJson<Train>(R"({"Unknown": {"a": [1]}, "Kind": 3, "Name": null})");
  EXPECT_EQ(train.Id, 7);
  EXPECT_EQ(train.Name, "unnamed");
  EXPECT_EQ(train.Kind, Rarity::Epic);
  EXPECT_EQ(train.Next, nullptr);
}

/// Says itself what is wrong with its text.
struct Distance {
  int Metres = 0;
  // The error names no place, because the reader puts the path in front: the list test below gets
  // "[0].Away: expected metres".
  void ReadJson(const boost::json::value& json) {
    if (!json.is_string() || !json.get_string().ends_with("m")) throw reflect::JsonError("expected metres");
    // Reading stops at the first character that is no digit, so "12m" gives 12 without cutting off
    // the unit.
    std::from_chars(json.get_string().begin(), json.get_string().end(), Metres);
  }
  void WriteJson(boost::json::value& json) const { json = std::to_string(Metres) + "m"; }
};

struct Stop {
  // Pairs the old key with the present member name, so text saved under "away" still fills Away.
  static constexpr reflect::FormerName FormerNames[] = {{"away", "Away"}};
  Distance Away;
  Rarity Kind = Rarity::Common;
};
BOOST_DESCRIBE_STRUCT(Stop, (), (Away, Kind))

TEST(Json, ReadsEnumeratorsByNameAndFormerFieldNames) {
  const Stop stop = reflect::FromJson<Stop>(R"({"Kind": "Epic", "away": "12m"})");
  EXPECT_EQ(stop.Kind, Rarity::Epic);
  EXPECT_EQ(stop.Away.Metres, 12);
}

TEST(Json, WritesDeclaredOrderAndReadsItBack) {
  Train train;
  train.Name = "Bär \"7\"";
  train.Routes = {{.LocationId = 5, .Note = "x"}, {.LocationId = 6}};
  train.Cargo[12] = "coal";
  train.Cargo[3] = "wood";
  const std::string text = reflect::WriteJson(train);
  // The base's Id comes first. An empty Note and a null Next are left out, while a null JSON value
  // is written as null. Speed is the shortest text that reads back as 0.1f, and Cargo keeps 12
  // before 3 because 12 was put in first.
  EXPECT_EQ(text, R"({"Id":7,"Name":"Bär \"7\"","Kind":1,"Speed":0.1,"Routes":[{"LocationId":5,"Note":"x"},)"
                  R"({"LocationId":6}],"Cargo":{"12":"coal","3":"wood"},"Extra":null})");
  EXPECT_EQ(reflect::WriteJson(reflect::FromJson<Train>(text)), text);
}

TEST(Json, WrongTypesNameThePlace) {
  // 3000000000 is above the largest 32-bit signed number, 2147483647, and 1e39 above the largest
  // float, about 3.4e38. A fault at the root has no path in front.
  const std::vector<std::pair<std::string, std::string>> cases{
      {R"({"Routes": [{}, {"LocationId": "x"}]})", "Routes[1].LocationId: expected a number, found a text \"x\""},
      {R"({"Routes": {}})", "Routes: expected a list, found an object"},
      {R"({"Id": 3000000000})", "Id: expected a whole number in range, found a number"},
      {R"({"Speed": 1e39})", "Speed: expected a number in range, found a number"},
      {R"({"Cargo": {"a": "b"}})", "Cargo.a: expected a key of type int, found a text \"a\""},
      {R"([1])", "expected an object, found a list"},
  };
  for (const auto& [text, message] : cases) {
    try {
      reflect::FromJson<Train>(text);
      ADD_FAILURE() << text << " was accepted";
    } catch (const reflect::JsonError& error) {
      EXPECT_EQ(error.what(), message);
    }
  }
  EXPECT_THROW(reflect::FromJson<Train>("{\"Id\": 1"), reflect::JsonError);
  try {
    reflect::FromJson<std::vector<Stop>>(R"([{"Away": "7"}])");
    ADD_FAILURE();
  } catch (const reflect::JsonError& error) {
    EXPECT_STREQ(error.what(), "[0].Away: expected metres");
  }
}

// Goes out as text through ToText. FromText refuses whatever it gets, so this type serves for
// writing only.
struct Minutes {
  int Count = 0;
  std::string ToText() const { return std::to_string(Count) + " min"; }
  static bool FromText(std::string_view, Minutes&) { return false; }
  friend bool operator==(const Minutes&, const Minutes&) = default;
};

TEST(Json, ACallerMayGiveCodedValuesAnotherText) {
  const std::vector<Minutes> trips{{5}, {60}};
  const reflect::Type& type = reflect::TypeOf<std::vector<Minutes>>();
  // The callback takes the place of ToText for this call: 5 * 60 gives "300". It gets an untyped
  // pointer to the element, so the cast holds only while the list has nothing but Minutes.
  const boost::json::value written = reflect::ToJson(type, &trips, [](const reflect::Type&, const void* value) {
    return std::to_string(static_cast<const Minutes*>(value)->Count * 60);
  });
  EXPECT_EQ(reflect::ToText(written), R"(["300","3600"])");
  EXPECT_EQ(reflect::WriteJson(trips), R"(["5 min","60 min"])");
}

class Panel {
 public:
  int Add(int left, const std::string& right) { return left + static_cast<int>(right.size()) + _offset; }
  void Reset() { _offset = 0; }

 private:
  int _offset = 100;
  BOOST_DESCRIBE_CLASS(Panel, (), (Add, Reset), (), (_offset))
};

TEST(Type, CallsListedMethodsWithConvertedArguments) {
  Panel panel;
  const reflect::Type& type = reflect::TypeOf<Panel>();
  // Both arguments are texts; "4" is turned into the int that Add wants. The sum is 4 + 2 letters
  // + 100 = 106, and 6 once Reset has cleared the offset.
  const std::vector<reflect::Value> arguments{reflect::Value::Of(std::string("4")),
                                              reflect::Value::Of(std::string("ab"))};
  EXPECT_EQ(*reflect::Call(type, &panel, "Add", arguments).As<int>(), 106);
  reflect::Call(type, &panel, "Reset", {});
  EXPECT_EQ(*reflect::Call(type, &panel, "Add", arguments).As<int>(), 6);
  EXPECT_THROW(reflect::Call(type, &panel, "Add", {}), std::invalid_argument);
  EXPECT_THROW(reflect::Call(type, &panel, "Delete", {}), std::invalid_argument);
}

TEST(Type, IsFoundAndMadeByName) {
  reflect::Register<Train>();
  const reflect::Type* type = reflect::FindType(reflect::TypeOf<Train>().Name);
  ASSERT_NE(type, nullptr);
  EXPECT_TRUE(type->IsA(reflect::TypeOf<Base>()));
  // The object comes back as untyped memory, so the cast has to name the declared type of the
  // field.
  const std::shared_ptr<void> made = type->Create();
  EXPECT_EQ(*static_cast<std::string*>(type->FindField("Name")->Address(made.get())), "unnamed");
  EXPECT_EQ(reflect::FindType("Train2"), nullptr);
}

TEST(OrderedMap, KeepsTheOrderOfInsertionWhenKeysGo) {
  reflect::OrderedMap<std::string, int> map{{"c", 1}, {"a", 2}, {"b", 3}};
  // An erased key that returns goes to the end, while a new value for a present key keeps its
  // place: c, b, a.
  map.erase("a");
  map["a"] = 4;
  map["c"] = 5;
  std::string order;
  for (const auto& [key, value] : map) order += key + std::to_string(value);
  EXPECT_EQ(order, "c5b3a4");
  EXPECT_EQ(map.at("b"), 3);
}

}  // namespace
