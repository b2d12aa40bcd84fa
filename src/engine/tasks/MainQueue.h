#pragma once
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {

/// Work that other threads hand to the main thread. It runs at one fixed place of the frame, in the order it came.
class MainQueue {
 public:
  MainQueue() : _mainThread(std::this_thread::get_id()) {}

  void Post(std::function<void()> work);
  /// Runs what was there at the call; a failure is logged and the next one runs.
  void Run();
  /// Drops what waits, and all that still comes.
  void Close();
  bool IsMainThread() const { return std::this_thread::get_id() == _mainThread; }

 private:
  std::thread::id _mainThread;
  std::mutex _mutex;
  std::vector<std::function<void()>> _waiting;
  bool _closed = false;
};

}  // namespace engine
