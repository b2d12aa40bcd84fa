#pragma once
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

#include "engine/core/Ref.h"
#include "engine/log/Logger.h"

/// Waiting for requests and loads:
///
///   Task<Texture> SpriteProvider::Load(std::string url) {
///     const Task<Response> asking = _client.Get(url);
///     const Response response = co_await asking;
///     co_return Decode(response);
///   }
///
/// A task starts at its call and goes on on the main thread. It ends quietly at its next resume when the object whose
/// method it is has ended, or the application that started it (see TaskScope); whoever awaits it gets TaskCancelled.
/// A failure that nobody awaits is logged.
/// g++ 12 miscompiles some temporaries inside co_await expressions: name the task first, as above.
namespace engine {

template <class T = void>
class Task;

class TaskCancelled : public std::runtime_error {
 public:
  TaskCancelled() : std::runtime_error("The task's owner has ended") {}
};

/// Tasks that start while a scope is set end with it. The application sets it; each restart brings a new one.
class TaskScope {
 public:
  static void Set(std::weak_ptr<void> life);
  static const std::optional<std::weak_ptr<void>>& Get();
  static void Clear();
};

/// Runs the rest of a waiting coroutine, or frees it when nobody will.
class Continuation {
 public:
  Continuation(std::coroutine_handle<> handle, std::vector<std::weak_ptr<void>> lives)
      : _handle(handle), _lives(std::move(lives)) {}
  Continuation(Continuation&& other) noexcept
      : _handle(std::exchange(other._handle, nullptr)), _lives(std::move(other._lives)) {}
  Continuation& operator=(Continuation&&) = delete;
  ~Continuation() {
    if (_handle) _handle.destroy();
  }
  /// Goes on, or ends the coroutine when one of the lives it depends on is over.
  void operator()() {
    for (const std::weak_ptr<void>& life : _lives) {
      if (life.expired()) return std::exchange(_handle, nullptr).destroy();
    }
    std::exchange(_handle, nullptr).resume();
  }

 private:
  std::coroutine_handle<> _handle;
  std::vector<std::weak_ptr<void>> _lives;
};

/// Posts to the main thread, from any thread (through the running engine).
void PostToMain(std::function<void()> work);
/// Runs work on a worker thread.
void RunOnWorker(std::function<void()> work);
bool IsMainThread();

namespace detail {

struct TaskStateBase {
  TaskStateBase() = default;
  TaskStateBase(const TaskStateBase&) = delete;
  ~TaskStateBase() {
    if (Error && !Observed) Logger::WriteException("Task", Error);
  }

  void Finish() {
    Done = true;
    std::vector<Continuation> waiting = std::move(Waiting);
    Waiting.clear();
    for (Continuation& continuation : waiting) continuation();
  }
  void Fail(std::exception_ptr error) {
    Error = std::move(error);
    Finish();
  }
  void Cancel() {
    if (Done) return;
    Observed = true;
    Fail(std::make_exception_ptr(TaskCancelled()));
  }

  bool Done = false;
  bool Observed = false;
  std::exception_ptr Error;
  std::vector<Continuation> Waiting;
};

template <class T>
struct TaskState : TaskStateBase {
  std::optional<T> Result;
};
template <>
struct TaskState<void> : TaskStateBase {};

struct PromiseBase {
  std::vector<std::weak_ptr<void>> Lives;

  PromiseBase() {
    if (TaskScope::Get()) Lives.push_back(*TaskScope::Get());
  }
  template <class Owner>
  explicit PromiseBase(const Owner& owner) : PromiseBase() {
    if constexpr (std::derived_from<Owner, Lived>) Lives.push_back(owner.GetLife());
  }
};

/// Who awaits a task goes on when all that the task held has ended.
struct TaskEnd {
  bool await_ready() noexcept { return false; }
  template <class Promise>
  void await_suspend(std::coroutine_handle<Promise> handle) noexcept {
    const auto state = std::exchange(handle.promise().State, nullptr);
    handle.destroy();
    state->Finish();
  }
  void await_resume() noexcept {}
};

template <class T>
struct TaskPromiseBase : PromiseBase {
  using PromiseBase::PromiseBase;
  std::shared_ptr<TaskState<T>> State = std::make_shared<TaskState<T>>();

