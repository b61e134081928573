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

// Makes objects and gives them what they need. A class says in its Construct what that is, and nowhere else:
//
//   class MarketGallery : public BaseGallery {
//    public:
//     using Super = BaseGallery;       // its Construct runs first
//     void Construct(CurrencyStorage& currencies, Store* store, All<IPlayerStatsSource> stats);
//   };
//
// T& must be there, T* is null if unbound, All<T> is every one (own container first, in binding order), Named<"ID", T> is
// bound under an identifier, and a plain value (CancellationToken) is copied from the bound one.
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

// Contracts that the container itself calls.
struct IInitializable {  // once, when everything of the container can be asked for
  virtual ~IInitializable() = default;
  virtual void Initialize() = 0;
};
struct ITickable {  // every frame
  virtual ~ITickable() = default;
  virtual void Tick() = 0;
};
struct IDisposable {  // when the container goes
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
    // Higher numbers are disposed first; the usual order is 0, the latest made first.
    Binding& DisposeOrder(int order) { return _disposeOrder = order, *this; }
    // Answers only to these types, whatever else the class is.
    template <class... Types>
    Binding& As() {
      return (_onlyAs.push_back(&typeid(Types)), ...), *this;
    }
    // Visible only to objects of type T.
    template <class T>
    Binding& OnlyFor() {
      return _onlyFor = &typeid(T), *this;
    }

   private:
    friend class Container;
    const std::type_info* _type = nullptr;
    std::string _id;
    void* _instance = nullptr;  // as its own type
    Ref<Object> _object;        // holds what the container made
    std::function<void(Container&, Binding&)> _make;
    bool _isLazy = true;
    int _disposeOrder = 0;
    std::vector<const std::type_info*> _onlyAs;
    const std::type_info* _onlyFor = nullptr;
  };

  // One instance, made when first asked for, found under its own type, its bases and its interfaces.
  template <class T>
  Binding& Bind() {
    auto& binding = Add(typeid(T));
    binding._make = [](Container& container, Binding& made) {
      TaskScope::Enter enter(&container._scope);
      auto object = New<T>();
      made._object = object;
      made._instance = object.Get();  // known before it is injected: two classes may need each other
      container.Inject(*object);
    };
    return binding;
  }
  // An object that exists already. Not owned when given by reference.
  template <class T>
  Binding& BindInstance(T& instance) {
    auto& object = const_cast<std::remove_const_t<T>&>(instance);
    if constexpr (std::is_polymorphic_v<T>) {  // it may be more than it is called here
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
  // An object that exists already and gets what it needs when the container runs.
  template <class T>
  Binding& BindAndInject(Ref<T> instance) {
    auto& binding = BindInstance(instance);
    QueueForInjection(*instance);
    return binding;
  }
  // An object that exists already and from now on lives with the container, like one that the container has made.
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
  // Called when everything is bound, before anything is initialized.
  void WhenRun(std::function<void(Container&)> inject) { _queue.push_back(std::move(inject)); }
  // A value that is copied to whoever asks.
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

  // Injects what is queued, makes what isn't lazy and what the container calls by contract, then initializes it.
  // Bindings added later work, too; a later Run takes care of their contracts.
  void Run();
  // Ends the tasks of this container, then disposes its objects.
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

  // A new object that isn't bound: the arguments go to its constructor, the rest comes through Construct.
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

  // Who is being served, for messages and for bindings that only some may see.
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
    (object.*construct)(Argument<std::remove_cvref_t<A>, A>::From(*this)...);
  }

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
  std::vector<Binding*> _made;  // in the order of making
  std::vector<std::function<void(Container&)>> _queue;
  std::vector<ITickable*> _tickables;
  std::size_t _initialized = 0;
  bool _isClosed = false;
};

// The name of a type as its author wrote it, without namespaces.
std::string TypeName(const std::type_info& type);
template <class T>
std::string TypeName() {
  return TypeName(typeid(T));
}

}  // namespace Engine
