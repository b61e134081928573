#pragma once

#include <string>

namespace Engine {

// The folder that keeps one person's data between runs.
class DataFolder {
 public:
  // The file that every data folder has had since its first run: when the last one ended.
  static constexpr const char* LastRun = "last-run";

  // Where an application of that name keeps this user's data unless told otherwise.
  static std::string ForUser(const std::string& application);

  // Makes the folder if it isn't there. Where nothing can be written, the game goes on with a copy for this run only.
  explicit DataFolder(const std::string& path);
  ~DataFolder();
  DataFolder(const DataFolder&) = delete;

  const std::string& Path() const { return _path; }
  std::string operator/(const std::string& name) const { return _path + "/" + name; }

  // Empty, or the line to show: what the game writes will be lost.
  const std::string& Problem() const { return _problem; }

 private:
  void BorrowFolder();

  std::string _path;
  std::string _problem;
  bool _isBorrowed = false;
};

}  // namespace Engine
