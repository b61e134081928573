/*
 * Builds, for each supported C++ type, a DataType: a table of functions that read and change a
 * value through void pointers, so that code such as VisitData needs no templates. Fields::Of picks
 * the TypeTable specialization at compile time and keeps its result. Records fill theirs through
 * FieldList, while containers refer to their item types by function. Containers whose items can be
 * filled in place offer Add, and those that must receive a finished item offer Put. The functions
 * don't check the type behind the pointer, so a DataType must only be used with values of its own
 * T.
 */
#pragma once
// The types that a field may have, and how the DataType of each is built.
#include "engine/core/Color.h"
#include "engine/core/Curve.h"
#include "engine/core/DateTime.h"
#include "engine/core/Decimal.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/Reactive.h"
#include "engine/data/AssetRef.h"
#include "engine/data/DataType.h"
#include "engine/data/KindList.h"
#include "engine/data/Link.h"

#include <array>
#include <bit>
#include <concepts>
#include <deque>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <unordered_set>

#include <glm/gtc/quaternion.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

namespace Engine {

// To make a new type reflectable, specialize this with a static Make().
template <class T>
struct TypeTable;

struct Fields {
  template <class T>
  static const DataType& Of() {
    // Built once, on the first call, and kept until the program ends, so references to it may be
    // stored. Make must not call Of for the same T, directly or through other types, because
    // entering this initialization again is undefined.
    static const DataType type = [] {
      DataType made = TypeTable<T>::Make();
      // Types without a default constructor, such as abstract bases, keep these three functions
      // unset.
      if constexpr (std::is_default_constructible_v<T>) {
        made.Create = []() -> void* { return new T(); };
        made.Destroy = [](void* value) { delete static_cast<T*>(value); };
        // Rebuilds the value where it stands, so that its address stays the same and the
        // constructor's defaults return.
        made.Reset = [](void* value) {
          std::destroy_at(static_cast<T*>(value));
          std::construct_at(static_cast<T*>(value));
        };
      }
      return made;
    }();
    return type;
  }
};

// "GrowSeconds" -> "_growSeconds"
std::string AuthoredKey(std::string_view member);

// The builder passed to T::DescribeFields.
template <class T>
class FieldList {
 public:
  explicit FieldList(DataType& type) : _type(type) {}

  // Owner is deduced apart from T because the address of an inherited member has the base class in
  // its type. Converting it to a member pointer of T adds the offset of that base.
  template <class Member, class Owner>
  Field& Add(std::string name, Member Owner::* member) {
    // In the Itanium C++ ABI a pointer to a data member is the member's offset.
    Member T::* own = member;
    static_assert(sizeof own == sizeof(std::ptrdiff_t));
    // The function Of<Member> is passed without being called. A record that contains itself
    // through a list or pointer can therefore be described while its own description is still
    // being built.
    return _type.Fields.emplace_back(std::move(name), &Fields::Of<Member>,
                                     static_cast<std::size_t>(std::bit_cast<std::ptrdiff_t>(own)));
  }

  // Includes the fields, checks and AfterRead callbacks of base class B. Call it first.
  template <class B>
  void Base() {
    static_assert(std::derived_from<T, B>);
    // Unlike in Add, the description is needed at once, because its contents are copied. It
    // already includes whatever B took from its own bases.
    const DataType& base = Fields::Of<B>();
    const std::size_t offset = OffsetOf<B>();
    // Each field is copied, since the changes below must not reach the description of B itself.
    // With B 16 bytes into T, a field at offset 8 of B gets offset 24.
    for (Field field : base.Fields) {
      field.Offset += offset;
      // Fields of a direct base end up with depth 1 and those of its base with 2, as each level of
      // Base adds one.
      ++field.InheritanceDepth;
      _type.Fields.push_back(std::move(field));
    }
    for (const auto& check : base.Checks) {
      // The check expects a pointer to B, so the record's address is moved to the B inside it. The
      // lambda holds copies of check and offset, which makes it independent of this call.
      _type.Checks.push_back([=](const void* record) { return check(static_cast<const char*>(record) + offset); });
    }
    for (const auto& prepare : base.AfterRead) {
      _type.AfterRead.push_back([=](void* record) { prepare(static_cast<char*>(record) + offset); });
    }
  }

