#pragma once
#include "engine/data/Assets.h"
#include "engine/data/DataChecker.h"
#include "game/Game.h"

namespace Tidewell {

// Walks over the configuration that a module offers. Each record is a file named after its type:
// data/AppCommonConfig.json. The same list serves the container and whoever checks the files.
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
  // Nobody else gets to see it.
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
