#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

struct CommonShopObjectsConfig;
class MonoPoolsManager;
class OldPlayerProgressProfile;
class ProductsConfig;

// The shop or warehouse that owns shop objects. What it returns outlives them.
struct IShopObjectParent {
  virtual ~IShopObjectParent() = default;
  virtual const CommonShopObjectsConfig& ShopObjectsConfig() const = 0;
  virtual MonoPoolsManager& PoolsManager() const = 0;
  virtual ShopTypes Type() const = 0;
  virtual BuyShopZoneId ShopZoneId() const = 0;
  virtual OldPlayerProgressProfile& ProgressProfile() const = 0;
  virtual const Tidewell::ProductsConfig& ProductsConfig() const = 0;
  virtual SceneObject& Transform() const = 0;
};

// A shop object as its owner sees it.
struct IShopObject {
  virtual ~IShopObject() = default;
  // Called when the object is bought or loaded as bought. `progressId` is the key of its saved data.
  virtual void Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) = 0;
  // Starts the appearance animation; does nothing if `isImmediately`.
  virtual void AnimateOnBought(bool isImmediately, CancellationToken token) = 0;
};

}  // namespace Tidewell
