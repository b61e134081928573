#pragma once
#include "engine/core/Object.h"

#include <string>
#include <string_view>

namespace Engine {

namespace Detail {
[[noreturn]] void ThrowMissingLink(const std::string& path);
}

// Weak reference to another object of the same template. Data gives the path; the link is connected when the template
// is instantiated, before any component runs. It is empty once the target has been destroyed.
template <class T>
class Link {
 public:
  Link() = default;
  explicit Link(std::string path) : _path(std::move(path)) {}

  // Null if the link has no path or its target was destroyed. Throws std::runtime_error if the path leads nowhere.
  T* Get() const {
    if (!_isConnected && !_path.empty()) Detail::ThrowMissingLink(_path);
    return _target.Get();
  }
  // Throws std::runtime_error if the link is empty, so that damaged data is reported instead of crashing.
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (T* target = Get()) return *target;
    Detail::ThrowMissingLink(_path);
  }
  explicit operator bool() const { return _target.Get() != nullptr; }

  const std::string& Path() const { return _path; }
  void Connect(T* target) {
    _target = Weak<T>(target);
    _isConnected = true;
  }

 private:
  std::string _path;
  Weak<T> _target;
  bool _isConnected = false;
};

}  // namespace Engine
