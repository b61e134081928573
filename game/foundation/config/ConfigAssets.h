#pragma once
#include "engine/data/Assets.h"
#include "engine/data/DataChecker.h"
#include "game/Game.h"

namespace Tidewell {

// Visitor over a module's config files, each named after its type (data/AppCommonConfig.json). It either loads and
// binds them in a container or registers them with the data checker, so both use the same list.
class ConfigAssets {
 public:
  explicit ConfigAssets(Container& container) : _container(&container) {}
  explicit ConfigAssets(DataChecker& checker) : _checker(&checker) {}

  template <class T>
  void Add() {
    if (_checker)
      _checker->Expect<T>(Address<T>());
    else
      _container->BindInstance(Assets::Load<T>(Address<T>()));
  }
  // Like Add(), but the config is injected only into TOnly.
  template <class T, class TOnly>
  void AddOnlyFor() {
    if (_checker)
      _checker->Expect<T>(Address<T>());
    else
      _container->BindInstance(Assets::Load<T>(Address<T>())).template OnlyFor<TOnly>();
  }

 private:
  template <class T>
  static std::string Address() {
    return std::string("data/") + T::TypeName + ".json";
  }
  Container* _container = nullptr;
  DataChecker* _checker = nullptr;
};

}  // namespace Tidewell
