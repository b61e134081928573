#pragma once
#include "game/farm/gardens/FarmGardenStatesData.h"
#include "game/farm/gardens/IFarmGardenStatesContext.h"
#include "game/farm/states/BaseState.h"

namespace Zolt::Core {
class AudioService;
}

// The phases of a plot at work. The bubble over it always says what it waits for.
namespace Tidewell {

// The look of the plot, and the bubble with the icon, without any progress.
void ShowFarmGardenState(IFarmGardenStatesContext& garden, const BaseFarmGardenStateData& state);

template <class TData>
class BaseFarmGardenState : public BaseState<IFarmGardenStatesContext, TData> {
 public:
  void Construct(AudioService* audioService) { _audioService = audioService; }
  void Enter() override { ShowFarmGardenState(this->Context(), this->Data()); }

 protected:
  // Whoever worked has left, or the farm has closed meanwhile.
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
  // Young plants look different for the first half of the time.
  Task<> ShowGrownUp(double seconds, CancellationToken lifecycle);
};

class FarmGardenHarvestState : public BaseFarmGardenState<FarmGardenHarvestStateData> {
 public:
  void Enter() override;
  bool CanInteractWithCharacter(const BaseCharacterWithProductHolder& character) const override;
  Task<> InteractWithCharacter(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;
};

}  // namespace Tidewell
