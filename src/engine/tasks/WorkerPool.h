#pragma once
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {

/// A few threads for what would hold up a frame: requests, file reads, decoding. Workers only post to the main queue.
class WorkerPool {
 public:
  explicit WorkerPool(std::size_t threads);
  ~WorkerPool();
  WorkerPool(const WorkerPool&) = delete;
  WorkerPool& operator=(const WorkerPool&) = delete;

  void Run(std::function<void()> work);
  bool IsIdle();
  /// Waits for what runs and drops what waits.
  void Close();

 private:
  void Work();

  std::mutex _mutex;
  std::condition_variable _changed;
  std::deque<std::function<void()>> _waiting;
  int _running = 0;
  bool _closed = false;
  std::vector<std::thread> _threads;
};

}  // namespace engine
