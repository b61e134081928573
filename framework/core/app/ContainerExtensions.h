#pragma once
#include "framework/Framework.h"
#include "framework/core/app/Service.h"
#include "framework/core/config/ConfigSection.h"
#include "framework/core/saves/ProfileSection.h"
#include "framework/ui/PanelLoader.h"

namespace Zolt::Core {

// Binding helpers for installers. The container resolves each object by its class, its bases and its interfaces.
template <class T>
void BindService(Container& container) {
  static_assert(std::is_base_of_v<Service, T>);
  container.Bind<T>().NonLazy();
}
template <class T>
void BindProfileSection(Container& container) {
  static_assert(std::is_base_of_v<ProfileSection, T>);
  container.Bind<T>().NonLazy();
}
template <class T>
void BindConfigSection(Container& container) {
  static_assert(std::is_base_of_v<ConfigSection, T>);
  container.Bind<T>().NonLazy();
}

// Binds an existing instance. Its dependencies are injected when the container runs.
template <class T>
Container::Binding& BindCustomClass(Container& container, Ref<T> instance) {
  return container.BindAndInject(std::move(instance));
}
template <class T>
Container::Binding& BindCustomClass(Container& container) {
  return BindCustomClass(container, New<T>());
}

// Binds the instance under `id`, and its `Interfaces` also without an id.
template <class T, class... Interfaces>
void BindCustomClass(Container& container, Ref<T> instance, const std::string& id) {
  if constexpr (sizeof...(Interfaces) > 0) container.BindInstance(instance).template As<Interfaces...>();
  container.BindAndInject(std::move(instance)).Id(id);
}
template <class T, class... Interfaces>
void BindCustomClass(Container& container, const std::string& id) {
  BindCustomClass<T, Interfaces...>(container, New<T>(), id);
}

// Every binding answers to its base classes; this only asserts that `Parent` is one.
template <class T, class Parent>
void BindCustomClassWithParent(Container& container, Ref<T> instance) {
  static_assert(std::is_base_of_v<Parent, T>);
  BindCustomClass(container, std::move(instance));
}

}  // namespace Zolt::Core