  ~TaskPromiseBase() {
    if (State) State->Cancel();
  }
  Task<T> get_return_object();
  std::suspend_never initial_suspend() noexcept { return {}; }
  TaskEnd final_suspend() noexcept { return {}; }
  void unhandled_exception() {
    State->Error = std::current_exception();
    try {
      throw;
    } catch (const TaskCancelled&) {
      State->Observed = true;
    } catch (...) {
      // Whoever awaits it learns of it.
    }
  }
};

template <class T>
struct TaskPromise : TaskPromiseBase<T> {
  TaskPromise() = default;
  template <class Owner, class... Arguments>
  explicit TaskPromise(Owner& owner, Arguments&...) : TaskPromiseBase<T>(owner) {}
  template <class Result>
  void return_value(Result&& result) {
    this->State->Result.emplace(std::forward<Result>(result));
  }
};

template <>
struct TaskPromise<void> : TaskPromiseBase<void> {
  TaskPromise() = default;
  template <class Owner, class... Arguments>
  explicit TaskPromise(Owner& owner, Arguments&...) : TaskPromiseBase<void>(owner) {}
  void return_void() {}
};

/// The lives that a suspended coroutine depends on; coroutines other than tasks have none here.
template <class Promise>
std::vector<std::weak_ptr<void>> LivesOf(std::coroutine_handle<Promise> handle) {
  if constexpr (std::derived_from<Promise, PromiseBase>) {
    return handle.promise().Lives;
  } else {
    return {};
  }
}

}  // namespace detail

/// The result of a coroutine that may wait. Copies share it. Dropping it does not stop the work.
template <class T>
class [[nodiscard]] Task {
 public:
  using promise_type = detail::TaskPromise<T>;

  Task() = default;
  explicit Task(std::shared_ptr<detail::TaskState<T>> state) : _state(std::move(state)) {}

  bool IsDone() const { return _state != nullptr && _state->Done; }
  bool IsFailed() const { return IsDone() && _state->Error != nullptr; }
  /// The result of a finished task; throws what it failed with.
  decltype(auto) Get() const {
    if (!IsDone()) throw std::logic_error("The task has not finished");
    return Take(*_state);
  }
  /// For callers that do not wait: failures are logged.
  void Forget() const {}

  auto operator co_await() const {
    if (_state == nullptr) throw NullReference("Task");
    return Awaiter{_state};
  }

 private:
  struct Awaiter {
    std::shared_ptr<detail::TaskState<T>> State;
    bool await_ready() const { return State->Done; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> handle) const {
      State->Waiting.emplace_back(handle, detail::LivesOf(handle));
    }
    T await_resume() const { return Take(*State); }
  };

  static T Take(detail::TaskState<T>& state) {
    state.Observed = true;
    if (state.Error) std::rethrow_exception(state.Error);
    if constexpr (!std::is_void_v<T>) return *state.Result;
  }

  std::shared_ptr<detail::TaskState<T>> _state;
};

namespace detail {
template <class T>
Task<T> TaskPromiseBase<T>::get_return_object() {
  return Task<T>(State);
}
}  // namespace detail

/// A task that some callback finishes: `source.SetResult(value)` from any thread, once (later calls are ignored).
/// When the last copy of the source goes without a result, the task is cancelled.
template <class T = void>
class TaskSource {
 public:
  Task<T> GetTask() const { return Task<T>(_completer->State); }

  void SetResult() const requires(std::is_void_v<T>) {
    Complete([](detail::TaskState<T>& state) { state.Finish(); });
  }
  template <class Result = T>
  requires(!std::is_void_v<T>) void SetResult(Result result) const {
    Complete([result = std::move(result)](detail::TaskState<T>& state) mutable {
      state.Result.emplace(std::move(result));
      state.Finish();
    });
  }
  void SetError(std::exception_ptr error) const {
    Complete([error = std::move(error)](detail::TaskState<T>& state) { state.Fail(error); });
  }

 private:
  struct Completer {
    std::shared_ptr<detail::TaskState<T>> State = std::make_shared<detail::TaskState<T>>();
    ~Completer() {
      if (IsMainThread()) {
        State->Cancel();
      } else {
        PostToMain([state = State] { state->Cancel(); });
      }
    }
  };

  template <class Completion>
  void Complete(Completion completion) const {
    // Shared, so that results that cannot be copied fit into the queue.
    auto work = std::make_shared<Completion>(std::move(completion));
    const auto complete = [completer = _completer, work = std::move(work)] {
      if (!completer->State->Done) (*work)(*completer->State);
    };
    if (IsMainThread()) {
      complete();
    } else {
      PostToMain(complete);
    }
  }

  std::shared_ptr<Completer> _completer = std::make_shared<Completer>();
};

/// Runs a function on a worker thread; the task goes on with its result on the main thread.
template <class Function>
auto RunInBackground(Function function) -> Task<std::invoke_result_t<Function&>> {
  using Result = std::invoke_result_t<Function&>;
  const TaskSource<Result> source;
  RunOnWorker([source, function = std::move(function)]() mutable {
    try {
      if constexpr (std::is_void_v<Result>) {
        function();
        source.SetResult();
      } else {
        source.SetResult(function());
      }
    } catch (...) {
      source.SetError(std::current_exception());
    }
  });
  return source.GetTask();
}

/// Goes on after this much real time, at the main-thread queue's place in the frame.
Task<> Delay(double seconds);

}  // namespace engine
