/*
 * Runs a small application of two contexts and checks the frame order, the restart, the command
 * processor and the scheduler. Contexts, components, commands and callbacks write to the shared
 * list notes, and the tests compare it with the expected order. The contexts tick in the order
 * Game adds them; events queued in between are delivered before the next one, and scheduled
 * callbacks come last. The later tests use a Scheduler of their own: they move the engine's time
 * with Step and then call Tick by hand.
 */
#include <gmock/gmock.h>

#include "engine/frame/Engine.h"
#include "engine/frame/Time.h"
#include "framework/application/CommonApplication.h"
#include "framework/commands/CommandProcessor.h"
#include "support/LogCapture.h"

namespace {

using testing::Contains;
using testing::ElementsAre;

std::vector<std::string> notes;

// From names the place that queued the event, so a note shows which delivery it was.
struct OnQueued : IEvent {
  std::string From;
};

class Services : public ModuleContext, public IUpdateContext {
 public:
  void Init() override { notes.push_back("services"); }
  void Dispose() override { notes.push_back("services end"); }
  void TickUpdate() override {
    // Throws before Raises is looked at, so a failing tick queues nothing.
    if (Fails) throw std::runtime_error("tick");
    if (Raises) EventAggregator()->TriggerAsync(OnQueued{.From = "tick"});
    // One event for one request; without this each later tick would queue another.
    Raises = false;
  }
  bool Raises = false;
  bool Fails = false;
};

class Presentation : public ModuleContext, public IUpdateContext {
 public:
  void Init() override {
    // Contexts added earlier can be reached from Init, but a context cannot find itself there yet.
    EXPECT_NO_THROW(Application()->GetContext<Services>());
    EXPECT_THROW(Application()->GetContext<Presentation>(), std::out_of_range);
  }
  void Dispose() override { notes.push_back("presentation end"); }
  void TickUpdate() override { notes.push_back("presentation"); }
};

class Game : public CommonApplication {
 public:
  Game() {
    // Services has to come first, since Presentation asks for it in Init.
    AddContext<Services>();
    AddContext<Presentation>();
  }
};

class Root : public ApplicationComponent<Game> {};

class Label : public VornethBehavior<Presentation> {
 public:
  void OnEnable() override {
    RegisterEvent<&Label::OnEvent>();
    ScheduleOnNextTick<&Label::Refresh>();
    // Asked for twice on purpose: the same method runs once in the next tick, as the single
    // "refresh" in the test shows.
    ScheduleOnNextTick<&Label::Refresh>();
  }
  void OnEvent(const OnQueued& event) { notes.push_back("label " + event.From); }
  void Refresh() {
    notes.push_back("refresh");
    // Queued after the contexts have ticked, so it is delivered in the following frame.
    TriggerEventAsync(OnQueued{.From = "schedule"});
  }
};

class ApplicationTest : public testing::Test {
 protected:
  void SetUp() override { notes.clear(); }
  // Declared before the engine and therefore destroyed after it, so it can still take messages
  // from the engine's end.
  LogCapture _log;
  engine::Engine _engine;
};

TEST_F(ApplicationTest, DrainsTheBusBeforeEachContextAndSchedulesLast) {
  const engine::Ref<Root> root = &engine::SceneObject::New("Root").AddComponent<Root>();
  engine::SceneObject::New("Label").AddComponent<Label>();
  root->Application()->GetContext<Services>().Raises = true;
  notes.clear();
  _engine.Step(0.02);
  EXPECT_THAT(notes, ElementsAre("label tick", "presentation", "refresh"));
  _engine.Step(0.02);
  // The first note of the second frame: the bus is emptied before Presentation ticks.
  EXPECT_EQ(notes.at(3), "label schedule");

  notes.clear();
  // A context that throws ends the ticks of that frame, so Presentation is left out. The next
  // frame goes on as usual.
  root->Application()->GetContext<Services>().Fails = true;
  _engine.Step();
  EXPECT_TRUE(notes.empty());
  root->Application()->GetContext<Services>().Fails = false;
  _engine.Step();
  EXPECT_THAT(notes, ElementsAre("presentation"));
}

TEST_F(ApplicationTest, RestartsTwiceWithNothingLeftOver) {
  engine::Ref<Scheduler> old;
  engine::SceneObject::New("Label").SetActive(false);
  for (int i = 0; i < 3; ++i) {
    notes.clear();
    engine::SceneObject& root = engine::SceneObject::New("Root");
    root.AddComponent<Root>();
    // Empty in the first round, and later because the previous application took its scheduler with
    // it.
    EXPECT_FALSE(old);
    old = Label::Context()->Scheduler();
    EXPECT_TRUE(old);
    engine::SceneObject& label = engine::SceneObject::New("Label");
    label.AddComponent<Label>();
    _engine.Step();
    // Takes effect in the following Step, where the contexts are disposed of.
    root.Destroy();
    _engine.Step();
    EXPECT_THAT(notes, Contains("presentation end"));
    EXPECT_FALSE(Label::Context());
    // The label outlives its application and is switched off when there is no context left to sign
    // off from.
    label.SetActive(false);
  }
}

// Commands are found by the type of their input. The description makes the fields and the name of
// the type readable at run time.
struct UnloadTrainInput {
  int TrainId = 0;
  BOOST_DESCRIBE_CLASS(UnloadTrainInput, (), (TrainId), (), ())
};
struct LocalInput {
  BOOST_DESCRIBE_CLASS(LocalInput, (), (), (), ())
};
struct UnknownInput {
  BOOST_DESCRIBE_CLASS(UnknownInput, (), (), (), ())
};

class UnloadTrainCommand : public CommandBase<Services, UnloadTrainInput> {
  const ICommandOutputData* Execute(const UnloadTrainInput& input) override {
    // Static because the caller gets a pointer that must outlive the call. A null pointer means
    // the command was refused, here for ids of 0 and below.
    static const ICommandOutputData output;
    notes.push_back("unload " + std::to_string(input.TrainId));
    return input.TrainId > 0 ? &output : nullptr;
  }
};
// Inherits the input type as well, so it collides with its base when both are added.
class OtherUnloadCommand : public UnloadTrainCommand {};
class LocalCommand : public CommandBase<Services, LocalInput> {
  const ICommandOutputData* Execute(const LocalInput&) override {
    static const ICommandOutputData output;
    return &output;
  }
};

class Network : public INetworkCommandProcessor {
 public:
  void Process(const CommandInput&, const ICommandOutputData&, const CommandAttribute& attribute) override {
    notes.push_back("sent " + attribute.CommandName);
  }
};

TEST_F(ApplicationTest, CommandsRunByRecordTypeAndGoToTheNetworkWhenAccepted) {
  Services services;
  ContextCommandProcessor<Services> commands(services);
  commands.Add<UnloadTrainCommand>({.CommandName = "Train:Unload"});
  commands.Add<LocalCommand>();
  // Reported and not taken: the first command stays, as "sent Train:Unload" shows below.
  commands.Add<OtherUnloadCommand>({.CommandName = "Train:Other"});
  EXPECT_THAT(_log.Faults(), ElementsAre(testing::HasSubstr("Input data already registered with command")));

  commands.Process(UnloadTrainInput{.TrainId = 1});  // nobody to send to: never sent later
  Network network;
  commands.InjectNetworkProcessor(&network);
  commands.Process(UnloadTrainInput{.TrainId = 2});
  // Executed but refused, so nothing is sent. LocalInput is accepted, but its command was added
  // without a name and stays here.
  commands.Process(UnloadTrainInput{.TrainId = 0});
  commands.Process(LocalInput{});
  EXPECT_THAT(notes, ElementsAre("unload 1", "unload 2", "sent Train:Unload", "unload 0"));

  _log.Clear();
  EXPECT_EQ(commands.Process(UnknownInput{}), nullptr);
  EXPECT_THAT(_log.Messages(), ElementsAre("[CommandProcessor] Unknown command: UnknownInput"));
}

TEST_F(ApplicationTest, TheSchedulerKeepsItsBudgetAndDropsWhatFails) {
  Scheduler scheduler;
  scheduler.ScheduleOnce([] { throw std::runtime_error("late"); }, 0.0);
  scheduler.Schedule([] { notes.push_back("periodic"); }, 0.0, 0.5);
  scheduler.ScheduleOnce([&] { scheduler.Clear(); }, 10.0);
  scheduler.Tick();
  // No time has passed since the entries were added, and the periodic one has not run although its
  // delay is 0.
  EXPECT_TRUE(notes.empty());
  _engine.Step(2);
  scheduler.Tick();
  // Two seconds hold four periods of 0.5, yet the callback runs once: missed calls are not made up
  // for. The failing entry before it is logged and does not stop it.
  EXPECT_THAT(notes, ElementsAre("periodic"));
  EXPECT_THAT(_log.Faults(), ElementsAre("[Scheduler] Callback failed: late"));
  _engine.Step(0.4);
  scheduler.Tick();
  EXPECT_EQ(notes.size(), 1u);
  _engine.Step(20);
  scheduler.Tick();
  // Both are due after 20 seconds. The periodic one is due first and is heard once more before the
  // other clears the scheduler from inside its own callback.
  EXPECT_EQ(notes.size(), 2u);
  EXPECT_EQ(scheduler.Count(), 0u);
}

TEST_F(ApplicationTest, AFailureDropsOnlyTheEntryThatFailed) {
  Scheduler scheduler;
  for (const double period : {0.0, 1.0}) {
    ScheduledUpdate again;
    again = [&] {
      // Schedules the same callback again before failing. Dropping the failed entry must not take
      // the new one along.
      scheduler.ScheduleOnce(again, 3.0);
      throw std::runtime_error("late");
    };
    scheduler.Schedule(again, 0.0, period);
    _engine.Step(1);
    scheduler.Tick();
    std::vector<Scheduler::ScheduledEntry> entries(2);
    // Written from index 1 on, so there is room for exactly one entry: this would throw if the
    // failed one were still there. From index 2 there is no room left.
    scheduler.CopyTo(entries, 1);
    EXPECT_EQ(entries[1].NextCall, engine::Time::Now() + 3) << period;
    EXPECT_THROW(scheduler.CopyTo(entries, 2), std::invalid_argument);
    // The callback refers to the local again, which is gone after this round, so no entry may be
    // left.
    scheduler.Clear();
  }
}

class Clock : public VornethBehavior<Presentation> {
 public:
  void Strike() { notes.push_back(Object().Name); }
};

TEST_F(ApplicationTest, ASchedulerMaySkipWhatHasNoObjectOrIsSwitchedOff) {
  using Options = Scheduler::Options;
  auto& hidden = engine::SceneObject::New("hidden").AddComponent<Clock>();
  hidden.Object().SetActive(false);
  auto& shown = engine::SceneObject::New("shown").AddComponent<Clock>();
  // Gives a fresh scheduler three entries: a plain lambda without an object, and two methods bound
  // to components, one of them on an inactive object.
  const auto heard = [&](Options options) {
    notes.clear();
    Scheduler scheduler(1, options);
    scheduler.ScheduleOnce([] { notes.push_back("plain"); }, 0.0);
    for (Clock* clock : {&hidden, &shown}) {
      scheduler.Schedule(engine::Bind<&Clock::Strike>(clock), TimeSpan::Zero(), TimeSpan::FromSeconds(1));
    }
    _engine.Step(1);
    scheduler.Tick();
    return notes;
  };
  EXPECT_THAT(heard(Options::None), ElementsAre("plain", "hidden", "shown"));
  EXPECT_THAT(heard(Options::SkipEmptyTargets), ElementsAre("hidden", "shown"));
  // The plain callback stays here, since it has no component that could be inactive.
  EXPECT_THAT(heard(Options::SkipInactiveComponents), ElementsAre("plain", "shown"));
}

TEST_F(ApplicationTest, WhatWaitsForTheServersClockComesWhenThatJumps) {
  Scheduler scheduler;
  DateTime serverTime(2030, 1, 1);
  scheduler.SetServerClock([&] { return serverTime; });
  scheduler.ScheduleOnce([] { notes.push_back("midnight"); }, DateTime(2030, 1, 2));
  scheduler.ScheduleOnce([] { notes.push_back("past"); }, DateTime::MinValue());
  // Engine time does not bring entries that wait for a date. MinValue already lies in the past for
  // the server's clock and runs.
  _engine.Step(1000);
  scheduler.Tick();
  EXPECT_THAT(notes, ElementsAre("past"));
  scheduler.ScheduleOnce([] { notes.push_back("noon"); }, DateTime(2030, 1, 1, 12));
  // The jump passes both dates. "noon" comes first although it was added later: the order is that
  // of the due times.
  serverTime = DateTime(2030, 1, 2);
  scheduler.Tick();
  scheduler.Tick();
  EXPECT_THAT(notes, ElementsAre("past", "noon", "midnight"));
}

// No server clock is set. Neither the date nor MaxValue leaves an entry behind that would be
// waited for in vain.
TEST_F(ApplicationTest, WhatNeverComesIsNotWaitedFor) {
  Scheduler scheduler;
  const ScheduledUpdate end = [] { notes.push_back("end"); };
  scheduler.ScheduleOnce(end, DateTime(2030, 1, 1));
  scheduler.ScheduleOnce(end, DateTime::MaxValue());
  EXPECT_EQ(scheduler.Count(), 0u);
}

TEST_F(ApplicationTest, APeriodicCallbackEndsByUnschedulingItselfOrByFailing) {
  Scheduler scheduler(10);
  ScheduledUpdate leaving;
  // The entry is found by the callback itself, not by a handle, and is removed while that callback
  // is still running.
  leaving = [&] { scheduler.Unschedule(leaving); };
  scheduler.Schedule(leaving, 0.0, 10.0);
  scheduler.Schedule([] { throw std::runtime_error("late"); }, 0.0, 10.0);
  _engine.Step(11);
  scheduler.Tick();
  // Both were periodic and would be waiting for their next call if they had not been removed.
  EXPECT_EQ(scheduler.Count(), 0u);
}

}  // namespace
