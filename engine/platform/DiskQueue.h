#pragma once

#include <mutex>
#include <set>
#include <string>
#include <thread>

namespace Engine {

// Does the slow half of writing files on a thread of its own. The quick half, AtomicFile::WriteBeside, is the caller's;
// it may write the same file again at any time.
class DiskQueue {
 public:
  DiskQueue() = default;
  ~DiskQueue() { Wait(); }

  void MoveOver(const std::string& path);
  void Wait();
  // What went wrong since the last call, or nothing.
  std::string TakeProblem();

 private:
  void Work();

  std::mutex _mutex;  // for all but the thread
  std::set<std::string> _paths;
  std::string _problem;
  bool _isWorking = false;
  std::jthread _thread;
};

}  // namespace Engine
