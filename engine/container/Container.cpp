#include "engine/container/Container.h"

#include <cxxabi.h>

#include <cstdlib>
#include <stdexcept>

#include "engine/core/Failure.h"
#include "engine/core/Log.h"

namespace Engine {
namespace {

// Byte offset of the public, non-virtual base `wanted` inside `within`; negative if there is none. Uses the Itanium
// ABI's RTTI, so that a binding need not list its bases and interfaces.
std::ptrdiff_t SearchBases(const std::type_info& wanted, const std::type_info& within) {
  if (within == wanted) return 0;
  if (auto* single = dynamic_cast<const abi::__si_class_type_info*>(&within))
    return SearchBases(wanted, *single->__base_type);
  if (auto* multiple = dynamic_cast<const abi::__vmi_class_type_info*>(&within)) {
    for (unsigned i = 0; i < multiple->__base_count; ++i) {
      const auto& base = multiple->__base_info[i];
      if (!base.__is_public_p() || base.__is_virtual_p()) continue;
      if (auto inner = SearchBases(wanted, *base.__base_type); inner >= 0) return inner + base.__offset();
    }
  }
  return -1;
}

// SearchBases with a small cache: every injected member asks about every binding, and comparing types compares names.
std::ptrdiff_t OffsetOf(const std::type_info& wanted, const std::type_info& within) {
  struct Answer {
    const std::type_info *Wanted, *Within;
    std::ptrdiff_t Offset;
  };
  constexpr std::size_t Slots = 32749;  // a prime
  thread_local std::vector<Answer> answers(Slots);
  Answer& answer = answers[(std::uintptr_t(&wanted) * 257 + std::uintptr_t(&within)) % Slots];
  if (answer.Wanted != &wanted || answer.Within != &within) answer = {&wanted, &within, SearchBases(wanted, within)};
  return answer.Offset;
}

const std::type_info* FirstBase(const std::type_info& type) {
  if (auto* single = dynamic_cast<const abi::__si_class_type_info*>(&type)) return single->__base_type;
  if (auto* multiple = dynamic_cast<const abi::__vmi_class_type_info*>(&type))
    return multiple->__base_count > 0 ? multiple->__base_info[0].__base_type : nullptr;
  return nullptr;
}

// Whether a binding restricted by As<>() answers to `type`.
bool Allows(const std::vector<const std::type_info*>& onlyAs, const std::type_info& type) {
  return onlyAs.empty() || std::ranges::any_of(onlyAs, [&](auto* one) { return *one == type; });
}

void* At(void* instance, std::ptrdiff_t offset) { return static_cast<char*>(instance) + offset; }

}  // namespace

std::string TypeName(const std::type_info& type) {
  char* text = abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr);
  std::string name = text ? text : type.name();
  std::free(text);
  constexpr std::string_view Unnamed = "(anonymous namespace)::";
  for (auto at = name.find(Unnamed); at != name.npos; at = name.find(Unnamed)) name.erase(at, Unnamed.size());
  // Drop namespaces, also those inside template arguments.
  std::string result;
  std::size_t wordStart = 0;
  for (std::size_t i = 0; i < name.size(); ++i) {
    if (name[i] == ':' && i + 1 < name.size() && name[i + 1] == ':') {
      result.resize(wordStart);
      ++i;
      continue;
    }
    result += name[i];
    if (name[i] == '<' || name[i] == ' ' || name[i] == ',') wordStart = result.size();
  }
  return result;
}

namespace {
thread_local void* topAsking = nullptr;
}

Container::Asking::Asking(const std::type_info& asking) : Type(asking), Outer(static_cast<Asking*>(topAsking)) {
  topAsking = this;
}
Container::Asking::~Asking() { topAsking = Outer; }

Container::Container(std::string name, Container* parent) : _parent(parent), _scope(std::move(name)) {
  BindInstance(*this);
}

Container::~Container() { Close(); }

Container::Binding& Container::Add(const std::type_info& type) {
  auto& binding = *_bindings.emplace_back(std::make_unique<Binding>());
  binding._type = &type;
  return binding;
}

