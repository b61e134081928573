#pragma once

#include <mutex>
#include <set>
#include <string>
#include <thread>

namespace Engine {

// Runs AtomicFile::MoveOver on a background thread. The caller does AtomicFile::WriteBeside first, and may rewrite the
// same file at any time.
class DiskQueue {
 public:
  DiskQueue() = default;
  ~DiskQueue() { Wait(); }

  void MoveOver(const std::string& path);
  void Wait();
  // Returns and clears the last error; empty if there was none.
  std::string TakeProblem();

 private:
  void Work();

  std::mutex _mutex;  // guards all members but _thread
  std::set<std::string> _paths;
  std::string _problem;
  bool _isWorking = false;
  std::jthread _thread;
};

}  // namespace Engine
