#include "engine/core/Object.h"

#include <cstdio>
#include <cstdlib>
#include <stdexcept>

namespace Engine {
namespace {
int objectCount = 0;
}

void Detail::ThrowNullRef() { throw std::runtime_error("A null Ref was dereferenced"); }

void Detail::ThrowEmptyWeak() { throw std::runtime_error("A weak reference was used after its object was destroyed"); }

Object::Object() : _scope(TaskScope::Current()) { ++objectCount; }

Object::~Object() {
  MarkGone();
  if (_weakFlag && --_weakFlag->References == 0) delete _weakFlag;
  --objectCount;
  if (_references != Dying && _references != 1) {
    std::fputs("A task that was started in a destructor outlives its object.\n", stderr);
    std::abort();
  }
}

int Object::Count() { return objectCount; }

void Object::Release() const {
  if (--_references > 0) return;
  _references = Dying;
  delete this;
}

void Object::MarkGone() {
  _gone = true;
  if (_weakFlag) _weakFlag->Alive = false;
}

WeakFlag* Object::GetWeakFlag() const {
  if (!_weakFlag) {
    _weakFlag = new WeakFlag;
    _weakFlag->Alive = !_gone;
  }
  return _weakFlag;
}

}  // namespace Engine