bool Container::Unbind(const std::type_info& type, const char* id) {
  bool wasBound = false;
  for (auto& binding : _bindings) {
    if (binding->_id != id || OffsetOf(type, *binding->_type) < 0) continue;
    if (!Allows(binding->_onlyAs, type)) continue;
    binding->_onlyAs = {&typeid(void)};  // a type that nothing asks for
    wasBound = true;
  }
  return wasBound;
}

void* Container::Instance(Binding& binding) {
  if (!binding._instance) {
    try {
      binding._make(*this, binding);
    } catch (...) {
      // The object exists but lacks its dependencies. Later requests fail in the same way instead of receiving it.
      binding._instance = nullptr;
      binding._make = [failure = std::current_exception()](Container&, Binding&) { std::rethrow_exception(failure); };
      throw;
    }
    _made.push_back(&binding);  // after its dependencies, so that it is disposed before them
  }
  return binding._instance;
}

Container::Binding* Container::FindBinding(const std::type_info& type, const char* id, std::ptrdiff_t& offset) {
  Binding* found = nullptr;
  for (auto& binding : _bindings) {
    if (binding->_id != id) continue;
    const auto at = OffsetOf(type, *binding->_type);
    if (at < 0) continue;
    if (!Allows(binding->_onlyAs, type)) continue;
    if (binding->_onlyFor) {
      auto* asking = static_cast<Asking*>(topAsking);
      if (!asking || asking->Type != *binding->_onlyFor) continue;
    }
    const bool isExact = *binding->_type == type;
    if (found && !isExact) {
      if (*found->_type == type) continue;
      throw std::runtime_error(TypeName(type) + " could be " + TypeName(*found->_type) + " or " +
                               TypeName(*binding->_type) + "; ask for one of them, or for All<>");
    }
    found = binding.get();
    offset = at;
    if (isExact) break;
  }
  return found;
}

void* Container::Find(const std::type_info& type, const char* id) {
  for (Container* container = this; container; container = container->_parent) {
    std::ptrdiff_t offset = 0;
    if (auto* binding = container->FindBinding(type, id, offset)) return At(container->Instance(*binding), offset);
  }
  return nullptr;
}

bool Container::HasBinding(const std::type_info& type, const char* id) {
  std::ptrdiff_t offset = 0;
  for (Container* container = this; container; container = container->_parent)
    if (container->FindBinding(type, id, offset)) return true;
  return false;
}

void* Container::Need(const std::type_info& type, const char* id) {
  if (void* found = Find(type, id)) return found;
  std::string message = TypeName(type);
  if (*id) message += std::string(" \"") + id + '"';
  message += " is not bound";
  const char* separator = "; asked for by ";
  for (auto* asking = static_cast<Asking*>(topAsking); asking; asking = asking->Outer) {
    message += separator + TypeName(asking->Type);
    separator = " <- ";
  }
  throw std::runtime_error(message);
}

void Container::Each(const std::type_info& type, const std::function<void(void*)>& action) {
  for (Container* container = this; container; container = container->_parent) {
    for (std::size_t i = 0; i < container->_bindings.size(); ++i) {
      auto& binding = *container->_bindings[i];
      const auto offset = OffsetOf(type, *binding._type);
      if (offset < 0) continue;
      if (!Allows(binding._onlyAs, type)) continue;
      void* instance = container->Instance(binding);
      // The same object may be bound more than once, with and without an identifier.
      bool isRepeated = false;
      for (std::size_t j = 0; j < i && !isRepeated; ++j) {
        const Binding& earlier = *container->_bindings[j];
        isRepeated = earlier._instance == instance && *earlier._type == *binding._type && Allows(earlier._onlyAs, type);
      }
      if (!isRepeated) action(At(instance, offset));
    }
  }
}

