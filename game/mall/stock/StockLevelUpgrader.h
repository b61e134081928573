#pragma once
#include "game/mall/upgrades/BaseLevelUpgrader.h"
#include "game/mall/upgrades/ShopVfxPlayer.h"

namespace Tidewell {

struct ManagerCardData;
class OldMallConfigsProviderService;
struct StockConfig;
struct StockLevelSaveData;
struct StockUpgradeVfxConfig;

// The levels of the warehouse, paid in the meta currency. The warehouse owns it and disposes it.
class StockLevelUpgrader : public BaseLevelUpgrader {
 public:
  class Factory : public Object {
   public:
    void Construct(Container& container) { _container = &container; }
    Ref<StockLevelUpgrader> Create(ShopTypes shopType, const ManagerCardData& cardData);

   private:
    Container* _container = nullptr;
  };

  using Super = BaseLevelUpgrader;
  static constexpr ConsumableCurrencyTypes UPGRADE_CURRENCY = ConsumableCurrencyTypes::Meta;

  void Construct(OldMallConfigsProviderService& mallConfigsProvider);
  // `shopProgress` must outlive this object.
  void Initialize(StockLevelSaveData& shopProgress, ShopTypes shopType, const ManagerCardData& cardData);
  // Sent after each level bought: true if it completed a range.
  const Subject<bool>& StockUpgradedWithRangeReached() const { return Upgraded(); }

 private:
  float GetBaseCost(std::size_t rangeIndex) const override;

  const StockConfig* _stockConfig = nullptr;
};

// Plays the warehouse's level-up effects, at world positions.
class StockUpgradeVfxPlayer : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(Container& container, StockUpgradeVfxConfig& config);
  void Initialize() override;
  void Dispose() override;

  // Plays nothing while every instance of the pool is playing.
  void PlayDefaultVfx(glm::vec3 position, glm::quat rotation) { _defaultVfxInstances.Play(position, rotation); }
  void PlayKeyLevelVfx(glm::vec3 position, glm::quat rotation) { _keyLevelVfxInstance.Restart(position, rotation); }

 private:
  Container* _container = nullptr;
  const StockUpgradeVfxConfig* _config = nullptr;
  Weak<SceneObject> _vfxRoot;
  UpgradeVfxPool _keyLevelVfxInstance;
  UpgradeVfxPool _defaultVfxInstances;
};

}  // namespace Tidewell
