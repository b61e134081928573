#pragma once
#include <algorithm>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <type_traits>
#include <typeinfo>
#include <utility>
#include <vector>

#include "engine/core/Object.h"
#include "engine/core/Task.h"

// Observable values and events. Subscribers are called synchronously, in order of subscription. A subscriber may
// subscribe, unsubscribe, set the value again or destroy the source while it is being called.
//
// A notification never throws. An exception from a subscriber is logged with the subscriber's name, and the next one is
// called; it stays subscribed. Cancelled only ends the subscriber's own call. The first call inside
// Property::Subscribe() is not a notification: its exception reaches the caller, who is then not subscribed.
namespace Engine {

// Move-only RAII handle: unsubscribes on destruction or Dispose(). May outlive the source. An exception from the ending
// action is logged, not thrown.
class Subscription {
 public:
  Subscription() = default;
  explicit Subscription(std::function<void()> end) : _end(std::move(end)) {}
  Subscription(Subscription&& other) noexcept : _end(std::exchange(other._end, nullptr)) {}
  Subscription& operator=(Subscription&& other) noexcept {
    if (this != &other) {
      Dispose();
      _end = std::exchange(other._end, nullptr);
    }
    return *this;
  }
  ~Subscription() { Dispose(); }
  void Dispose() noexcept;
  explicit operator bool() const { return static_cast<bool>(_end); }

 private:
  std::function<void()> _end;
};

// A group of subscriptions. Clear() ends them all; after Dispose(), subscriptions added later end at once too.
class Subscriptions {
 public:
  void Add(Subscription subscription) {
    if (!_isDisposed) _all.push_back(std::move(subscription));
  }
  Subscriptions& operator+=(Subscription subscription) {
    Add(std::move(subscription));
    return *this;
  }
  void Clear() {
    auto all = std::exchange(_all, {});
    for (auto& one : all) one.Dispose();
  }
  void Dispose() {
    _isDisposed = true;
    Clear();
  }
  ~Subscriptions() { Clear(); }
  Subscriptions() = default;
  Subscriptions(Subscriptions&&) = default;
  Subscriptions& operator=(Subscriptions&&) = default;

 private:
  std::vector<Subscription> _all;
  bool _isDisposed = false;
};

// Set by tests to make subscribers fail: called after each one, with the types of the value and of the subscriber. What
// it throws counts as thrown by the subscriber.
using ListenerFault = void (*)(const std::type_info& value, const std::type_info& listener);
inline ListenerFault listenerFault = nullptr;

namespace Detail {

// Call inside `catch (...)`. `listener` is the type of the called function object, which names the function around it.
void ReportListenerFailure(const std::type_info& listener);

// Calls an action without a parameter. A named type, so that the log can name the action.
template <class F>
struct IgnoringValue {
  F Action;
  template <class T>
  void operator()(const T&) {
    Action();
  }
};

template <class T>
class Listeners {
  struct Listener : Object {
    std::function<void(const T&)> Action;
    bool IsGone = false;
  };
  struct State : Object {
    std::vector<Ref<Listener>> All;
    int Walks = 0;  // depth of Notify calls; while it is not 0, removal only sets IsGone
    bool IsDisposed = false;
    void Sweep() {
      if (Walks != 0) return;
      // Destroyed last, because a listener may own the subscription of another one, whose end calls this function again.
      std::vector<Ref<Listener>> gone;
      std::erase_if(All, [&](auto& listener) {
        if (listener->IsGone) gone.push_back(listener);
        return listener->IsGone;
      });
    }
  };

 public:
  Listeners() = default;
  Listeners(const Listeners&) = delete;
  ~Listeners() { Dispose(); }

  Subscription Add(std::function<void(const T&)> action) const {
    if (_isDisposed) return {};
    if (!_state) _state = New<State>();
    auto listener = New<Listener>();
    listener->Action = std::move(action);
    _state->All.push_back(listener);
    return Subscription([state = _state, listener] {
      listener->IsGone = true;
      state->Sweep();
    });
  }

