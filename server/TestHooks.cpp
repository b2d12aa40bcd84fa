/*
 * Holds what a test asks of a server and what the server has seen, under one mutex because the two
 * sides run on different threads. Faults, pushes and clock shifts wait here until the protected
 * methods pick them up; batches and requests are handed back as copies. Held answers wait for the
 * shifted clock, not for real time.
 */
#include "server/TestHooks.h"

namespace server {

void TestHooks::SpoilNext(AnswerFault fault, int times) {
  const std::lock_guard lock(_mutex);
  _faults.insert(_faults.end(), static_cast<std::size_t>(times), fault);
}

void TestHooks::Spoil(std::function<AnswerFault(const Request&)> choose) {
  const std::lock_guard lock(_mutex);
  _chooseFault = std::move(choose);
}

void TestHooks::Push(CommandDataEnvelope command) {
  const std::lock_guard lock(_mutex);
  _pushes.push_back(std::move(command));
}

void TestHooks::ShiftClock(double seconds) {
  const std::lock_guard lock(_mutex);
  _clockShift += seconds;
  _clockShifted.notify_all();
}

int TestHooks::CountHeldAnswers() const {
  const std::lock_guard lock(_mutex);
  // An answer due exactly now is over, as in Hold: at a shift of 5, one held until 5 is not
  // counted and one until 8 is.
  return static_cast<int>(std::distance(_heldUntil.upper_bound(_clockShift), _heldUntil.end()));
}

std::vector<CommandCollection> TestHooks::Batches() const {
  const std::lock_guard lock(_mutex);
  return _batches;
}

std::vector<Request> TestHooks::Requests() const {
  const std::lock_guard lock(_mutex);
  return _requests;
}

AnswerFault TestHooks::ChooseFault(const Request& request) {
  const std::lock_guard lock(_mutex);
  // Queued faults go first. The function runs under the mutex, so it must not call these hooks
  // itself.
  if (_faults.empty()) return _chooseFault ? _chooseFault(request) : AnswerFault();
  const AnswerFault fault = _faults.front();
  _faults.pop_front();
  return fault;
}

std::vector<CommandDataEnvelope> TestHooks::TakePushes() {
  const std::lock_guard lock(_mutex);
  return std::exchange(_pushes, {});
}

double TestHooks::ClockShift() const {
  const std::lock_guard lock(_mutex);
  return _clockShift;
}

void TestHooks::Hold(double seconds) {
  if (seconds <= 0) return;
  std::unique_lock lock(_mutex);
  // The iterator stays valid while others come and go, and erasing by it leaves equal times of
  // other answers in place.
  const auto held = _heldUntil.insert(_clockShift + seconds);
  _clockShifted.wait(lock, [&] { return _isEnding || _clockShift >= *held; });
  _heldUntil.erase(held);
}

void TestHooks::ReleaseHeldAnswers() {
  const std::lock_guard lock(_mutex);
  _isEnding = true;
  _clockShifted.notify_all();
}

void TestHooks::Keep(CommandCollection batch) {
  const std::lock_guard lock(_mutex);
  _batches.push_back(std::move(batch));
}

void TestHooks::Keep(Request request) {
  const std::lock_guard lock(_mutex);
  _requests.push_back(std::move(request));
}

}  // namespace server
