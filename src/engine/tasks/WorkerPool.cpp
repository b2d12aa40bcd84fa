/*
 * Runs queued work on a fixed set of threads that sleep on a condition variable until there is
 * work or the pool closes. One mutex guards the queue, the running count and the closed flag, but
 * is not held while work runs.
 */
#include "engine/tasks/WorkerPool.h"

#include "engine/log/Logger.h"

namespace engine {

WorkerPool::WorkerPool(std::size_t threads) {
  for (std::size_t i = 0; i < threads; ++i) _threads.emplace_back([this] { Work(); });
}

WorkerPool::~WorkerPool() { Close(); }

void WorkerPool::Run(std::function<void()> work) {
  {
    const std::lock_guard lock(_mutex);
    if (_closed) return;
    _waiting.push_back(std::move(work));
  }
  _changed.notify_one();
}

bool WorkerPool::IsIdle() {
  const std::lock_guard lock(_mutex);
  return _waiting.empty() && _running == 0;
}

void WorkerPool::Close() {
  // Outlives the joins below, so dropped work is destroyed without the lock and after the workers
  // have ended.
  std::deque<std::function<void()>> dropped;
  {
    const std::lock_guard lock(_mutex);
    _closed = true;
    dropped.swap(_waiting);
  }
  _changed.notify_all();
  for (std::thread& thread : _threads) {
    if (thread.joinable()) thread.join();
  }
}

void WorkerPool::Work() {
  while (true) {
    std::function<void()> work;
    {
      std::unique_lock lock(_mutex);
      _changed.wait(lock, [this] { return _closed || !_waiting.empty(); });
      // Checked before the queue is touched, so closing wins over waiting work.
      if (_closed) return;
      work = std::move(_waiting.front());
      _waiting.pop_front();
      ++_running;
    }
    Guard("Worker", work);
    // What the work held is released before the count falls, so IsIdle cannot report true while it
    // is still being destroyed.
    work = nullptr;
    const std::lock_guard lock(_mutex);
    --_running;
  }
}

}  // namespace engine