  // Stops as soon as `goOn` returns false. Property uses that to drop a value that a nested Set has superseded.
  template <class GoOn>
  void Notify(const T& value, GoOn goOn) const {
    if (!_state || _state->All.empty()) return;
    Ref<State> state = _state;  // a subscriber may destroy the source
    const std::size_t count = state->All.size();
    struct Walk {
      State& Walked;
      explicit Walk(State& s) : Walked(s) { ++Walked.Walks; }
      ~Walk() {
        --Walked.Walks;
        Walked.Sweep();
      }
    } walk(*state);
    for (std::size_t i = 0; i < count && !state->IsDisposed && goOn(); ++i) {
      Ref<Listener> listener = state->All[i];
      if (listener->IsGone) continue;
      TaskScope::Enter enter(listener->GetScope());  // the scope in which it subscribed
      try {
        listener->Action(value);
        if (listenerFault) listenerFault(typeid(T), listener->Action.target_type());
      } catch (...) {
        ReportListenerFailure(listener->Action.target_type());
      }
    }
  }
  void Notify(const T& value) const {
    Notify(value, [] { return true; });
  }

  void Dispose() {
    _isDisposed = true;
    if (_state) _state->IsDisposed = true;
  }
  bool IsDisposed() const { return _isDisposed; }
  bool HasAny() const { return _state && !_state->All.empty(); }

 private:
  mutable Ref<State> _state;
  bool _isDisposed = false;
};

}  // namespace Detail

// A chain of operators (filter, map, combine) over a Subject or Property. It does not own the source, which must be
// alive when Subscribe() is called.
template <class T>
class Stream {
 public:
  using Action = std::function<void(const T&)>;
  using Source = std::function<Subscription(Action)>;
  Stream(Source source) : _source(std::move(source)) {}

  [[nodiscard]] Subscription Subscribe(Action action) const { return _source(std::move(action)); }

  Stream Where(std::function<bool(const T&)> condition) const {
    return {[source = _source, condition](Action next) {
      return source([condition, next](const T& value) {
        if (condition(value)) next(value);
      });
    }};
  }
  template <class F, class U = std::decay_t<std::invoke_result_t<F, const T&>>>
  Stream<U> Select(F map) const {
    return Stream<U>([source = _source, map](std::function<void(const U&)> next) {
      return source([map, next](const T& value) { next(map(value)); });
    });
  }
  Stream Skip(int count) const {
    return {[source = _source, count](Action next) {
      return source([left = count, next](const T& value) mutable {
        if (left > 0)
          --left;
        else
          next(value);
      });
    }};
  }
  Stream DistinctUntilChanged() const {
    return {[source = _source](Action next) {
      return source([last = std::optional<T>(), next](const T& value) mutable {
        if (last && *last == value) return;
        last = value;
        next(value);
      });
    }};
  }
  // Emits (previous, current), starting with the second value.
  Stream<std::pair<T, T>> Pairwise() const {
    return Stream<std::pair<T, T>>([source = _source](std::function<void(const std::pair<T, T>&)> next) {
      return source([last = std::optional<T>(), next](const T& value) mutable {
        auto before = std::exchange(last, value);
        if (before) next({*before, value});
      });
    });
  }
  Stream Merge(Stream other) const {
    return {[a = _source, b = other._source](Action next) {
      auto both = std::make_shared<std::pair<Subscription, Subscription>>();
      both->first = a(next);
      both->second = b(next);
      return Subscription([both] {
        both->first.Dispose();
        both->second.Dispose();
      });
    }};
  }
  // Emits the latest values of both streams whenever either emits, once both have emitted.
  template <class U>
  Stream<std::pair<T, U>> CombineLatest(Stream<U> other) const;
  // Unsubscribes when `other` emits its first value.
  template <class U>
  Stream TakeUntil(Stream<U> other) const;
  // Emits the first value, then unsubscribes.
  Stream First() const {
    return {[source = _source](Action next) {
      auto subscription = std::make_shared<Subscription>();
      auto isOver = std::make_shared<bool>(false);
      *subscription = source([next, subscription, isOver](const T& value) {
        if (std::exchange(*isOver, true)) return;
        subscription->Dispose();
        next(value);
      });
      if (*isOver) subscription->Dispose();
      return Subscription([subscription] { subscription->Dispose(); });
    }};
  }
  // Emits the last value of each frame, at the end of that frame's update.
  Stream SampleFrame() const;
  // Emits a value once no newer one has arrived for `seconds` of scaled time.
  Stream Debounce(double seconds) const;
  // Emits each value `seconds` of scaled time later.
  Stream Delay(double seconds) const;

