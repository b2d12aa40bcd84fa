/*
 * Runs coroutine tasks against a real engine and checks where they go on, who learns of their
 * failures and what ends them early. Tasks that wait for workers or delays need the engine to be
 * stepped; those that wait for a TaskSource are settled by the calls on the source, its owner or
 * the application, without a step.
 */
#include "engine/tasks/Task.h"

#include <gmock/gmock.h>

#include <thread>

#include "engine/frame/Engine.h"
#include "support/LogCapture.h"

namespace {

using engine::Task;
using testing::ElementsAre;
using testing::HasSubstr;

class TaskTest : public testing::Test {
 protected:
  // Declared before the engine, so it is destroyed after it and still there while the engine shuts
  // down.
  LogCapture _log;
  engine::Engine _engine;
};

Task<int> Sum(int left, int right) {
  // The numbers are captured by value, so the worker does not reach into this coroutine's frame.
  const Task<int> working = engine::RunInBackground([=] { return left + right; });
  const int sum = co_await working;
  EXPECT_TRUE(engine::IsMainThread());
  co_return sum;
}

Task<std::string> Twice(int number) {
  const int once = co_await Sum(number, 0);
  const int twice = co_await Sum(once, once);
  co_return std::to_string(twice);
}

TEST_F(TaskTest, WaitsForWorkersAndGoesOnOnTheMainThread) {
  const Task<std::string> task = Twice(21);
  // Even if the worker has already finished, the rest of the coroutine needs a step on the main
  // thread.
  EXPECT_FALSE(task.IsDone());
  ASSERT_TRUE(_engine.StepUntil([&] { return task.IsDone(); }));
  EXPECT_EQ(task.Get(), "42");
}

TEST_F(TaskTest, FailuresReachWhoeverWaitsElseTheLog) {
  const auto failing = []() -> Task<> {
    co_await engine::Delay(0);
    throw std::runtime_error("no answer");
  };
  const Task<> task = failing();
  ASSERT_TRUE(_engine.StepUntil([&] { return task.IsDone(); }));
  EXPECT_THROW(task.Get(), std::runtime_error);
  // A failure that the holder of the task can fetch must not be logged as well. Forget gives up
  // the task, so the second failure has only the log to go to.
  EXPECT_THAT(_log.Faults(), ElementsAre());
  failing().Forget();
  _engine.StepUntil([&] { return !_log.Faults().empty(); });
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("no answer")));
}

TEST_F(TaskTest, WhoeverWaitsGoesOnWhenTheLocalsHaveEnded) {
  bool isBusy = false;
  const auto work = [&]() -> Task<int> {
    isBusy = true;
    // A shared_ptr made from null with a deleter still calls that deleter, so this local notes the
    // moment when the coroutine's locals are destroyed.
    const std::shared_ptr<void> busy(nullptr, [&](void*) { isBusy = false; });
    co_await engine::Delay(0);
    co_return 7;
  };
  const auto wait = [&]() -> Task<int> {
    const Task<int> working = work();
    const int result = co_await working;
    EXPECT_FALSE(isBusy);
    co_return result;
  };
  const Task<int> task = wait();
  // A task runs at once up to its first wait, so the flag is set without a step.
  EXPECT_TRUE(isBusy);
  ASSERT_TRUE(_engine.StepUntil([&] { return task.IsDone(); }));
  EXPECT_EQ(task.Get(), 7);
}

class Loader : public engine::Lived {
 public:
  explicit Loader(std::vector<std::string>& notes) : _notes(notes) {}
  Task<> Load(engine::TaskSource<int> source) {
    // The deleter binds the vector itself and not this, because it may run when the Loader is
    // already gone.
    const std::shared_ptr<int> local(new int(1), [&notes = _notes](int* held) {
      notes.push_back("freed");
      delete held;
    });
    const Task<int> waiting = source.GetTask();
    co_await waiting;
    _notes.push_back("loaded");
  }

 private:
  std::vector<std::string>& _notes;
};

TEST_F(TaskTest, EndsQuietlyWithItsObject) {
  std::vector<std::string> notes;
  const engine::TaskSource<int> source;
  auto loader = std::make_unique<Loader>(notes);
  const Task<> task = loader->Load(source);
  loader.reset();
  // The result comes after the object has gone. The coroutine's locals are freed, but the line
  // that uses the member must not run, and the log stays empty because this end is no fault.
  source.SetResult(5);
  EXPECT_THAT(notes, ElementsAre("freed"));
  EXPECT_THROW(task.Get(), engine::TaskCancelled);
  EXPECT_THAT(_log.Faults(), ElementsAre());
}

TEST_F(TaskTest, EndsWithItsApplicationAndWithItsSource) {
  std::vector<std::string> notes;
  const auto wait = [&](Task<int> waiting) -> Task<> {
    co_await waiting;
    notes.push_back("went on");
  };
  const engine::TaskSource<int> source;
  auto application = std::make_shared<int>();
  engine::TaskScope::Set(application);
  // The task belongs to the application that is set while it starts. That one is gone before the
  // result arrives, so the wait fails instead of going on.
  const Task<> old = wait(source.GetTask());
  application.reset();
  engine::TaskScope::Clear();
  source.SetResult(1);
  EXPECT_TRUE(old.IsFailed());

  Task<> orphan;
  {
    const engine::TaskSource<int> dropped;
    // The source goes out of scope without a result, which has to fail the task rather than leave
    // it waiting for good.
    orphan = wait(dropped.GetTask());
  }
  EXPECT_TRUE(orphan.IsFailed());
  EXPECT_TRUE(notes.empty());
}

TEST(Delays, ComeInTheOrderOfTheirTimesAfterASlowFrame) {
  double now = 0;
  engine::Engine engine({.RealClock = [&] { return now; }});
  std::vector<std::string> notes;
  for (const auto& [seconds, name] : {std::pair(3, "third"), {1, "first"}, {9, "late"}, {2, "second"}, {1, "next"}}) {
    engine.AddDelay(seconds, [&engine, &notes, name = std::string(name)] {
      notes.push_back(name);
      // Added while the delays are being worked through, so even a delay of 0 has to wait for the
      // next step.
      if (name == "first") engine.AddDelay(0, [&notes] { notes.push_back("started meanwhile"); });
    });
  }
  // One slow frame passes four of the five times. They run by due time, equal times in the order
  // they were added, and the one at 9 stays.
  now = 5;
  engine.Step();
  EXPECT_THAT(notes, ElementsAre("first", "next", "second", "third"));
  engine.Step();
  EXPECT_EQ(notes.back(), "started meanwhile");
}

TEST(TaskAtTheEnd, WaitingTasksAreFreedWithTheEngine) {
  const auto held = std::make_shared<int>();
  {
    engine::Engine engine;
    auto source = std::make_unique<engine::TaskSource<int>>();
    const auto wait = [](Task<int> waiting, std::shared_ptr<int>) -> Task<> { co_await waiting; };
    wait(source->GetTask(), held).Forget();
    std::thread([&] { source.reset(); }).join();
    // The source ended on another thread, yet the coroutine keeps its copy of held: one here and
    // one in its frame make 2. It is the end of the engine that frees the frame.
    EXPECT_EQ(held.use_count(), 2);
  }
  EXPECT_EQ(held.use_count(), 1);
}

}  // namespace
