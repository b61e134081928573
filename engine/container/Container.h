#pragma once
#include <algorithm>
#include <functional>
#include <memory>
#include <string>
#include <typeinfo>
#include <unordered_map>
#include <vector>

#include "engine/core/Object.h"
#include "engine/core/TaskScope.h"

// Dependency-injection container. It resolves the parameters of a class's Construct():
//
//   class MarketGallery : public BaseGallery {
//    public:
//     using Super = BaseGallery;       // its Construct runs first
//     void Construct(CurrencyStorage& currencies, Store* store, All<IPlayerStatsSource> stats);
//   };
//
// T& is required (throws if unbound); T* is null if unbound; All<T> is every match (own container first, in binding
// order); Named<"ID", T> is the binding with that identifier; a value parameter (CancellationToken) is copied from the
// bound instance. What a container lacks is looked up in its parent.
namespace Engine {

class SceneObject;

template <std::size_t N>
struct NameText {
  char Text[N];
  constexpr NameText(const char (&name)[N]) { std::copy_n(name, N, Text); }
};
template <class T>
struct All : std::vector<T*> {};
template <NameText Id, class T>
struct Named {
  T* Pointer;
  T* operator->() const { return Pointer; }
  operator T&() const { return *Pointer; }
  T& Get() const { return *Pointer; }
};

// Lifecycle interfaces. The container calls them on the objects it created or adopted.
struct IInitializable {  // called once by Run(), after injection
  virtual ~IInitializable() = default;
  virtual void Initialize() = 0;
};
struct ITickable {  // every frame
  virtual ~ITickable() = default;
  virtual void Tick() = 0;
};
struct IDisposable {  // called by Close()
  virtual ~IDisposable() = default;
  virtual void Dispose() = 0;
};

class Container : public Object {
 public:
  explicit Container(std::string name = "container", Container* parent = nullptr);
  ~Container() override;

  class Binding {
   public:
    Binding& Id(std::string id) { return _id = std::move(id), *this; }
    Binding& NonLazy() { return _isLazy = false, *this; }
    // Higher values are disposed first (default 0). Equal values are disposed in reverse order of creation.
    Binding& DisposeOrder(int order) { return _disposeOrder = order, *this; }
    // Restricts the binding to these types, instead of all its bases.
    template <class... Types>
    Binding& As() {
      return (_onlyAs.push_back(&typeid(Types)), ...), *this;
    }
    // Injects this binding only into T::Construct.
    template <class T>
    Binding& OnlyFor() {
      return _onlyFor = &typeid(T), *this;
    }

   private:
    friend class Container;
    const std::type_info* _type = nullptr;
    std::string _id;
    void* _instance = nullptr;  // points to the complete object of type _type
    Ref<Object> _object;        // null if the container does not own the instance
    std::function<void(Container&, Binding&)> _make;
    bool _isLazy = true;
    int _disposeOrder = 0;
    std::vector<const std::type_info*> _onlyAs;
    const std::type_info* _onlyFor = nullptr;
  };

  // Binds a lazily created singleton, resolvable by its own type and by its public, non-virtual bases.
  template <class T>
  Binding& Bind() {
    auto& binding = Add(typeid(T));
    binding._make = [](Container& container, Binding& made) {
      TaskScope::Enter enter(&container._scope);
      auto object = New<T>();
      made._object = object;
      made._instance = object.Get();  // set before injection, to allow circular dependencies
      container.Inject(*object);
    };
    return binding;
  }
  // Binds an existing object, without injection or lifecycle calls. By reference: not owned. By Ref: kept alive.
  template <class T>
  Binding& BindInstance(T& instance) {
    auto& object = const_cast<std::remove_const_t<T>&>(instance);
    if constexpr (std::is_polymorphic_v<T>) {  // bind by the dynamic type
      auto& binding = Add(typeid(object));
      binding._instance = dynamic_cast<void*>(&object);
      return binding;
    } else {
      auto& binding = Add(typeid(T));
      binding._instance = &object;
      return binding;
    }
  }
  template <class T>
  Binding& BindInstance(Ref<T> instance) {
    auto& binding = BindInstance(*instance);
    binding._object = Ref<Object>(instance);
    return binding;
  }
  // Like BindInstance, and Run() injects the object.
  template <class T>
  Binding& BindAndInject(Ref<T> instance) {
    auto& binding = BindInstance(instance);
    QueueForInjection(*instance);
    return binding;
  }
  // Takes over an existing object: it is injected, initialized and disposed as if the container had created it.
  template <class T>
  Binding& Adopt(Ref<T> instance) {
    auto& binding = BindInstance(*instance);
    void* whole = std::exchange(binding._instance, nullptr);
    binding._make = [instance = std::move(instance), whole](Container& container, Binding& made) mutable {
      Ref<T> object = std::exchange(instance, nullptr);
      made._object = Ref<Object>(object);
      made._instance = whole;
      container.Inject(*object);
    };
    return binding.NonLazy();
  }
  template <class T>
  void QueueForInjection(T& instance) {
    WhenRun([&instance](Container& container) { container.Inject(instance); });
  }
  // Queues a callback for Run(), which calls it before any Initialize().
  void WhenRun(std::function<void(Container&)> inject) { _queue.push_back(std::move(inject)); }
  // Binds a copy of `value`, owned by the container.
  template <class T>
  Binding& BindValue(T value) {
    struct Holder : Object {
      explicit Holder(T v) : Value(std::move(v)) {}
      T Value;
    };
    auto holder = New<Holder>(std::move(value));
    auto& binding = BindInstance(holder->Value);
    binding._object = Ref<Object>(holder);
    return binding;
  }