  // Adds a validation of the whole record. `check` returns an error text, or an empty one.
  template <class Function>
  void Check(Function check) {
    // Because of std::invoke, a pointer to a const member function of T works as well as a lambda
    // that takes a const T&.
    _type.Checks.push_back(
        [=](const void* record) -> std::string { return std::invoke(check, *static_cast<const T*>(record)); });
  }
  // Adds a callback that runs after the record and everything in it has been deserialized.
  template <class Function>
  void AfterRead(Function prepare) {
    _type.AfterRead.push_back([=](void* record) { std::invoke(prepare, *static_cast<T*>(record)); });
  }

 private:
  // Returns how far B lies inside T, which is not zero when B is a second base, for example. B
  // must not be a virtual base, since finding one reads the object and there is none at this
  // address.
  template <class B>
  static std::size_t OffsetOf() {
    // Any non-null address works: only the offset is used.
    constexpr std::uintptr_t Somewhere = 1 << 20;
    // A null pointer would not do, because a cast to a base keeps null as null and the offset
    // would come out as 0.
    T* whole = reinterpret_cast<T*>(Somewhere);
    return reinterpret_cast<std::uintptr_t>(static_cast<B*>(whole)) - Somewhere;
  }
  DataType& _type;
};

// --- Records

template <class T>
concept HasFields = std::same_as<typename T::FieldsOwner, T>;

template <class B>
template <class Kind>
void KindList<B>::Add() {
  // A class that merely inherits FIELDS has a FieldsOwner that names its base. It would be listed
  // under the base's name and without its own fields.
  static_assert(HasFields<Kind>, "Each kind has a field list of its own: FIELDS(Kind)");
  for (const Entry& entry : _entries) {
    // Classes are compared by type, so adding one again changes nothing and the first entry keeps
    // its position.
    if (*entry.Type == typeid(Kind)) return;
  }
  _entries.push_back({Kind::TypeName, &typeid(Kind), &Fields::Of<Kind>,
                      []() -> std::unique_ptr<B> { return std::make_unique<Kind>(); }});
}

template <HasFields T>
struct TypeTable<T> {
  // The list writes straight into the local type, so the description is complete once
  // DescribeFields returns.
  static DataType Make() {
    DataType type{DataKind::Record, T::TypeName};
    FieldList<T> list(type);
    T::DescribeFields(list);
    return type;
  }
};

// --- Single values

template <std::integral T>
struct TypeTable<T> {
  static DataType Make() {
    DataType type{std::same_as<T, bool> ? DataKind::Bool : DataKind::Integer, "number"};
    type.GetInteger = [](const void* value) { return static_cast<std::int64_t>(*static_cast<const T*>(value)); };
    // The cast doesn't check the range, so the caller has to compare with Lowest and Highest
    // first: 300 stored in an 8-bit unsigned type would become 44.
    type.SetInteger = [](void* value, std::int64_t number) { *static_cast<T*>(value) = static_cast<T>(number); };
    type.Lowest = static_cast<std::int64_t>(std::numeric_limits<T>::min());
    // The largest unsigned 64-bit number doesn't fit into int64_t and would turn into -1, so the
    // limit for 8-byte types is INT64_MAX. Smaller types have their own maximum, such as 255 for 8
    // unsigned bits.
    type.Highest = sizeof(T) == 8 ? INT64_MAX : static_cast<std::int64_t>(std::numeric_limits<T>::max());
    return type;
  }
};

// Float and double have no accessors here; the kind alone says how the value is stored.
template <>
struct TypeTable<float> {
  static DataType Make() { return {DataKind::Float, "number"}; }
};
template <>
struct TypeTable<double> {
  static DataType Make() { return {DataKind::Double, "number"}; }
};
template <>
struct TypeTable<std::string> {
  static DataType Make() { return {DataKind::Text, "text"}; }
};

template <class E>
  requires std::is_enum_v<E>
struct TypeTable<E> {
  static_assert(NamedEnum<E>, "Give the enumeration its names: ENUM_NAMES(Enumeration, ...) beside it");
  static DataType Make() {
    // The value E{} serves only to select the function for this enumeration. The table's address
    // is kept below, so the table must live as long as the description.
    const EnumTable& table = EnumTableOf(E{});
    DataType type{DataKind::Enum, std::string(table.Type)};
    type.Enumeration = &table;
    type.GetInteger = [](const void* value) { return static_cast<std::int64_t>(*static_cast<const E*>(value)); };
    type.SetInteger = [](void* value, std::int64_t number) { *static_cast<E*>(value) = static_cast<E>(number); };
    using Whole = std::underlying_type_t<E>;
    // These are the limits of the underlying type, not of the named values: an enumeration with
    // three names over an 8-bit unsigned type still gets 0 to 255. A number within them may have
    // no name.
    type.Lowest = static_cast<std::int64_t>(std::numeric_limits<Whole>::min());
    type.Highest = sizeof(E) == 8 ? INT64_MAX : static_cast<std::int64_t>(std::numeric_limits<Whole>::max());
    return type;
  }
};

// --- Vectors, rotations, colours, curves

template <glm::length_t N, class T, glm::qualifier Q>
struct TypeTable<glm::vec<N, T, Q>> {
  using Vector = glm::vec<N, T, Q>;
  static DataType Make() {
    DataType type{DataKind::Numbers, "vector"};
    type.Parts = {"x", "y", "z", "w"};
    // Leaves the names for N components, so that a vec2 has just x and y.
    type.Parts.resize(N);
    type.NeededParts = N;
    // Tells that fractions don't fit: for integer components the cast in SetParts would cut 2.7 to
    // 2.
    type.WholeParts = std::integral<T>;
    type.GetParts = [](const void* value, double* numbers) {
      for (int i = 0; i < N; ++i) numbers[i] = (*static_cast<const Vector*>(value))[i];
    };
    type.SetParts = [](void* value, const double* numbers) {
      for (int i = 0; i < N; ++i) (*static_cast<Vector*>(value))[i] = static_cast<T>(numbers[i]);
    };
    return type;
  }
};

// Serialized as Euler angles in degrees around x, y and z.
template <>
struct TypeTable<glm::quat> {
  static DataType Make();
};
// Also accepts "#FFCC00", or "#FFCC0080" with opacity.
template <>
struct TypeTable<Color> {
  static DataType Make();
};
// [time, value], or with both slopes: [time, value, in, out].
template <>
struct TypeTable<CurveKey> {
  static DataType Make();
};
// A list of its keys.
template <>
struct TypeTable<Curve> {
  static DataType Make();
};

// --- Types with ToText and Parse

template <class T>
concept HasText = requires(const T& value, T& into, std::string_view text) {
  { value.ToText() } -> std::convertible_to<std::string>;
  { T::Parse(text, into) } -> std::same_as<bool>;
};

// Specializations have to stand before the first use of the name for their type, hence above the
// TypeTable that reads it.
template <class T>
inline constexpr const char* WrittenName = "text";
template <>
inline constexpr const char* WrittenName<DateTime> = "date";
template <>
inline constexpr const char* WrittenName<TimeSpan> = "time span";
template <>
inline constexpr const char* WrittenName<Decimal> = "number";
template <>
inline constexpr const char* WrittenName<AssetRef> = "reference to an asset";

template <HasText T>
struct TypeTable<T> {
  static DataType Make() {
    DataType type{DataKind::Written, WrittenName<T>};
    type.IsNumber = std::same_as<T, Decimal>;
    type.EmptyIfNotText = std::same_as<T, AssetRef>;
    type.ToText = [](const void* value) { return std::string(static_cast<const T*>(value)->ToText()); };
    // Passes on the result of Parse. Whether the old value survives a failed parse is up to T.
    type.FromText = [](void* value, std::string_view text) { return T::Parse(text, *static_cast<T*>(value)); };
    return type;
  }
};

// --- Collections

template <class L>
concept ListLike = requires(L& list, typename L::value_type item) {
  list.emplace_back();
  list[0];
  list.clear();
} && !std::same_as<L, std::string>;

template <ListLike L>
struct TypeTable<L> {
  using Item = typename L::value_type;
  static_assert(!std::same_as<L, std::vector<bool>>, "std::vector<bool> has no real items; use std::deque<bool>");
  static DataType Make() {
    DataType type{DataKind::List, "list"};
    type.Item = &Fields::Of<Item>;
    type.Count = [](const void* list) { return static_cast<const L*>(list)->size(); };
    type.At = [](void* list, std::size_t index) -> void* { return &(*static_cast<L*>(list))[index]; };
    type.Clear = [](void* list) { static_cast<L*>(list)->clear(); };
    // Appends a default item and returns its address for filling in place. In a std::vector the
    // next Add may move all items, so finish one item before adding another.
    type.Add = [](void* list, const void*) -> void* { return &static_cast<L*>(list)->emplace_back(); };
    // Undoes the latest Add by dropping the last item, so it must not be called on an empty list.
    type.TakeBack = [](void* list, const void*) { static_cast<L*>(list)->pop_back(); };
    return type;
  }
};

// The length is fixed, so Clear, Add and TakeBack stay unset and the items can only be changed
// where they are, through At.
template <class Item, std::size_t N>
struct TypeTable<std::array<Item, N>> {
  using L = std::array<Item, N>;
  static DataType Make() {
    DataType type{DataKind::List, "list"};
    type.Item = &Fields::Of<Item>;
    type.Count = [](const void*) { return N; };
    type.At = [](void* list, std::size_t index) -> void* { return &(*static_cast<L*>(list))[index]; };
    return type;
  }
};

template <class S>
struct SetTable {
  using Item = typename S::value_type;
  static DataType Make() {
    DataType type{DataKind::Set, "list"};
    type.Item = &Fields::Of<Item>;
    type.Count = [](const void* set) { return static_cast<const S*>(set)->size(); };
    type.Clear = [](void* set) { static_cast<S*>(set)->clear(); };
    type.ForEach = [](void* set, const std::function<void(const void*, void*)>& visit) {
      // The constness is removed to fit the common signature. The set is ordered by its items, so
      // a visitor must not change anything that their comparison uses.
      for (const Item& item : *static_cast<S*>(set)) visit(nullptr, const_cast<Item*>(&item));
    };
    // A set needs the finished item, because its value decides where it goes; that is why there is
    // no Add. If an equal item is present, insert keeps the old one.
    type.Put = [](void* set, const void*, void* item) {
      static_cast<S*>(set)->insert(std::move(*static_cast<Item*>(item)));
    };
    return type;
  }
};
template <class Item>
struct TypeTable<std::set<Item>> : SetTable<std::set<Item>> {};

// Shared by maps whose methods are named differently: the requires expressions choose between
// Clear and clear, Count and size, and Remove and erase at compile time.
template <class K, class V, class M>
struct MapTable {
  static DataType Make() {
    DataType type{DataKind::Map, "map"};
    type.Key = &Fields::Of<K>;
    type.Item = &Fields::Of<V>;
    type.Clear = [](void* map) {
      if constexpr (requires(M& m) { m.Clear(); })
        static_cast<M*>(map)->Clear();
      else
        static_cast<M*>(map)->clear();
    };
    type.Count = [](const void* map) -> std::size_t {
      if constexpr (requires(const M& m) { m.Count(); })
        return static_cast<const M*>(map)->Count();
      else
        return static_cast<const M*>(map)->size();
    };
    type.ForEach = [](void* map, const std::function<void(const void*, void*)>& visit) {
      for (auto& [key, item] : *static_cast<M*>(map)) visit(&key, &item);
    };
    type.Add = [](void* map, const void* key) -> void* {
      // In a std::map, a new key gets a default item, while a repeated key returns the item that
      // is already there.
      return &(*static_cast<M*>(map))[*static_cast<const K*>(key)];
    };
    type.TakeBack = [](void* map, const void* key) {
      if constexpr (requires(M& m) { m.Count(); })
        static_cast<M*>(map)->Remove(*static_cast<const K*>(key));
      else
        static_cast<M*>(map)->erase(*static_cast<const K*>(key));
    };
    return type;
  }
};
template <class K, class V>
struct TypeTable<OrderedMap<K, V>> : MapTable<K, V, OrderedMap<K, V>> {};
template <class K, class V>
struct TypeTable<std::map<K, V>> : MapTable<K, V, std::map<K, V>> {};

// --- Optional values and pointers

template <class T>
struct TypeTable<std::optional<T>> {
  using Holder = std::optional<T>;
  static DataType Make() {
    DataType type{DataKind::Optional, "optional"};
    type.Item = &Fields::Of<T>;
    type.Count = [](const void* holder) -> std::size_t { return static_cast<const Holder*>(holder)->has_value(); };
    // The first star gives the optional and the second its value, so this is valid only while
    // Count returns 1.
    type.At = [](void* holder, std::size_t) -> void* { return &**static_cast<Holder*>(holder); };
    type.Clear = [](void* holder) { static_cast<Holder*>(holder)->reset(); };
    // Replaces any earlier value with a default one.
    type.Add = [](void* holder, const void*) -> void* { return &static_cast<Holder*>(holder)->emplace(); };
    return type;
  }
};

// A pointer to a class with a static Kinds() (see KindList) is polymorphic: it may hold any of the listed classes.
template <class B>
concept HasKinds = requires { B::Kinds(); };

template <class P>
struct PointerTable {
  using T = typename P::element_type;

