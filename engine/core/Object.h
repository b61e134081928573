#pragma once
#include <cstddef>
#include <type_traits>
#include <utility>

namespace Engine {

class TaskScope;
class Object;

// Tells weak references whether their object still belongs to the world. It outlives the object.
struct WeakFlag {
  int references = 1;
  bool alive = true;
};

// Everything that tasks work for is counted: a task keeps its object in memory until it has ended.
// Whether an object still belongs to the world is another question: IsAlive().
class Object {
 public:
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;

  void Retain() const { ++_references; }
  void Release() const;
  int ReferenceCount() const { return _references; }

  bool IsAlive() const { return !_gone; }
  // The container that made this object. When it closes, waits of this object's tasks end.
  TaskScope* GetScope() const { return _scope; }

  // How many objects there are in the program, for tests that look for what was left over.
  static int Count();

 protected:
  Object();
  virtual ~Object();
  // From here on every weak reference reads as empty, even while a task still holds the memory.
  void MarkGone();

 private:
  template <class T>
  friend class Weak;
  WeakFlag* GetWeakFlag() const;

  static constexpr int Dying = 1 << 30;
  mutable int _references = 1;  // New() adopts the first one, so that a constructor may already start a task
  mutable WeakFlag* _weakFlag = nullptr;
  bool _gone = false;
  TaskScope* _scope;
};

namespace Detail {
template <class T>
const Object* CountedObject(const T* pointer) {
  if constexpr (std::is_base_of_v<Object, T>)
    return pointer;
  else
    return dynamic_cast<const Object*>(pointer);  // an interface is not counted itself; whoever implements it is
}
}  // namespace Detail

// Owns a share of an object. Interfaces stay plain: Ref<IThing> counts whoever implements it.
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
  T* operator->() const { return _pointer; }
  T& operator*() const { return *_pointer; }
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

// Refers to an object without owning it, and reads as empty once the object has left the world.
template <class T>
class Weak {
 public:
  Weak() = default;
  Weak(std::nullptr_t) {}
  Weak(T* pointer) : _pointer(pointer) {
    if (const Object* object = pointer ? Detail::CountedObject(pointer) : nullptr) {
      _flag = object->GetWeakFlag();
      ++_flag->references;
    }
  }
  Weak(T& object) : Weak(&object) {}
  Weak(const Ref<T>& object) : Weak(object.Get()) {}
  Weak(const Weak& other) : _pointer(other._pointer), _flag(other._flag) {
    if (_flag) ++_flag->references;
  }
  Weak(Weak&& other) noexcept
      : _pointer(std::exchange(other._pointer, nullptr)), _flag(std::exchange(other._flag, nullptr)) {}
  ~Weak() {
    if (_flag && --_flag->references == 0) delete _flag;
  }
  Weak& operator=(Weak other) noexcept {
    std::swap(_pointer, other._pointer);
    std::swap(_flag, other._flag);
    return *this;
  }

  T* Get() const { return _flag && _flag->alive ? _pointer : nullptr; }
  T* operator->() const { return Get(); }
  T& operator*() const { return *Get(); }
  explicit operator bool() const { return Get() != nullptr; }
  friend bool operator==(const Weak& a, const Weak& b) { return a.Get() == b.Get(); }

 private:
  T* _pointer = nullptr;
  WeakFlag* _flag = nullptr;
};

}  // namespace Engine
