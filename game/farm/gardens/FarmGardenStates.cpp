#include "game/farm/gardens/FarmGardenStates.h"

#include "engine/motion/ModelView.h"
#include "framework/core/network/InternetTime.h"
#include "framework/services/audio/AudioService.h"
#include "game/characters/animation/IInteractionsAnimationController.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/farm/level/FarmSounds.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/ui/bubbles/BaseBubbleView.h"

namespace Tidewell {
namespace {

bool IsPlayer(const BaseCharacterWithProductHolder& character) {
  return dynamic_cast<const PlayerCharacter*>(&character) != nullptr;
}

bool HasEmptyHands(const BaseCharacterWithProductHolder& character) {
  return character.ProductsHolder().ProductsCount() == 0;
}

// Only the player's work is audible: NPCs work all over the farm and would be too noisy.
void PlayFor(const BaseCharacterWithProductHolder& character, FarmSounds sound, AudioService* audioService) {
  if (audioService && IsPlayer(character)) audioService->PlaySound(sound);
}

// Plays the work animation while the bubble fills. The player takes the animation's time, NPCs take
// FarmGardenInteractionTime. Returns normally if `token` is cancelled.
Task<> WorkAt(Ref<IFarmGardenStatesContext> garden, Ref<BaseCharacterWithProductHolder> character,
              const SimpleCharacterFixedTimeInteractionData* player,
              const PartialCharacterInteractionAnimationClipData* others, CancellationToken token) {
  const RuntimeCharacterFixedTimeInteractionData runtime(
      *others, garden->GetStatValue(GalleryUpgradeType::FarmGardenInteractionTime), false);
  const ICharacterFixedTimeInteractionData* interaction = &runtime;
  if (IsPlayer(*character)) interaction = player;
  garden->BubbleView().SetProgressBarActive(true);
  co_await WhenAll(garden->BubbleView().FillStatusBubbleAsync(interaction->GetTotalInteractionTimeSeconds(), token),
                   character->InteractionsAnimationController().PlayFixedTimeInteraction(*interaction, token));
}

}  // namespace

void ShowFarmGardenState(IFarmGardenStatesContext& garden, const BaseFarmGardenStateData& state) {
  garden.MeshFilter().SetModel(state.StateMesh());
  garden.BubbleView().SetIcon(state.StateIcon(), true);
  garden.BubbleView().SetText("");
  garden.BubbleView().SetProgress(0);
}

// ---- seed

void FarmGardenSeedState::Enter() {
  BaseFarmGardenState::Enter();
  Context().BubbleView().SetProgressBarActive(false);
  Context().BubbleView().SetBackgroundDefaultImage();
}

bool FarmGardenSeedState::CanInteractWithCharacter(const BaseCharacterWithProductHolder& character) const {
  return HasEmptyHands(character);
}

Task<> FarmGardenSeedState::InteractWithCharacter(Ref<BaseCharacterWithProductHolder> character,
                                                  CancellationToken token) {
  PlayFor(*character, FarmSounds::Sow, _audioService);
  co_await WorkAt(&Context(), character, &Data().PlayerSeedInteractionData, &Data().NpcSeedInteractionData, token);
  if (Context().LifecycleToken().IsCancelled()) co_return;
  Context().BubbleView().SetProgressBarActive(false);
  if (!token.IsCancelled()) ExitState();
}

// ---- water

void FarmGardenWaterState::Enter() {
  BaseFarmGardenState::Enter();
  Context().BubbleView().SetIcon(Data().StateIcon(), false);
  Context().BubbleView().SetProgressBarActive(false);
}

bool FarmGardenWaterState::CanInteractWithCharacter(const BaseCharacterWithProductHolder& character) const {
  return character.ProductsHolder().HasProduct(Context().WaterProductId());
}

Task<> FarmGardenWaterState::InteractWithCharacter(Ref<BaseCharacterWithProductHolder> character,
                                                   CancellationToken token) {
  BaseProductsHolder& hands = character->ProductsHolder();
  const std::string water = Context().WaterProductId();
  bool hasPoured = false;
  PlayFor(*character, FarmSounds::Splash, _audioService);
  if (IsPlayer(*character)) {
    // The product is removed at once, so it is spent even if the player leaves during the animation.
    auto filling = Context().BubbleView().FillStatusBubbleAsync(hands.ProductAnimDuration(), token);
    hasPoured = co_await hands.RemoveProductAsync(water, Context().GardenWaterPoint(), token);
    co_await std::move(filling);
  } else {
    Context().BubbleView().SetProgressBarActive(true);
    co_await Context().BubbleView().FillStatusBubbleAsync(
        Context().GetStatValue(GalleryUpgradeType::FarmGardenInteractionTime), token);
    if (IsOver(token)) co_return;
    hasPoured = co_await hands.RemoveProductAsync(water, Context().GardenWaterPoint(), token);
  }
  if (hasPoured && !IsOver(token)) ExitState();
}

// ---- growth

void FarmGardenGrowthState::Enter() {
  BaseFarmGardenState::Enter();
  Context().BubbleView().SetProgressBarActive(true);
  Grow(Context().LifecycleToken()).Forget();
}

bool FarmGardenGrowthState::CanInteractWithCharacter(const BaseCharacterWithProductHolder&) const { return false; }

Task<> FarmGardenGrowthState::InteractWithCharacter(Ref<BaseCharacterWithProductHolder>, CancellationToken) {
  CoreLogger::LogError("FarmGardenGrowthState", "Cannot interact with worker in current state");
  return {};
}

Task<> FarmGardenGrowthState::Grow(CancellationToken lifecycle) {
  DateTime start = Context().LastStateChangeDate().value_or(InternetTime::UtcNow());
  const double passed = InternetTime::TimeSince(start).TotalSeconds();
  const double whole = Context().GetStatValue(GalleryUpgradeType::FarmGardenGrowthTime);
  const double remaining = whole - passed;
  if (remaining > whole / 2) ShowGrownUp(remaining - whole / 2, lifecycle).Forget();
  if (remaining > 0) co_await Context().BubbleView().FillStatusBubbleAsync(static_cast<float>(remaining), lifecycle);
  if (!lifecycle.IsCancelled()) ExitState();
}

Task<> FarmGardenGrowthState::ShowGrownUp(double seconds, CancellationToken lifecycle) {
  if (Data().YoungMesh.empty()) co_return;
  Context().MeshFilter().SetModel(Data().YoungMesh);
  co_await Seconds(seconds, lifecycle);
  Context().MeshFilter().SetModel(Data().StateMesh());
}

// ---- harvest

void FarmGardenHarvestState::Enter() {
  BaseFarmGardenState::Enter();
  Context().BubbleView().SetIcon(Data().StateIcon(), false);
  Context().BubbleView().SetBackgroundReadyImage();
  Context().BubbleView().SetProgressBarActive(false);
}

bool FarmGardenHarvestState::CanInteractWithCharacter(const BaseCharacterWithProductHolder& character) const {
  return HasEmptyHands(character);
}

Task<> FarmGardenHarvestState::InteractWithCharacter(Ref<BaseCharacterWithProductHolder> character,
                                                     CancellationToken token) {
  PlayFor(*character, FarmSounds::Pluck, _audioService);
  co_await WorkAt(&Context(), character, &Data().PlayerHarvestInteractionData, &Data().NpcHarvestInteractionData,
                  token);
  if (IsOver(token)) co_return;
  // AddProductAsync counts the crop before its animation ends. Leave the state in the same frame, or a save made during
  // the animation would hold the crop both in the garden and in the storage.
  auto flight = Context().OutcomeStorage().AddProductAsync(Context().GardenProductId(), 1,
                                                           Context().MeshFilter().Owner().Position(), token);
  ExitState();
  co_await std::move(flight);
}

}  // namespace Tidewell
