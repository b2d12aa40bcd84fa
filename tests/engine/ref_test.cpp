/*
 * Checks the types that hold on to objects without being misled when these end: Ref, Delegate,
 * ObjectCache and Shared. Button derives from Lived, which lets the first three notice its end;
 * the tests end one with reset or emplace and then use what still points to it. A Ref throws when
 * it is followed, a bound Delegate does nothing, and the cache gives up its entry.
 */
#include <gmock/gmock.h>

#include "engine/core/Delegate.h"
#include "engine/core/ObjectCache.h"
#include "engine/core/Shared.h"
#include "reflect/Json.h"

namespace {

struct IClickable {
  virtual ~IClickable() = default;
  virtual int Click() = 0;
};
class Button : public engine::Lived, public IClickable {
 public:
  int Click() override { return ++Clicks; }
  void OnClick(int times) { Clicks += times; }
  int Clicks = 0;
};

TEST(Ref, NoticesTheEndAlsoThroughAnInterface) {
  auto button = std::make_unique<Button>();
  // IClickable itself does not derive from Lived, so the Ref has to learn of the end from the
  // Button behind the interface.
  const engine::Ref<IClickable> clickable = button.get();
  EXPECT_EQ(clickable->Click(), 1);
  button.reset();
  EXPECT_FALSE(clickable);
  EXPECT_TRUE(clickable == nullptr);
  EXPECT_THROW(clickable->Click(), engine::NullReference);
}

TEST(Delegate, EqualsByObjectAndMethodAndEndsWithItsObject) {
  auto button = std::make_unique<Button>();
  Button other;
  const auto onClick = engine::Bind<&Button::OnClick>(button.get());
  EXPECT_EQ(onClick, engine::Bind<&Button::OnClick>(button.get()));
  EXPECT_FALSE(onClick == engine::Bind<&Button::OnClick>(&other));
  onClick(3);
  EXPECT_EQ(button->Clicks, 3);
  button.reset();
  // The button is gone, and the call has to pass silently, without an exception.
  onClick(3);

  int calls = 0;
  const engine::Delegate<> plain = [&] { ++calls; };
  const engine::Delegate<> copy = plain;
  EXPECT_EQ(plain, copy);
  // A lambda has no object and method to compare: a copy of the delegate is equal, a second lambda
  // with the same body is not.
  EXPECT_FALSE(copy == engine::Delegate<>([&] { ++calls; }));
  copy();
  EXPECT_EQ(calls, 1);
}

TEST(ObjectCache, ForgetsWhatHasEndedAndNeverGivesItToAnother) {
  engine::ObjectCache<std::shared_ptr<int>> cache;
  const auto kept = std::make_shared<int>();
  std::array<std::optional<Button>, 100> first, second;
  for (auto& button : first) cache.Find(button.emplace()) = kept;
  EXPECT_EQ(cache.Find(*first[0]), kept);
  // Here emplace ends the old button and builds the new one in the same storage. A cache that went
  // by the address alone would return the old value.
  EXPECT_EQ(cache.Find(first[0].emplace()), nullptr) << "another button at the same address";
  for (auto& button : first) button.reset();
  for (auto& button : second) cache.Find(button.emplace());
  // The count of 1 means that the cache has let go of all its copies. Entries of ended buttons
  // must thus be dropped at the latest while others are looked up, not kept until the cache ends.
  EXPECT_EQ(kept.use_count(), 1);
}

struct Cargo {
  int Amount = 2;
};
BOOST_DESCRIBE_STRUCT(Cargo, (), (Amount))
struct Wagon {
  Shared<Cargo> Load;
  std::vector<Shared<Cargo>> More;
};
BOOST_DESCRIBE_STRUCT(Wagon, (), (Load, More))

TEST(Shared, ThrowsWhenEmptyAndGoesThroughJson) {
  // The text leaves out Load, which therefore stays empty. On writing, an empty field is left out
  // again, but an empty list element is written as null, since the positions of the others depend
  // on it.
  const Wagon wagon = reflect::FromJson<Wagon>(R"({"More": [{"Amount": 5}, null]})");
  EXPECT_THROW((void)wagon.Load->Amount, engine::NullReference);
  EXPECT_EQ(wagon.More.at(0)->Amount, 5);
  EXPECT_EQ(reflect::WriteJson(wagon), R"({"More":[{"Amount":5},null]})");
}

}  // namespace