  // Awaitable that yields the first value satisfying `fits`. Throws Cancelled if the token is cancelled.
  struct FirstAwaiter : Wait {
    FirstAwaiter(Source source, std::function<bool(const T&)> fits, CancellationToken token)
        : _source(std::move(source)), _fits(std::move(fits)), _token(std::move(token)) {}
    bool await_ready() {
      _token.ThrowIfCancelled();
      _subscription = _source([this](const T& value) { Hear(value); });
      return _value.has_value();
    }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> handle) {
      _isWaiting = true;
      Suspend(handle.promise(), _token);
    }
    T await_resume() {
      _subscription.Dispose();
      ThrowIfCancelled();
      return std::move(*_value);
    }

   private:
    void Hear(const T& value) {
      if (_value || IsCancelled() || (_fits && !_fits(value))) return;
      _value = value;
      if (_isWaiting) Continue();
    }
    Source _source;
    std::function<bool(const T&)> _fits;
    CancellationToken _token;
    Subscription _subscription;
    std::optional<T> _value;
    bool _isWaiting = false;
  };
  FirstAwaiter WaitFirst(CancellationToken token = {}) const { return {_source, nullptr, std::move(token)}; }
  FirstAwaiter WaitFirst(std::function<bool(const T&)> fits, CancellationToken token = {}) const {
    return {_source, std::move(fits), std::move(token)};
  }

 private:
  template <class U>
  friend class Stream;
  Source _source;
};

// An event without a stored value: Send() calls the current subscribers.
template <class T>
class Subject {
 public:
  void Send(const T& value = {}) const { _listeners.Notify(value); }
  [[nodiscard]] Subscription Subscribe(std::function<void(const T&)> action) const {
    return _listeners.Add(std::move(action));
  }
  // Overload for callbacks without a parameter.
  template <class F>
    requires(std::is_invocable_v<F> && !std::is_invocable_v<F, const T&>)
  [[nodiscard]] Subscription Subscribe(F action) const {
    return _listeners.Add(Detail::IgnoringValue<F>{std::move(action)});
  }
  Stream<T> AsStream() const {
    return {[this](std::function<void(const T&)> action) { return Subscribe(std::move(action)); }};
  }
  operator Stream<T>() const { return AsStream(); }
  void Dispose() { _listeners.Dispose(); }
  bool HasListeners() const { return _listeners.HasAny(); }

 private:
  Detail::Listeners<T> _listeners;
};
using Signal = Subject<Unit>;

// An observable value. Subscribe() calls back at once with the current value, then on every change to a different
// value. Expose it as `const Property&` for read-only access. After Dispose() it keeps its value and ignores Set().
template <class T>
class Property {
 public:
  Property() = default;
  Property(T value) : _value(std::move(value)) {}
  Property(const Property&) = delete;

  const T& Get() const { return _value; }
  operator const T&() const { return _value; }
  void Set(T value) {
    if (_value == value || _listeners.IsDisposed()) return;
    SetAndNotify(std::move(value));
  }
  Property& operator=(T value) {
    Set(std::move(value));
    return *this;
  }
  // Notifies subscribers even if the value is unchanged.
  void SetAndNotify(T value) {
    if (_listeners.IsDisposed()) return;
    _value = std::move(value);
    auto version = _version;
    if (!version) version = _version = std::make_shared<int>(0);
    const int mine = ++*version;
    const T now = _value;  // a copy, because a subscriber may destroy the property
    _listeners.Notify(now, [&] { return *version == mine; });
  }

  [[nodiscard]] Subscription Subscribe(std::function<void(const T&)> action) const {
    action(_value);
    return _listeners.Add(std::move(action));
  }
  // Like Subscribe(), but without the initial call.
  [[nodiscard]] Subscription SubscribeToChanges(std::function<void(const T&)> action) const {
    return _listeners.Add(std::move(action));
  }
  Stream<T> AsStream() const {
    return {[this](std::function<void(const T&)> action) { return Subscribe(std::move(action)); }};
  }
  Stream<T> Changes() const {
    return {[this](std::function<void(const T&)> action) { return SubscribeToChanges(std::move(action)); }};
  }
  operator Stream<T>() const { return AsStream(); }
  typename Stream<T>::FirstAwaiter WaitFor(std::function<bool(const T&)> fits, CancellationToken token = {}) const {
    return AsStream().WaitFirst(std::move(fits), std::move(token));
  }
  typename Stream<T>::FirstAwaiter WaitFor(T value, CancellationToken token = {}) const
    requires(!std::is_invocable_v<T, const T&>)
  {
    return WaitFor([value](const T& now) { return now == value; }, std::move(token));
  }
  void Dispose() { _listeners.Dispose(); }

