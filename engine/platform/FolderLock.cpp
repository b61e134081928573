/*
 * Locks the folder itself through a descriptor that stays open until the destructor closes it,
 * which releases the lock.
 */
#include "engine/platform/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>

namespace Engine {

FolderLock::FolderLock(const std::string& folder) {
  std::error_code ignored;  // DataFolder reports a folder that can't be created
  std::filesystem::create_directories(folder, ignored);
  // O_CLOEXEC keeps started programs from inheriting the descriptor, which would hold the lock
  // beyond this process.
  _descriptor = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  _isRefused = _descriptor >= 0 && flock(_descriptor, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}

FolderLock::~FolderLock() {
  if (_descriptor >= 0) close(_descriptor);
}

}  // namespace Engine
