#include "engine/platform/DataFolder.h"

#include "engine/core/Failure.h"
#include "engine/platform/AtomicFile.h"

#include <cerrno>
#include <cstdlib>
#include <filesystem>
#include <system_error>

#include <pwd.h>
#include <unistd.h>

namespace Engine {
namespace {

// Without permissions, because the copy of a read-only folder has to be writable.
void CopyContents(const std::string& from, const std::string& to) {
  using std::filesystem::directory_options, std::filesystem::recursive_directory_iterator;
  for (const auto& entry : recursive_directory_iterator(from, directory_options::follow_directory_symlink))
    if (entry.is_regular_file())
      AtomicFile::WriteUnflushed(to + entry.path().string().substr(from.size()),
                                 AtomicFile::Read(entry.path()).value_or(""));
}

}  // namespace

std::string DataFolder::ForUser(const std::string& application) {
  const char* data = std::getenv("XDG_DATA_HOME");
  if (data && data[0] == '/') return std::string(data) + "/" + application;  // XDG: relative paths are invalid
  const char* home = std::getenv("HOME");
  if (!home || !*home) {
    const passwd* user = getpwuid(getuid());
    home = user ? user->pw_dir : "/tmp";
  }
  return std::string(home) + "/.local/share/" + application;
}

DataFolder::DataFolder(const std::string& path) {
  // Absolute, so that it doesn't depend on the working directory.
  std::error_code error;
  std::filesystem::path absolute = std::filesystem::absolute(path, error);
  _path = error ? path : absolute.lexically_normal().string();
  if (_path.size() > 1 && _path.ends_with('/')) _path.pop_back();

  error.clear();
  std::filesystem::create_directories(_path, error);
  if (!error && access(_path.c_str(), W_OK | X_OK) != 0) error = std::error_code(errno, std::generic_category());
  if (error) {
    _problem = "Nothing will be saved: can't write in the data folder " + _path + " (" + error.message() +
               "). Choose another one with --data FOLDER.";
    UseTemporaryFolder();
  }
}

void DataFolder::UseTemporaryFolder() {
  std::error_code error;
  std::string name = (std::filesystem::temp_directory_path(error) / "quillmoor-XXXXXX").string();
  if (!mkdtemp(name.data())) return;
  _isBorrowed = true;
  // Copy existing saves, but only from a real data folder: a mistyped path could hold a whole disk.
  if (std::filesystem::exists(_path + "/" + LastRun, error))
    Attempt("copying the saves", [&] { CopyContents(_path, name); });
  _path = name;
}

DataFolder::~DataFolder() {
  std::error_code error;
  if (_isBorrowed) std::filesystem::remove_all(_path, error);
}

}  // namespace Engine
