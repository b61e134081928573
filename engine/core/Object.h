#pragma once
#include <cstddef>
#include <type_traits>
#include <utility>

#include "engine/core/TaskScope.h"

namespace Engine {

class Object;

// Shared between an Object and its Weak references, which it outlives.
struct WeakFlag {
  int References = 1;
  bool Alive = true;
};

// Base class with an intrusive, non-atomic reference count. Main thread only. Create with New<T>() and own with Ref<T>.
// A running task holds a reference to its object, so memory can outlast the object's use: see IsAlive().
class Object {
 public:
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;

  void Retain() const { ++_references; }
  void Release() const;
  int ReferenceCount() const { return _references; }

  // False once the object has been destroyed in the world (MarkGone), even if references keep its memory.
  bool IsAlive() const { return !_gone; }
  // The scope that was current at construction. When it closes, the tasks of this object are cancelled.
  TaskScope* GetScope() const { return _scope.Get(); }

  // The number of objects that exist, for tests that look for leaks.
  static int Count();

 protected:
  Object();
  virtual ~Object();
  // Makes IsAlive() false and every Weak reference empty.
  void MarkGone();

 private:
  template <class T>
  friend class Weak;
  WeakFlag* GetWeakFlag() const;

  static constexpr int Dying = 1 << 30;
  mutable int _references = 1;  // New() adopts the first one, so that a constructor may already start a task
  mutable WeakFlag* _weakFlag = nullptr;
  bool _gone = false;
  ScopeRef _scope;
};

namespace Detail {
[[noreturn]] void ThrowEmptyWeak();
[[noreturn]] void ThrowNullRef();

template <class T>
const Object* CountedObject(const T* pointer) {
  if constexpr (std::is_base_of_v<Object, T>)
    return pointer;
  else
    return dynamic_cast<const Object*>(pointer);  // an interface is counted through the Object that implements it
}
}  // namespace Detail

// Owning pointer to an Object, or to an interface that an Object implements.
template <class T>
class Ref {
 public:
  struct Adopt {};

  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* pointer) : _pointer(pointer), _object(pointer ? Detail::CountedObject(pointer) : nullptr) {
    if (_object) _object->Retain();
  }
  Ref(T* pointer, Adopt) : _pointer(pointer), _object(Detail::CountedObject(pointer)) {}
  Ref(const Ref& other) : _pointer(other._pointer), _object(other._object) {
    if (_object) _object->Retain();
  }
  Ref(Ref&& other) noexcept
      : _pointer(std::exchange(other._pointer, nullptr)), _object(std::exchange(other._object, nullptr)) {}
  template <class U>
    requires std::is_convertible_v<U*, T*>
  Ref(const Ref<U>& other) : Ref(other.Get()) {}
  ~Ref() {
    if (_object) _object->Release();
  }
  Ref& operator=(Ref other) noexcept {
    std::swap(_pointer, other._pointer);
    std::swap(_object, other._object);
    return *this;
  }

  T* Get() const { return _pointer; }
  // The Object that holds the reference count.
  const Object* Counted() const { return _object; }
  // Throws std::runtime_error if the Ref is null.
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (!_pointer) Detail::ThrowNullRef();
    return *_pointer;
  }
  explicit operator bool() const { return _pointer != nullptr; }
  friend bool operator==(const Ref& a, const Ref& b) { return a._pointer == b._pointer; }

 private:
  T* _pointer = nullptr;
  const Object* _object = nullptr;
};

template <class T, class... Arguments>
Ref<T> New(Arguments&&... arguments) {
  return Ref<T>(new T(std::forward<Arguments>(arguments)...), typename Ref<T>::Adopt{});
}

// Non-owning pointer that becomes empty when its object is no longer alive. Dereferencing an empty one throws.
template <class T>
class Weak {
 public:
  Weak() = default;
  Weak(std::nullptr_t) {}
  Weak(T* pointer) : _pointer(pointer) {
    if (const Object* object = pointer ? Detail::CountedObject(pointer) : nullptr) {
      _flag = object->GetWeakFlag();
      ++_flag->References;
    }
  }
  Weak(T& object) : Weak(&object) {}
  Weak(const Ref<T>& object) : Weak(object.Get()) {}
  Weak(const Weak& other) : _pointer(other._pointer), _flag(other._flag) {
    if (_flag) ++_flag->References;
  }
  Weak(Weak&& other) noexcept
      : _pointer(std::exchange(other._pointer, nullptr)), _flag(std::exchange(other._flag, nullptr)) {}
  ~Weak() {
    if (_flag && --_flag->References == 0) delete _flag;
  }
  Weak& operator=(Weak other) noexcept {
    std::swap(_pointer, other._pointer);
    std::swap(_flag, other._flag);
    return *this;
  }

  T* Get() const { return _flag && _flag->Alive ? _pointer : nullptr; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (T* object = Get()) return *object;
    Detail::ThrowEmptyWeak();
  }
  explicit operator bool() const { return Get() != nullptr; }
  friend bool operator==(const Weak& a, const Weak& b) { return a.Get() == b.Get(); }

 private:
  T* _pointer = nullptr;
  WeakFlag* _flag = nullptr;
};

}  // namespace Engine
