/*
 * Paths wait in a set, which drops duplicates, until a worker thread has drained it; a MoveOver
 * after that starts the next worker.
 */
#include "engine/platform/DiskQueue.h"

#include "engine/platform/AtomicFile.h"

namespace Engine {

void DiskQueue::MoveOver(const std::string& path) {
  std::lock_guard lock(_mutex);
  _paths.insert(path);
  if (std::exchange(_isWorking, true)) return;
  // The assignment joins the previous thread. That can't deadlock, because it cleared _isWorking
  // as its last step under the mutex.
  _thread = std::jthread([this] { Work(); });
}

void DiskQueue::Work() {
  std::unique_lock lock(_mutex);
  while (!_paths.empty()) {
    // Taken out before the unlock, so that the same path queued during the move gets another turn.
    const std::string path = std::move(_paths.extract(_paths.begin()).value());
    lock.unlock();
    std::string problem;
    try {
      AtomicFile::MoveOver(path);
    } catch (const std::exception& exception) {
      problem = exception.what();
    }
    lock.lock();
    if (!problem.empty()) _problem = std::move(problem);
  }
  _isWorking = false;
}

void DiskQueue::Wait() {
  if (_thread.joinable()) _thread.join();
}

std::string DiskQueue::TakeProblem() {
  std::lock_guard lock(_mutex);
  return std::exchange(_problem, {});
}

}  // namespace Engine
