/*
 * Checks events whose calls are written in a scene file, and the plain Listeners list. Load builds
 * a scene with a Switch and a Panel on one object and a Lamp beside it, and the tests then invoke
 * the Switch's events. The methods of Panel note themselves in calls, so its content shows which
 * calls arrived and in which order. The fixture empties that list and registers both components
 * before a scene is loaded, since the file names them by their type.
 */
#include <gmock/gmock.h>

#include "engine/events/SceneEvent.h"
#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scenes.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

std::vector<std::string> calls;

class Switch : public engine::Component {
 public:
  engine::SceneEvent<> OnClick;
  engine::SceneEvent<bool> OnChange;

  BOOST_DESCRIBE_CLASS(Switch, (), (OnClick, OnChange), (), ())
};

class Panel : public engine::Component {
 public:
  void Open(int tab, const std::string& title, bool animated) {
    calls.push_back("open " + std::to_string(tab) + " " + title + (animated ? " animated" : ""));
  }
  void Close() { calls.push_back("close " + Object().Name); }
  void Fail() { throw std::runtime_error("stuck"); }
  void Show(bool value) { calls.push_back(value ? "on" : "off"); }

  // The description makes the methods known by name; a scene file can call Open only because it is
  // listed here.
  BOOST_DESCRIBE_CLASS(Panel, (), (Open, Close, Fail, Show), (), ())
};

class SceneEventTest : public testing::Test {
 protected:
  SceneEventTest() {
    calls.clear();
    engine::RegisterComponents<Switch, Panel>();
  }
  // The argument is the inside of the Switch's JSON object, without its braces, and is spliced in
  // after the Type.
  engine::Ref<Switch> Load(const std::string& fields) {
    _folder.Write("scenes/Main.json", R"({"Objects": [{"Name": "Panel", "Components": [{"Type": "Switch", )" + fields +
                                          R"(}, {"Type": "Panel"}]}, {"Name": "Lamp"}]})");
    return _engine.GetScenes().Load("Main").Find("Panel")->GetComponent<Switch>();
  }

  TempFolder _folder;
  LogCapture _log;
  // Stands after the folder and the log because it takes the folder's path when it is built, and
  // so that it ends before both of them.
  engine::Engine _engine{{.ContentFolder = _folder.Path(), .DataFolder = _folder.Path()}};
};

TEST_F(SceneEventTest, CallsOfTheSceneFileStayAndFailuresDoNotSpread) {
  const auto panel = Load(R"("OnClick": [
      {"Target": "#Panel", "Method": "Fail"},
      {"Target": "#Panel", "Method": "Vanish"},
      {"Target": "#Panel:Panel", "Method": "Open", "Arguments": ["many", "Trains", "true"]},
      {"Target": "#Panel:Panel", "Method": "Open", "Arguments": ["3", "Trains", "true"]},
      {"Target": "#Lamp", "Method": "SetActive", "Arguments": ["false"]}])");
  // Loading reports nothing, even for the unknown method and the wrong argument. These faults
  // appear when the event is invoked.
  ASSERT_THAT(_log.Faults(), ElementsAre());
  panel->OnClick.Add([] { calls.push_back("first"); });
  // Set replaces the listener added by code, so "first" is never noted, but leaves the calls from
  // the file in place. Those run before the listener.
  panel->OnClick.Set([] { calls.push_back("second"); });
  panel->OnClick.Invoke();
  EXPECT_THAT(calls, ElementsAre("open 3 Trains animated", "second"));
  EXPECT_FALSE(_engine.GetScenes().Active().Find("Lamp")->IsActive());
  // One fault for each failing call: Fail throws, Vanish does not exist, and "many" is no whole
  // number for the first argument, counted from 1. The calls after them still run, down to the one
  // that switches the lamp off.
  EXPECT_THAT(_log.Faults(),
              ElementsAre(HasSubstr("Panel, call of Fail"), HasSubstr("no such method"), HasSubstr("argument 1")));
}

TEST_F(SceneEventTest, TheEventsOwnValueFillsOpenArguments) {
  const auto panel = Load(R"("OnChange": [{"Target": "#Panel", "Method": "Show"},
                                          {"Target": "#Panel", "Method": "Close"},
                                          {"Target": "#Panel", "Method": "Show", "Arguments": ["false"]}])");
  // The first Show names no arguments and gets the event's true. Close takes none, so the value is
  // dropped. The last Show brings its own "false", which goes before the event's value.
  panel->OnChange.Invoke(true);
  EXPECT_THAT(calls, ElementsAre("on", "close Panel", "off"));
}

TEST_F(SceneEventTest, CopiesCallTheirOwnObjectsAndEndedOnesAreSilent) {
  const auto panel = Load(R"("OnClick": [{"Target": "#Panel", "Method": "Close"}])");
  // The file's target was the original Panel, but in the copy it has to lead to the copy's own
  // one, hence "close Copy".
  engine::SceneObject& copy = engine::Instantiate(panel->Object());
  copy.Name = "Copy";
  const auto copied = copy.GetComponent<Switch>();
  copied->OnClick.Invoke();
  EXPECT_THAT(calls, ElementsAre("close Copy"));
  // Now the copy's event calls the original's Panel, which ends on the next line. The call is
  // skipped without a note or a fault.
  copied->OnClick.Calls = panel->OnClick.Calls;
  panel->Object().DestroyImmediate();
  copied->OnClick.Invoke();
  EXPECT_THAT(calls, ElementsAre("close Copy"));
  EXPECT_THAT(_log.Faults(), ElementsAre());
}

TEST(Listeners, MayChangeTheListWhileTheyAreCalled) {
  engine::Listeners<int> listeners;
  std::vector<int> heard;
  const engine::Delegate<int> once = [&](int value) {
    heard.push_back(value);
    // Clears the list while this very listener runs. The round under way still reaches the second
    // listener, which gives 10, while the one added here waits for the next call: it gives -2, and
    // no -1 appears.
    listeners.Clear();
    listeners.Add([&](int later) { heard.push_back(-later); });
  };
  listeners.Add(once);
  listeners.Add([&](int value) { heard.push_back(value * 10); });
  listeners.Call(1);
  listeners.Call(2);
  EXPECT_THAT(heard, ElementsAre(1, 10, -2));
}

}  // namespace
