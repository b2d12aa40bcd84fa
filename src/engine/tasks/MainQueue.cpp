/*
 * Collects work from any thread under a mutex and runs it in batches, outside the lock.
 */
#include "engine/tasks/MainQueue.h"

#include "engine/log/Logger.h"

namespace engine {

void MainQueue::Post(std::function<void()> work) {
  const std::lock_guard lock(_mutex);
  if (!_closed) _waiting.push_back(std::move(work));
}

void MainQueue::Run() {
  std::vector<std::function<void()>> work;
  {
    const std::lock_guard lock(_mutex);
    // Taking the whole batch lets items post without a deadlock; what they post waits for the next
    // Run.
    work.swap(_waiting);
  }
  for (std::function<void()>& item : work) {
    Guard("Main-thread queue", item);
    item = nullptr;  // what it held ends before the next one runs
  }
}

void MainQueue::Close() {
  // Declared before the lock, so the dropped work is destroyed after the mutex is released and its
  // destructors may call Post.
  std::vector<std::function<void()>> dropped;
  const std::lock_guard lock(_mutex);
  _closed = true;
  dropped.swap(_waiting);
}

}  // namespace engine
