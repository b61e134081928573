#pragma once

#include <string>

namespace Engine {

// The folder for a user's persistent data.
class DataFolder {
 public:
  // The file with the time at which the last run ended. Every used data folder has it.
  static constexpr const char* LastRun = "last-run";

  // The default folder of `application` for this user (XDG_DATA_HOME).
  static std::string ForUser(const std::string& application);

  // Creates the folder if needed. If it isn't writable, uses a temporary copy that the destructor deletes.
  explicit DataFolder(const std::string& path);
  ~DataFolder();
  DataFolder(const DataFolder&) = delete;

  const std::string& Path() const { return _path; }
  std::string operator/(const std::string& name) const { return _path + "/" + name; }

  // Empty, or the message to show if the folder isn't writable.
  const std::string& Problem() const { return _problem; }

 private:
  void UseTemporaryFolder();

  std::string _path;
  std::string _problem;
  bool _isBorrowed = false;
};

}  // namespace Engine
