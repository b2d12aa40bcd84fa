#pragma once
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <set>
#include <vector>

#include "backend/commands/CommandData.h"
#include "server/AnswerFault.h"
#include "server/HttpServer.h"

namespace server {

/// What tests do to a server and see of it, from any thread. No request leads here.
class TestHooks {
 public:
  /// Spoils the next answers, one after the other.
  void SpoilNext(AnswerFault fault, int times = 1);
  /// Asked for every answer that SpoilNext leaves alone.
  void Spoil(std::function<AnswerFault(const Request& request)> choose);
  /// Pushes a command with the next answer to commands; without an id it gets a new one.
  void Push(CommandDataEnvelope command);
  void ShiftClock(double seconds);
  /// Those whose delay is not over yet, with a stopped clock.
  int CountHeldAnswers() const;
  /// Every batch that was carried out, in that order.
  std::vector<CommandCollection> Batches() const;
  /// Every request as it came, repeated ones included.
  std::vector<Request> Requests() const;

 protected:
  // The server's side of it.
  AnswerFault ChooseFault(const Request& request);
  std::vector<CommandDataEnvelope> TakePushes();
  double ClockShift() const;
  /// Returns when ShiftClock has passed so many seconds.
  void Hold(double seconds);
  void ReleaseHeldAnswers();
  void Keep(CommandCollection batch);
  void Keep(Request request);

 private:
  mutable std::mutex _mutex;
  std::deque<AnswerFault> _faults;
  std::function<AnswerFault(const Request&)> _chooseFault;
  std::vector<CommandDataEnvelope> _pushes;
  double _clockShift = 0;
  std::condition_variable _clockShifted;
  std::multiset<double> _heldUntil;  ///< clock shifts
  bool _isEnding = false;
  std::vector<CommandCollection> _batches;
  std::vector<Request> _requests;
};

}  // namespace server
