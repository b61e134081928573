#pragma once
#include <string>

namespace Engine {

// An advisory lock (flock) that keeps two processes from using one folder. The system releases it when the process
// ends, however it ends.
class FolderLock {
 public:
  // Creates the folder if needed. Never blocks.
  explicit FolderLock(const std::string& folder);
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;

  // True only if another FolderLock holds the folder. A folder that can't be opened or locked at all is not refused.
  bool IsRefused() const { return _isRefused; }

 private:
  int _descriptor = -1;
  bool _isRefused = false;
};

}  // namespace Engine
