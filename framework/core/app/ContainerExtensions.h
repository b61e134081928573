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

}  // namespace Zolt::Core
