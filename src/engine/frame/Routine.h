#pragma once
#include <coroutine>
#include <cstdint>
#include <exception>
#include <functional>
#include <utility>

/// Work spread over frames, owned by a component:
///
///   Routine FadeOut() {
///     while (Group->Alpha > 0) { Group->Alpha -= 0.1f; co_await NextFrame(); }
///     co_await Seconds(2);
///     Object().SetActive(false);
///   }
///   StartRoutine(FadeOut());
///
/// Parameters by value: the caller's variables are gone at the second stretch.
namespace engine {

/// What a routine waits for: a moment, or a condition that is tested once a frame.
struct RoutineWait {
  enum class Kind { Frame, GameSeconds, RealSeconds, Condition, EndOfFrame };
  Kind For = Kind::Frame;
  double Until = 0;
  std::function<bool()> Condition;
};

class [[nodiscard]] Routine {
 public:
  struct promise_type {
    RoutineWait Wait;
    std::exception_ptr Error;

    Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { Error = std::current_exception(); }
    auto await_transform(RoutineWait wait) {
      Wait = std::move(wait);
      return std::suspend_always{};
    }
  };

  Routine(Routine&& other) noexcept : _handle(std::exchange(other._handle, nullptr)) {}
  Routine& operator=(Routine&& other) noexcept {
    std::swap(_handle, other._handle);
    return *this;
  }
  ~Routine() {
    if (_handle) _handle.destroy();
  }

  bool IsDone() const { return !_handle || _handle.done(); }
  /// Runs the next stretch; throws what the routine threw.
  void Resume() {
    _handle.resume();
    if (_handle.promise().Error) std::rethrow_exception(std::exchange(_handle.promise().Error, nullptr));
  }
  const RoutineWait& Wait() const { return _handle.promise().Wait; }

 private:
  explicit Routine(std::coroutine_handle<promise_type> handle) : _handle(handle) {}
  std::coroutine_handle<promise_type> _handle;
};

RoutineWait NextFrame();
/// After drawing.
RoutineWait EndOfFrame();
/// Of game time: it stands still while the time scale is 0.
RoutineWait Seconds(double seconds);
RoutineWait RealSeconds(double seconds);
RoutineWait Until(std::function<bool()> condition);

/// Names a running routine; harmless after its end.
class RoutineHandle {
 public:
  RoutineHandle() = default;
  explicit RoutineHandle(std::uint64_t id) : _id(id) {}
  bool IsRunning() const;
  void Stop();

 private:
  std::uint64_t _id = 0;
};

}  // namespace engine
