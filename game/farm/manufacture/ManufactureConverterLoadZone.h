#pragma once
#include "engine/data/ConfigRef.h"
#include "game/characters/player/IPlayerInteractObject.h"
#include "game/farm/galleries/OccupancyLock.h"
#include "game/foundation/cameras/LookAtCameraConfig.h"
#include "game/interactive/converters/IProductsConverterLoadZone.h"

namespace Zolt::Core {
class CommonProfile;
}

namespace Tidewell {

class CancellablePlayerTrigger;
class ManufactureConverterProgressWidget;
class PlayerProgressProfile;

// The scene objects of a converter's load zone.
struct ManufactureConverterLoadZoneData {
  DECLARE_FIELDS(ManufactureConverterLoadZoneData);
  ConfigRef<LookAtCameraConfig> CameraRotationConfig;
  Link<SceneObject> ModelRootObject;
  Link<SceneObject> InteractionPoint;
  Link<CancellablePlayerTrigger> PlayerTrigger;
  Link<ManufactureConverterProgressWidget> ProgressWidget;
};

// The input of one converter. Characters load one product per step; the count is saved in PlayerProgressProfile.
class ManufactureConverterLoadZone : public Object,
                                     public IPlayerInteractObject,
                                     public IProductsConverterLoadZone,
                                     public IDisposable {
 public:
  // `data` must stay alive until Dispose.
  void Initialize(const std::string& progressId, std::string productId, int maxCapacity,
                  const ManufactureConverterLoadZoneData& data, PlayerProgressProfile& progress,
                  const CommonProfile& commonProfile);
  void Dispose() override;

  const Property<int>& FillState() const { return *_fillState; }
  int MaxCapacity() const { return _maxCapacity; }
  const std::string& ProductId() const { return _productId; }

  void MarkAsBusy(BaseCharacterWithProductHolder& character) {
    _occupied.MarkAsBusy(character, *_data->ModelRootObject);
  }
  void MarkAsFree(const BaseCharacterWithProductHolder& character);
  // True if it is not full and not reserved by another character. Workers choose their target by this.
  bool CanBeFilledByWorker(const BaseCharacterWithProductHolder& character) const;

  bool CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const override;
  SceneObject* FindRefusalSign(const BaseCharacterWithProductHolder& player) const override;
  std::string RefusalText(const BaseCharacterWithProductHolder& player) const override;
  // Returns normally on cancellation. A product that has left the character counts, unless the zone is full by then.
  Task<> InteractWithWorker(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;
  Transform& GetWorkerInteractionPoint() const override { return *_data->InteractionPoint; }
  PlayerActionEvent GetPlayerInteractionEvent(int totalInteractions) const override;
  GameSounds InteractionSound() const override { return GameSounds::ThrowItem; }

  const Signal& ItemLoaded() const override { return _itemLoaded; }
  int GetLoadedCurrencyCount(ConsumableCurrencyTypes) const override { return 0; }
  int GetLoadedProductCount(const std::string& productId) const override;
  void WithdrawCurrency(ConsumableCurrencyTypes, int) override {}
  void WithdrawProduct(const std::string& productId, int count) override;

 private:
  bool IsFull() const { return *_fillState >= _maxCapacity; }
  void SetFill(int fill);

  std::string _productId;
  const ManufactureConverterLoadZoneData* _data = nullptr;
  const CommonProfile* _commonProfile = nullptr;
  OccupancyLock _occupied;
  Weak<SceneObject> _modelRoot;
  Property<int>* _fillState = nullptr;  // in the save section
  int _maxCapacity = 0;
  Signal _itemLoaded;
  Subscription _playerEntered;
};

}  // namespace Tidewell
