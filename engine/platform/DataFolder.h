#pragma once

#include <string>

namespace Engine {

// The folder that keeps one person's data between runs.
class DataFolder {
 public:
  // Where an application of that name keeps this user's data unless told otherwise.
  static std::string ForUser(const std::string& application);

  // Makes the folder if it isn't there.
  explicit DataFolder(const std::string& path);

  const std::string& Path() const { return _path; }
  std::string operator/(const std::string& name) const { return _path + "/" + name; }

  // Empty, or the line to show: the game can go on, but what it writes will be lost.
  const std::string& Problem() const { return _problem; }

 private:
  std::string _path;
  std::string _problem;
};

}  // namespace Engine
