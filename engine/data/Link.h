#pragma once
#include "engine/core/Object.h"

#include <string>
#include <string_view>

namespace Engine {

namespace Detail {
[[noreturn]] void ThrowMissingLink(const std::string& path);
}

// Refers to another object of the same template. Data gives the path; whoever makes the objects connects them before
// anybody uses the link. Reads as empty once the other object has left the world.
template <class T>
class Link {
 public:
  Link() = default;
  explicit Link(std::string path) : _path(std::move(path)) {}

  T* Get() const { return _target.Get(); }
  // Throws if it leads nowhere: data may be damaged, and the rest of the game goes on.
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (T* target = Get()) return *target;
    Detail::ThrowMissingLink(_path);
  }
  explicit operator bool() const { return Get() != nullptr; }

  const std::string& Path() const { return _path; }
  void Connect(T* target) { _target = Weak<T>(target); }

 private:
  std::string _path;
  Weak<T> _target;
};

}  // namespace Engine