 private:
  T _value{};
  std::shared_ptr<int> _version;
  Detail::Listeners<T> _listeners;
};

template <class T>
struct ItemChange {
  std::size_t Index;
  T Item;
};

// An observable vector. Events are sent after the change; Clear() sends WasReset and no Removed.
template <class T>
class ReactiveList {
 public:
  ReactiveList() = default;
  ReactiveList(const ReactiveList&) = delete;

  const std::vector<T>& Items() const { return _items; }
  std::size_t Count() const { return _items.size(); }
  bool IsEmpty() const { return _items.empty(); }
  const T& operator[](std::size_t index) const { return _items[index]; }
  auto begin() const { return _items.begin(); }
  auto end() const { return _items.end(); }
  bool Contains(const T& item) const { return std::find(_items.begin(), _items.end(), item) != _items.end(); }

  void Add(T item) { Insert(_items.size(), std::move(item)); }
  void Insert(std::size_t index, T item) {
    _items.insert(_items.begin() + static_cast<std::ptrdiff_t>(index), item);
    _added.Send({index, std::move(item)});
    _count.Set(_items.size());
  }
  bool Remove(const T& item) {
    auto at = std::find(_items.begin(), _items.end(), item);
    if (at == _items.end()) return false;
    RemoveAt(static_cast<std::size_t>(at - _items.begin()));
    return true;
  }
  void RemoveAt(std::size_t index) {
    T item = std::move(_items[index]);
    _items.erase(_items.begin() + static_cast<std::ptrdiff_t>(index));
    _removed.Send({index, std::move(item)});
    _count.Set(_items.size());
  }
  void Clear() {
    if (_items.empty()) return;
    _items.clear();
    _reset.Send();
    _count.Set(0);
  }

  const Subject<ItemChange<T>>& Added() const { return _added; }
  const Subject<ItemChange<T>>& Removed() const { return _removed; }
  const Signal& WasReset() const { return _reset; }
  const Property<std::size_t>& CountProperty() const { return _count; }

 private:
  std::vector<T> _items;
  Subject<ItemChange<T>> _added;
  Subject<ItemChange<T>> _removed;
  Signal _reset;
  Property<std::size_t> _count{0};
};

template <class K, class V>
struct EntryChange {
  K Key;
  V Value;
  std::optional<V> Before = {};
};

// An observable map in insertion order. Lookup is linear.
template <class K, class V>
class ReactiveMap {
 public:
  ReactiveMap() = default;
  ReactiveMap(const ReactiveMap&) = delete;

  std::size_t Count() const { return _entries.size(); }
  bool Contains(const K& key) const { return Find(key) != nullptr; }
  const V* Find(const K& key) const {
    for (auto& [name, value] : _entries)
      if (name == key) return &value;
    return nullptr;
  }
  const std::vector<std::pair<K, V>>& Entries() const { return _entries; }
  auto begin() const { return _entries.begin(); }
  auto end() const { return _entries.end(); }

  // Adds or replaces.
  void Set(const K& key, V value) {
    for (auto& [name, old] : _entries) {
      if (name != key) continue;
      auto before = std::exchange(old, value);
      _replaced.Send({key, std::move(value), std::move(before)});
      return;
    }
    _entries.emplace_back(key, value);
    _added.Send({key, std::move(value)});
    _count.Set(_entries.size());
  }
  bool Remove(const K& key) {
    auto at = std::find_if(_entries.begin(), _entries.end(), [&](auto& entry) { return entry.first == key; });
    if (at == _entries.end()) return false;
    auto entry = std::move(*at);
    _entries.erase(at);
    _removed.Send({entry.first, std::move(entry.second)});
    _count.Set(_entries.size());
    return true;
  }
  void Clear() {
    if (_entries.empty()) return;
    _entries.clear();
    _reset.Send();
    _count.Set(0);
  }

