/*
 * Runs the graph files of content/graphs in an engine that is stepped by hand and checks what a
 * screen would notice: which answer events come, after how long, and how the objects look at the
 * end. A test builds its objects under _root, hands one of them to RunContent as the target, sends
 * an event with its flow data and then steps the clock. The order of steps and checks is therefore
 * the timeline of a test. Faults of a graph are looked for in _log, which has to stay empty.
 */
#include "engine/ui/Text.h"
#include "graph/GraphTest.h"

namespace {

using engine::Text;
using engine::Vector3;
using Ostrel::NodeFlowData;
using Ostrel::OstrelController;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

/// The graphs that come with the game, on objects like those of its templates.
class ContentTest : public GraphTest {
 protected:
  engine::Ref<Ostrel::OstrelGraph> LoadContent(const std::string& name) {
    return Load(name, engine::ReadTextFile("content/graphs/" + name + ".json"));
  }
  // The target is set after Run has returned, so it counts for the events that a test sends and
  // not for what happens inside Run.
  OstrelController& RunContent(const std::string& name, engine::Transform& target) {
    OstrelController& controller = Run(LoadContent(name));
    controller.customTarget = &target;
    return controller;
  }
  /// How long after the event the answer came; below 0 when it did not.
  double SecondsUntil(const std::string& answer, OstrelController& controller, const std::string& event,
                      const NodeFlowData& flowData) {
    bool answered = false;
    // The listener has to be there before the event is sent, because a graph may answer within
    // SendEvent itself; the result is then 0.
    controller.SetListener(answer, [&](const NodeFlowData&) { answered = true; });
    controller.SendEvent(event, flowData);
    double seconds = 0;
    // Time is counted in steps of 0.01 s, so an answer in the 13th step gives 0.13. After 5 s the
    // wait ends and the result is -1, which is far enough from every expected time to fail the
    // comparison.
    for (; !answered && seconds < 5; seconds += 0.01) _engine.Step(0.01);
    return answered ? seconds : -1;
  }
  SceneObject& Panel(const std::string& name, SceneObject& parent) {
    SceneObject& object = Box(name, parent, 10, 10, 50, 50).Object();
    object.AddComponent<engine::CanvasGroup>();
    // FillAmount is what the bar tests read, hence the filled kind of image.
    object.AddComponent<engine::Image>().Kind = engine::ImageType::Filled;
    return object;
  }
};

TEST_F(ContentTest, EveryGraphReadsWithoutFault) {
  int graphs = 0;
  for (const auto& entry : std::filesystem::directory_iterator("content/graphs")) {
    // The stem is the file name without its extension, which LoadContent puts back.
    EXPECT_FALSE(LoadContent(entry.path().stem().string())->Nodes().empty()) << entry.path();
    ++graphs;
  }
  // Without this count, a directory that is empty or holds only a few graphs would pass the loop
  // unnoticed.
  EXPECT_GT(graphs, 10);
  EXPECT_THAT(_log.Messages(), IsEmpty());
}

// Each row of the table names a graph, the event sent to it, the answer expected and the time
// until then. A row runs twice: on a panel that has all the parts, and on an empty object, where
// the answer has to come just as punctually.
TEST_F(ContentTest, GraphsAnswerWhatScreensWaitFor) {
  SceneObject& panel = Panel("Panel", _root);
  SceneObject& part = Panel("Part", panel);
  const NodeFlowData none;
  const NodeFlowData fill{{"isOverflow", false},
                          {"setProgressTexts", false},
                          {"animTimeProgressBar0", 0.4f},
                          {"animObjectiveProgressBar0", 0.5f}};
  // The same keys as for the fill, but the objective is a size with two parts here instead of a
  // share between 0 and 1.
  const NodeFlowData width{{"isOverflow", false},
                           {"setProgressTexts", false},
                           {"animTimeProgressBar0", 0.4f},
                           {"animObjectiveProgressBar0", Vector2(30, 50)}};
  // The upper item goes from the panel to the part while the lower one goes the opposite way. Both
  // sprites are sent as empty values, so the keys exist but hold nothing.
  const NodeFlowData move{{"upperSourceObject", &panel.GetTransform()},
                          {"upperTargetObject", &part.GetTransform()},
                          {"lowerSourceObject", &part.GetTransform()},
                          {"lowerTargetObject", &panel.GetTransform()},
                          {"upperArticleSprite", Ostrel::Value()},
                          {"lowerArticleSprite", Ostrel::Value()},
                          {"isUpperMoveAnimation", true},
                          {"isLowerMoveAnimation", true}};
  struct Case {
    std::string Graph;
    std::string Event;
    std::string Answer;
    // Only a reference: the four sets of flow data above are locals of the test and outlive the
    // table.
    const NodeFlowData& Sent;
    double Seconds;
  };
  for (const Case& test : std::vector<Case>{
           {"ListFade", "FadeIn", "OnFadedIn", none, 0.13},
           {"ListFade", "FadeOut", "OnFadedOut", none, 0.1},
           {"ProgressBarFill", "OnChange", "OnControlFullProgress", fill, 0.4},
           {"ProgressBarWidth", "OnChange", "OnControlFullProgress", width, 0.4},
           {"TrainCard", "Hide", "OnFrontInfoHidden", none, 0.25},
           {"EventPass", "OnMoveRewardGroup", "OnMoveCompleteRewardGroup", move, 0.4},
           {"EventPass", "OnMoveBackRewardGroup", "OnMoveBackCompleteRewardGroup", move, 0.4},
       }) {
    OstrelController& controller = RunContent(test.Graph, panel.GetTransform());
    // All four names are set whichever graph runs, so the table needs no column for them.
    for (const char* name : {"infoPanel", "hiddenPanel", "upperItem", "lowerItem"}) {
      controller.SetReferenceValue(name, &part);
    }
    // The tolerance is two steps of SecondsUntil, so 0.4 accepts answers from about 0.38 to 0.42.
    EXPECT_NEAR(SecondsUntil(test.Answer, controller, test.Event, test.Sent), test.Seconds, 0.02) << test.Event;
    // One more second lets everything that still runs after the answer finish, so that its
    // messages are in the log before the check.
    _engine.Step(1);
    EXPECT_THAT(_log.Messages(), IsEmpty()) << test.Event;

    // The screen goes on even when its template has nothing to move.
    RunContent(test.Graph, SceneObject::New("Empty").GetTransform());
    OstrelController& bare = RunContent(test.Graph, SceneObject::New("Empty").GetTransform());
    EXPECT_NEAR(SecondsUntil(test.Answer, bare, test.Event, test.Sent), test.Seconds, 0.02) << test.Event;
    // Messages from the empty object are not judged. They have to go, or the check for an empty
    // log in the next row would find them.
    _log.Clear();
  }
}

// With overflow the bar runs in two parts: the keys ending in 1 fill it to 1.0 within 0.2 s, then
// those ending in 0 bring it to 0.3 within another 0.1 s. The texts belong to the second part.
TEST_F(ContentTest, BarsCountTheirTextsAndOverflow) {
  SceneObject& bar = Panel("Bar", _root);
  Text& current = Box("Current", _root, 0, 0, 50, 20).Object().AddComponent<Text>();
  Text& most = Box("Most", _root, 0, 0, 50, 20).Object().AddComponent<Text>();
  OstrelController& controller = RunContent("ProgressBarFill", bar.GetTransform());
  controller.SetReferenceValue("currentText", &current);
  controller.SetReferenceValue("maxText", &most);
  controller.SendEvent("OnChange", {{"isOverflow", true},
                                    {"animTimeProgressBar1", 0.2f},
                                    {"animObjectiveProgressBar1", 1.0f},
                                    {"animTimeProgressBar0", 0.1f},
                                    {"animObjectiveProgressBar0", 0.3f},
                                    {"setProgressTexts", true},
                                    {"fromValue0", 0},
                                    {"toValue0", 27},
                                    {"countIterations0", 5},
                                    {"countSegments0", 5},
                                    {"onIterationDelay0", 0.02f},
                                    {"maxValue0", "/90"}});
  const auto image = bar.GetComponent<engine::Image>();
  // At 0.19 s the first part is just short of its end, so the bar is nearly full.
  _engine.Step(0.19);
  EXPECT_GT(image->FillAmount, 0.9f);
  // At 0.21 s the second part has begun, and with it the text for the maximum is set.
  _engine.Step(0.02);
  EXPECT_EQ(*most.Value, "/90");
  _engine.Step(0.05);
  // At 0.26 s three of the five iterations are done. 27 / 5 is 5 in whole numbers, so the text
  // shows 15.
  EXPECT_EQ(*current.Value, "15");
  _engine.Step(0.1);
  // The last iteration has to land on 27 itself; five steps of 5 would stop at 25.
  EXPECT_EQ(*current.Value, "27");
  EXPECT_EQ(image->FillAmount, 0.3f);
  EXPECT_THAT(_log.Messages(), IsEmpty());
}

TEST_F(ContentTest, AButtonThatShakesAgainAndAgainStaysInItsPlace) {
  SceneObject& panel = Panel("Panel", _root);
  const engine::Transform& place = panel.GetTransform();
  // A copy, whereas place refers to the living transform and changes with every shake.
  const Vector3 position = place.Position();
  for (const auto& [graph, event] :
       {std::pair("AgeSelection", "OnPlayDisabledConfirmButton"), {"Button", "OnPlayDisabledAnimation"}}) {
    OstrelController& controller = RunContent(graph, panel.GetTransform());
    // The taps come 0.07 s apart, sooner than a shake ends, so each one interrupts the shake
    // before it. A shake that took its start from the shifted place would move the button a little
    // further with every tap.
    for (int tap = 0; tap < 12; ++tap) {
      controller.SendEvent(event);
      _engine.Step(0.07);
    }
    // Shows that a shake is still under way after the last tap; otherwise the checks for rest
    // below would prove nothing.
    EXPECT_NE(place.LocalEulerAngles(), Vector3(0));
    for (int i = 0; i < 3; ++i) _engine.Step(0.3);
    EXPECT_EQ(place.Position(), position) << graph;
    EXPECT_NEAR(place.LocalEulerAngles().z, 0, 1e-4) << graph;
  }
}

TEST_F(ContentTest, ALaterEventHasTheLastWord) {
  SceneObject& panel = Panel("Panel", _root);
  Text& number = Box("Number", _root, 0, 0, 50, 20).Object().AddComponent<Text>();
  const auto change = [](int from, int to, int steps) {
    // The keys are sent with and without the 0 at their end, so one set of data serves both
    // graphs. Counting and filling take equally long: 100 steps of 0.01 s, and 100 / 100 = 1 s for
    // the bar.
    return NodeFlowData{{"isOverflow", false},
                        {"setProgressTexts", true},
                        {"fromValue", from},
                        {"fromValue0", from},
                        {"toValue", to},
                        {"toValue0", to},
                        {"countIterations", steps},
                        {"countIterations0", steps},
                        {"countSegments", 1},
                        {"countSegments0", 1},
                        {"onIterationDelay", 0.01f},
                        {"onIterationDelay0", 0.01f},
                        {"maxValue0", "/200"},
                        {"animTimeProgressBar0", static_cast<float>(steps) / 100},
                        {"animObjectiveProgressBar0", static_cast<float>(to) / 200}};
  };
  for (const char* graph : {"NumberChange", "ProgressBarFill"}) {
    const bool isBar = graph != std::string("NumberChange");
    OstrelController& controller = RunContent(graph, isBar ? panel.GetTransform() : number.GetTransform());
    controller.SetReferenceValue("currentText", &number);
    controller.SetReferenceValue("maxText", &SceneObject::New("Most", &_root).AddComponent<Text>());
    controller.SendEvent("OnChange", change(0, 100, 100));
    _engine.Step(0.3);
    // The first change would need 1 s and is only 0.3 s old. The second takes a single step, so
    // 0.02 s later the text has to show 101.
    controller.SendEvent("OnChange", change(100, 101, 1));
    _engine.Step(0.02);
    EXPECT_EQ(*number.Value, "101") << graph;
    // These 1.2 s reach past the end of the first change. Had it gone on counting, it would have
    // written its own numbers over the 101.
    for (int i = 0; i < 4; ++i) _engine.Step(0.3);
    EXPECT_EQ(*number.Value, "101") << graph;
    if (isBar) {
      // 101 / 200, the objective of the second change.
      EXPECT_FLOAT_EQ(panel.GetComponent<engine::Image>()->FillAmount, 0.505f);
    }
  }

  const SceneObject* items[] = {&SceneObject::New("First", &panel), &SceneObject::New("Second", &panel)};
  OstrelController& group = RunContent("ItemGroup", panel.GetTransform());
  const NodeFlowData holder{{"groupHolder", &panel.GetTransform()}, {"delayCascade", 0.1f}};
  // The events follow each other after 0.05 s, while the cascade delays items by 0.1 s. The hiding
  // therefore arrives before a delayed item has begun to show, and that late start must not win:
  // both items end at scale 0 in x and y.
  for (const char* event : {"OnInitialize", "OnPlayVfxAnimation", "OnPlayVfxHideAnimation"}) {
    group.SendEvent(event, holder);
    _engine.Step(0.05);
  }
  _engine.Step(1);
  for (const SceneObject* item : items) EXPECT_EQ(item->GetTransform().LocalScale(), Vector3(0, 0, 1)) << item->Name;
  EXPECT_THAT(_log.Messages(), IsEmpty());
}

TEST_F(ContentTest, ItemsFlyFromTheirSourceToTheirTarget) {
  SceneObject& source = Panel("Source", _root);
  SceneObject& target = Box("Target", _root, 300, 200, 50, 50).Object();
  SceneObject& coin = Panel("Coin", _root);
  // Spawned items are appended to the children of _root, so this count is also the index of the
  // first one.
  const std::size_t before = _root.Children().size();
  OstrelController& controller = RunContent("FlyingItems", _root.GetTransform());
  controller.SendEvent("OnPlayVfxAnimation", {{"sourceObject", &source.GetTransform()},
                                              {"targetObject", &target.GetTransform()},
                                              {"spawnReferenceObject", &coin.GetTransform()},
                                              {"parentSpawnedObjects", &_root.GetTransform()},
                                              {"countSpawnedObjects", 2},
                                              {"delaySpawnObject", 0.1f},
                                              {"spawnReferenceSprite", Ostrel::Value()}});
  // One item comes at once and the second after 0.1 s, so both exist at 0.11 s.
  _engine.Step(0.11);
  EXPECT_EQ(_root.Children().size(), before + 2);
  // At 0.59 s the first item has arrived, give or take 2 units.
  _engine.Step(0.48);
  const engine::Vector3 place = _root.Children().at(before)->GetTransform().Position();
  EXPECT_NEAR(place.x, target.GetTransform().Position().x, 2);
  _engine.Step(0.2);
  // At 0.79 s the second item, the last child, has landed too and is switched off.
  EXPECT_FALSE(_root.Children().back()->IsActive());
  EXPECT_THAT(_log.Messages(), IsEmpty());
}

}  // namespace
