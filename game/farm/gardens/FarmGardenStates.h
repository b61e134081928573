#pragma once
#include "game/farm/gardens/FarmGardenStatesData.h"
#include "game/farm/gardens/IFarmGardenStatesContext.h"
#include "game/farm/states/BaseState.h"

namespace Zolt::Core {
class AudioService;
}

// The states of a FarmGarden. Interactions return normally when cancelled and then leave the state unchanged.
namespace Tidewell {

// Shows the state's model and bubble icon, and resets the bubble's progress.
void ShowFarmGardenState(IFarmGardenStatesContext& garden, const BaseFarmGardenStateData& state);

template <class TData>
class BaseFarmGardenState : public BaseState<IFarmGardenStatesContext, TData> {
 public:
  void Construct(AudioService* audioService) { _audioService = audioService; }
  void Enter() override { ShowFarmGardenState(this->Context(), this->Data()); }

 protected:
  // True if the interaction was cancelled or the gallery was disposed.
  bool IsOver(const CancellationToken& token) const {
    return token.IsCancelled() || this->Context().LifecycleToken().IsCancelled();
  }
  AudioService* _audioService = nullptr;
};

class FarmGardenSeedState : public BaseFarmGardenState<FarmGardenSeedStateData> {
 public:
  void Enter() override;
  bool CanInteractWithCharacter(const BaseCharacterWithProductHolder& character) const override;
  Task<> InteractWithCharacter(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;
};

class FarmGardenWaterState : public BaseFarmGardenState<FarmGardenWaterStateData> {
 public:
  void Enter() override;
  bool CanBeFilledWithWater() const { return true; }
  bool CanInteractWithCharacter(const BaseCharacterWithProductHolder& character) const override;
  Task<> InteractWithCharacter(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;
};

class FarmGardenGrowthState : public BaseFarmGardenState<FarmGardenGrowthStateData> {
 public:
  void Enter() override;
  bool CanInteractWithCharacter(const BaseCharacterWithProductHolder& character) const override;
  Task<> InteractWithCharacter(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;

 private:
  Task<> Grow(CancellationToken lifecycle);
  // Shows YoungMesh for `seconds`, then StateMesh.
  Task<> ShowGrownUp(double seconds, CancellationToken lifecycle);
};

class FarmGardenHarvestState : public BaseFarmGardenState<FarmGardenHarvestStateData> {
 public:
  void Enter() override;
  bool CanInteractWithCharacter(const BaseCharacterWithProductHolder& character) const override;
  Task<> InteractWithCharacter(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;
};

}  // namespace Tidewell
