#pragma once
#include "engine/data/Assets.h"
#include "engine/data/DataChecker.h"
#include "game/Game.h"

namespace Tidewell {

// Visitor over a module's config files, each named after its type (data/AppCommonConfig.json). It either loads and
// binds them in a container or registers them with the data checker, so both use the same list. With a `folder`, a file
// in data/<folder>/ takes the place of the one in data/.
class ConfigAssets {
 public:
  explicit ConfigAssets(Container& container, std::string folder = {})
      : _container(&container), _folder(std::move(folder)) {}
  explicit ConfigAssets(DataChecker& checker, std::string folder = {})
      : _checker(&checker), _folder(std::move(folder)) {}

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
  std::string Address() const {
    const std::string file = std::string(T::TypeName) + ".json";
    const std::string own = "data/" + _folder + "/" + file;
    return !_folder.empty() && Assets::Exists(own) ? own : "data/" + file;
  }
  Container* _container = nullptr;
  DataChecker* _checker = nullptr;
  std::string _folder;
};

}  // namespace Tidewell
