#pragma once
#include <string>
#include <string_view>

namespace Engine {

// Refers to another object of the same template. Data gives the path; whoever makes the objects connects them before
// anybody uses the link.
template <class T>
class Link {
 public:
  Link() = default;
  explicit Link(std::string path) : _path(std::move(path)) {}

  T* Get() const { return _target; }
  T* operator->() const { return _target; }
  T& operator*() const { return *_target; }
  explicit operator bool() const { return _target != nullptr; }

  const std::string& Path() const { return _path; }
  void Connect(T* target) { _target = target; }

 private:
  std::string _path;
  T* _target = nullptr;
};

}  // namespace Engine