  static DataType Make() {
    DataType type = MakeKind();
    type.IsPointer = true;
    // A polymorphic T without a field list has no description of its own, so Item stays unset and
    // Actual has to supply the type.
    if constexpr (!HasKinds<T> || HasFields<T>) type.Item = &Fields::Of<T>;
    type.Clear = [](void* holder) { static_cast<P*>(holder)->reset(); };
    return type;
  }

 private:
  static DataType MakeKind() {
    if constexpr (HasKinds<T>) {
      DataType type{DataKind::OneOf, "record"};
      // Yields the start of the whole object, which the field offsets of its actual class count
      // from. A T* may point into the middle of it under multiple inheritance. An empty holder
      // gives null.
      type.At = [](void* holder, std::size_t) -> void* { return dynamic_cast<void*>(static_cast<P*>(holder)->get()); };
      type.Actual = [](const void* holder) -> const DataType* {
        const P& pointer = *static_cast<const P*>(holder);
        // Null means that the holder is empty, and VisitData then goes no deeper.
        return pointer ? T::Kinds().TypeOf(*pointer) : nullptr;
      };
      type.Make = [](void* holder, std::string_view kind) -> void* {
        // The list may be inherited from a base of T and contain classes that don't derive from T.
        auto made = T::Kinds().Make(kind);
        T* wanted = dynamic_cast<T*>(made.get());
        // The holder keeps its old object in this case, and made deletes the unsuitable one. If
        // made is empty, the cast gives null and ends here too.
        if (!wanted) return nullptr;
        // Ownership passes from made to the holder. Without the release both would delete the
        // object.
        made.release();
        static_cast<P*>(holder)->reset(wanted);
        return dynamic_cast<void*>(wanted);
      };
      type.Kinds = [] { return T::Kinds().template NamesFor<T>(); };
      return type;
    } else {
      DataType type{DataKind::Optional, "optional"};
      type.Count = [](const void* holder) -> std::size_t { return *static_cast<const P*>(holder) != nullptr; };
      type.At = [](void* holder, std::size_t) -> void* { return static_cast<P*>(holder)->get(); };
      type.Add = [](void* holder, const void*) -> void* {
        // Any earlier object is let go, so pointers into it must not be used after Add.
        static_cast<P*>(holder)->reset(new T());
        return static_cast<P*>(holder)->get();
      };
      return type;
    }
  }
};
template <class T>
struct TypeTable<std::unique_ptr<T>> : PointerTable<std::unique_ptr<T>> {};
template <class T>
struct TypeTable<std::shared_ptr<T>> : PointerTable<std::shared_ptr<T>> {};

template <class T>
struct TypeTable<Link<T>> {
  static DataType Make() {
    DataType type{DataKind::Link, "path"};
    type.ToText = [](const void* link) { return static_cast<const Link<T>*>(link)->Path(); };
    // Accepts any text, because only the path is stored here; Connect supplies the object
    // separately.
    type.FromText = [](void* link, std::string_view path) {
      *static_cast<Link<T>*>(link) = Link<T>(std::string(path));
      return true;
    };
    type.Connect = [](void* link, Object* target) {
      T* wanted = dynamic_cast<T*>(target);
      // A null target or one of another class leaves the link as it was and returns false.
      if (wanted) static_cast<Link<T>*>(link)->Connect(wanted);
      return wanted != nullptr;
    };
    type.Target = [](const void* link) -> const Object* {
      const auto& typed = *static_cast<const Link<T>*>(link);
      // The cast goes through the object's runtime type, so T may be an interface that doesn't
      // derive from Object itself.
      return typed ? dynamic_cast<const Object*>(typed.Get()) : nullptr;
    };
    return type;
  }
};

// --- Observables

template <class P>
concept Settable = requires(P& property) {
  { property.Get() } -> std::same_as<const std::remove_cvref_t<decltype(property.Get())>&>;
  property.Set(property.Get());
};

// Get must return a const reference, as the concept demands, because At hands out the address of
// the value. A copy would be gone by the time the caller uses it.
template <Settable P>
struct TypeTable<P> {
  using Value = std::remove_cvref_t<decltype(std::declval<P&>().Get())>;
  static DataType Make() {
    DataType type{DataKind::Observable, "observable"};
    type.Item = &Fields::Of<Value>;
    type.At = [](void* property, std::size_t) -> void* {
      return const_cast<Value*>(&static_cast<P*>(property)->Get());
    };
    // Replaces the whole value through Set. Writing through the pointer from At bypasses Set, so
    // use that pointer for reading.
    type.Put = [](void* property, const void*, void* value) {
      static_cast<P*>(property)->Set(std::move(*static_cast<Value*>(value)));
    };
    return type;
  }
};

// Cleared, then filled element by element, so that subscribers see each addition.
template <class Item>
struct TypeTable<ReactiveList<Item>> {
  using L = ReactiveList<Item>;
  static DataType Make() {
    DataType type{DataKind::List, "list"};
    type.Item = &Fields::Of<Item>;
    type.Count = [](const void* list) { return static_cast<const L*>(list)->Count(); };
    type.At = [](void* list, std::size_t index) -> void* {
      return const_cast<Item*>(&(*static_cast<const L*>(list))[index]);
    };
    type.Clear = [](void* list) { static_cast<L*>(list)->Clear(); };
    // There is no Add, since an item has to be complete when the list receives it. The caller
    // builds the item first and finds it moved from afterwards.
    type.Put = [](void* list, const void*, void* item) {
      static_cast<L*>(list)->Add(std::move(*static_cast<Item*>(item)));
    };
    return type;
  }
};

template <class K, class V>
struct TypeTable<ReactiveMap<K, V>> {
  using M = ReactiveMap<K, V>;
  static DataType Make() {
    DataType type{DataKind::Map, "map"};
    type.Key = &Fields::Of<K>;
    type.Item = &Fields::Of<V>;
    type.Count = [](const void* map) { return static_cast<const M*>(map)->Count(); };
    type.Clear = [](void* map) { static_cast<M*>(map)->Clear(); };
    type.ForEach = [](void* map, const std::function<void(const void*, void*)>& visit) {
      for (const auto& [key, item] : *static_cast<const M*>(map)) visit(&key, const_cast<V*>(&item));
    };
    // The key is only read, whereas the item is moved from. As with the list above, a half-filled
    // item never gets into the map.
    type.Put = [](void* map, const void* key, void* item) {
      static_cast<M*>(map)->Set(*static_cast<const K*>(key), std::move(*static_cast<V*>(item)));
    };
    return type;
  }
};

}  // namespace Engine