  const Subject<EntryChange<K, V>>& Added() const { return _added; }
  const Subject<EntryChange<K, V>>& Replaced() const { return _replaced; }
  const Subject<EntryChange<K, V>>& Removed() const { return _removed; }
  const Signal& WasReset() const { return _reset; }
  const Property<std::size_t>& CountProperty() const { return _count; }

 private:
  std::vector<std::pair<K, V>> _entries;
  Subject<EntryChange<K, V>> _added;
  Subject<EntryChange<K, V>> _replaced;
  Subject<EntryChange<K, V>> _removed;
  Signal _reset;
  Property<std::size_t> _count{0};
};

// ---- Stream operators that combine sources or use time

namespace Detail {
// Calls `action` after `seconds` of scaled time, unless the subscription is disposed first.
Subscription After(double seconds, std::function<void()> action);
// Calls the action at the end of this frame's update.
Subscription AtEndOfUpdate(std::function<void()> action);
}  // namespace Detail

template <class T>
template <class U>
Stream<std::pair<T, U>> Stream<T>::CombineLatest(Stream<U> other) const {
  return Stream<std::pair<T, U>>([a = _source, b = other._source](std::function<void(const std::pair<T, U>&)> next) {
    struct Both {
      std::optional<T> First;
      std::optional<U> Second;
      Subscription A, B;
    };
    auto both = std::make_shared<Both>();
    auto tell = [next](Both& now) {
      if (now.First && now.Second) next({*now.First, *now.Second});
    };
    std::weak_ptr<Both> weak = both;
    both->A = a([weak, tell](const T& value) {
      if (auto now = weak.lock()) {
        now->First = value;
        tell(*now);
      }
    });
    both->B = b([weak, tell](const U& value) {
      if (auto now = weak.lock()) {
        now->Second = value;
        tell(*now);
      }
    });
    return Subscription([both] {
      both->A.Dispose();
      both->B.Dispose();
    });
  });
}

template <class T>
template <class U>
Stream<T> Stream<T>::TakeUntil(Stream<U> other) const {
  return {[a = _source, b = other._source](Action next) {
    auto both = std::make_shared<std::pair<Subscription, Subscription>>();
    auto isOver = std::make_shared<bool>(false);
    both->second = b([isOver, weak = std::weak_ptr(both)](const U&) {
      *isOver = true;
      if (auto subscriptions = weak.lock()) subscriptions->first.Dispose();
    });
    if (!*isOver) both->first = a(next);
    return Subscription([both] {
      both->first.Dispose();
      both->second.Dispose();
    });
  }};
}

template <class T>
Stream<T> Stream<T>::SampleFrame() const {
  return {[source = _source](Action next) {
    struct State {
      std::optional<T> Newest;
      Subscription Source, Waiting;
    };
    auto state = std::make_shared<State>();
    state->Source = source([weak = std::weak_ptr(state), next](const T& value) {
      auto now = weak.lock();
      if (!now) return;
      const bool isWaiting = now->Newest.has_value();
      now->Newest = value;
      if (isWaiting) return;
      now->Waiting = Detail::AtEndOfUpdate([weak, next] {
        if (auto then = weak.lock()) next(*std::exchange(then->Newest, std::nullopt));
      });
    });
    return Subscription([state] {
      state->Source.Dispose();
      state->Waiting.Dispose();
    });
  }};
}

template <class T>
Stream<T> Stream<T>::Debounce(double seconds) const {
  return {[source = _source, seconds](Action next) {
    auto both = std::make_shared<std::pair<Subscription, Subscription>>();
    both->first = source([weak = std::weak_ptr(both), seconds, next](const T& value) {
      if (auto now = weak.lock()) now->second = Detail::After(seconds, [next, value] { next(value); });
    });
    return Subscription([both] {
      both->first.Dispose();
      both->second.Dispose();
    });
  }};
}

template <class T>
Stream<T> Stream<T>::Delay(double seconds) const {
  return {[source = _source, seconds](Action next) {
    struct State {
      Subscription Source;
      Subscriptions Waiting;
    };
    auto state = std::make_shared<State>();
    state->Source = source([weak = std::weak_ptr(state), seconds, next](const T& value) {
      if (auto now = weak.lock()) now->Waiting += Detail::After(seconds, [next, value] { next(value); });
    });
    return Subscription([state] {
      state->Source.Dispose();
      state->Waiting.Clear();
    });
  }};
}

}  // namespace Engine