template <class Contract>
void Container::EachOwn(std::size_t from, const std::function<void(Contract&, Binding&)>& action) {
  for (std::size_t i = from; i < _bindings.size(); ++i) {
    auto& binding = *_bindings[i];
    if (!binding._make) continue;  // the container does not manage the lifecycle of BindInstance objects
    const auto offset = OffsetOf(typeid(Contract), *binding._type);
    if (offset < 0) continue;
    action(*static_cast<Contract*>(At(Instance(binding), offset)), binding);
  }
}

void Container::Run() {
  TaskScope::Enter enter(&_scope);
  const std::size_t from = std::exchange(_initialized, _bindings.size());
  for (std::size_t i = from; i < _bindings.size(); ++i)
    if (!_bindings[i]->_isLazy) Instance(*_bindings[i]);
  for (std::size_t i = 0; i < _queue.size(); ++i) std::exchange(_queue[i], nullptr)(*this);
  _queue.clear();
  EachOwn<IDisposable>(from, [](IDisposable&, Binding&) {});
  EachOwn<ITickable>(from, [this](ITickable& tickable, Binding&) { _tickables.push_back(&tickable); });
  EachOwn<IInitializable>(from, [](IInitializable& initializable, Binding&) { initializable.Initialize(); });
  _initialized = _bindings.size();
}

void Container::Tick() {
  TaskScope::Enter enter(&_scope);
  for (std::size_t i = 0; i < _tickables.size(); ++i) {
    ITickable& tickable = *_tickables[i];
    try {
      tickable.Tick();
    } catch (...) {
      ReportFailure([&] { return TypeName(typeid(tickable)) + ".Tick"; });
    }
  }
}

void Container::Close() {
  if (std::exchange(_isClosed, true)) return;
  _tickables.clear();
  _scope.CancelWaits();
  // Reverse order of creation, so that an object is disposed before its dependencies.
  std::vector<Binding*> order(_made.rbegin(), _made.rend());
  std::stable_sort(order.begin(), order.end(), [](auto* a, auto* b) { return a->_disposeOrder > b->_disposeOrder; });
  for (auto* binding : order) {
    const auto offset = OffsetOf(typeid(IDisposable), *binding->_type);
    if (offset < 0) continue;
    try {
      static_cast<IDisposable*>(At(binding->_instance, offset))->Dispose();
    } catch (const std::exception& exception) {
      Log::Exception(TypeName(*binding->_type) + ".Dispose: " + exception.what());
    }
  }
  _scope.Close();  // cancels tasks started by Dispose
  for (auto* binding : order) {
    if (binding->_object && binding->_object->ReferenceCount() > 1)
      Log::Warning(TypeName(*binding->_type) + " is still held by somebody after " + _scope.Name() + " has closed");
    binding->_object = nullptr;
  }
  _made.clear();
  _bindings.clear();
}

void Container::CheckSuper(const std::type_info& type, const std::type_info& super) {
  struct Known {
    const std::type_info* Type;
    bool HasSuper;
  };
  static std::vector<Known> known;  // every class with a Construct that was injected so far
  if (std::any_of(known.begin(), known.end(), [&](const Known& one) { return *one.Type == type; })) return;
  known.push_back({&type, super != typeid(void)});
  if (const auto* base = FirstBase(type); known.back().HasSuper && base && *base != super)
    throw std::logic_error(TypeName(type) + " says Super is " + TypeName(super) + ", but its base is " +
                           TypeName(*base));

  const auto demandSuper = [](const Known& derived, const std::type_info& withConstruct) {
    if (derived.HasSuper) return;
    for (const auto* base = FirstBase(*derived.Type); base; base = FirstBase(*base))
      if (*base == withConstruct)
        throw std::logic_error(TypeName(*derived.Type) +
                               " must say `using Super = " + TypeName(*FirstBase(*derived.Type)) +
                               "`, or the Construct of " + TypeName(withConstruct) + " never runs");
  };
  // Check both directions: the base may be injected before or after the class that lacks `Super`.
  for (const Known& one : known) {
    demandSuper(known.back(), *one.Type);
    demandSuper(one, type);
  }
}

}  // namespace Engine