  // This container's own bindings of T with this id stop answering requests, for every type. Their objects stay alive
  // and are disposed by Close(), because others may still point to them. Returns false if there was none.
  template <class T>
  bool Unbind(const char* id = "") {
    return Unbind(typeid(T), id);
  }

  // Creates the non-lazy bindings, runs the queued injections, creates the objects with a lifecycle interface and calls
  // Initialize(). May be called again for bindings added later.
  void Run();
  // Cancels the tasks in this container's scope, then disposes and releases its objects. Idempotent.
  void Close();
  void Tick();

  template <class T>
  T& Get(const char* id = "") {
    return *static_cast<T*>(Need(typeid(T), id));
  }
  template <class T>
  T* TryGet(const char* id = "") {
    return static_cast<T*>(Find(typeid(T), id));
  }
  template <class T>
  All<T> GetAll() {
    All<T> result;
    Each(typeid(T), [&](void* instance) { result.push_back(static_cast<T*>(instance)); });
    return result;
  }
  template <class T>
  bool Has(const char* id = "") {
    return HasBinding(typeid(T), id);
  }

  // Creates and injects an object without binding it. `arguments` go to its constructor.
  template <class T, class... Arguments>
  Ref<T> Create(Arguments&&... arguments) {
    TaskScope::Enter enter(&_scope);
    auto object = New<T>(std::forward<Arguments>(arguments)...);
    Inject(*object);
    return object;
  }

  template <class T>
  void Inject(T& object) {
    if constexpr (requires { &T::Construct; })
      InjectAs(object, &T::Construct);
    else
      static_assert(!HasHiddenConstruct<T>(), "Construct must be public, and there must be one only");
  }

  TaskScope& GetTaskScope() { return _scope; }
  Container* Parent() const { return _parent; }

 private:
  template <class T>
  static constexpr bool HasHiddenConstruct() {
    if constexpr (std::is_final_v<T>)
      return false;
    else {
      struct Probe {
        void Construct();
      };
      struct Both : T, Probe {};
      return !requires { &Both::Construct; };
    }
  }

  // Stack of the types being injected, for error messages and OnlyFor().
  struct Asking {
    explicit Asking(const std::type_info& type);
    ~Asking();
    const std::type_info& Type;
    Asking* Outer;
  };

  template <class T, class C, class... A>
  void InjectAs(T& object, void (C::*construct)(A...)) {
    if constexpr (requires { typename C::Super; }) {
      CheckSuper(typeid(C), typeid(typename C::Super));
      Inject(static_cast<typename C::Super&>(object));
    } else {
      CheckSuper(typeid(C), typeid(void));
    }
    Asking asking(typeid(C));
    ConstructCall{object, construct, Argument<std::remove_cvref_t<A>, A>::From(*this)...};
  }

  // A call whose parameters are resolved from left to right, because a braced list is evaluated in order and function
  // arguments are not. Resolving creates objects, so another order would be another game.
  struct ConstructCall {
    template <class T, class Construct, class... Parameters>
    ConstructCall(T& object, Construct construct, Parameters&&... parameters) {
      (object.*construct)(std::forward<Parameters>(parameters)...);
    }
  };

  template <class V, class A>
  struct Argument {
    static std::conditional_t<std::is_reference_v<A>, V&, V> From(Container& container) { return container.Get<V>(); }
  };
  template <class T, class A>
  struct Argument<T*, A> {
    static T* From(Container& container) { return container.TryGet<std::remove_const_t<T>>(); }
  };
  template <class T, class A>
  struct Argument<All<T>, A> {
    static All<T> From(Container& container) { return container.GetAll<T>(); }
  };
  template <NameText Id, class T, class A>
  struct Argument<Named<Id, T>, A> {
    static Named<Id, T> From(Container& container) { return {&container.Get<T>(Id.Text)}; }
  };

  Binding& Add(const std::type_info& type);
  bool Unbind(const std::type_info& type, const char* id);
  void* Need(const std::type_info& type, const char* id);
  void* Find(const std::type_info& type, const char* id);
  Binding* FindBinding(const std::type_info& type, const char* id, std::ptrdiff_t& offset);
  bool HasBinding(const std::type_info& type, const char* id);
  void Each(const std::type_info& type, const std::function<void(void*)>& action);
  void* Instance(Binding& binding);
  template <class Contract>
  void EachOwn(std::size_t from, const std::function<void(Contract&, Binding&)>& action);
  static void CheckSuper(const std::type_info& type, const std::type_info& super);

  Container* _parent;
  TaskScope _scope;
  std::vector<std::unique_ptr<Binding>> _bindings;
  std::vector<Binding*> _made;  // in order of creation
  std::vector<std::function<void(Container&)>> _queue;
  std::vector<ITickable*> _tickables;
  std::size_t _initialized = 0;
  bool _isClosed = false;
};

// The demangled name of a type, without namespaces.
std::string TypeName(const std::type_info& type);
template <class T>
std::string TypeName() {
  return TypeName(typeid(T));
}

}  // namespace Engine
