/*
 * Runs the behaviour of an animal as coroutines: walking for a time, eating or drinking at a
 * trough, and offering a product for collection. Enter starts a task and forgets it, and the state
 * ends when its code calls ExitState. The states share the context, which gives them the body,
 * troughs, bubbles and storage. Moves return normally when cancelled, so the code checks the
 * lifecycle token after a move before it changes anything.
 */
#include "game/farm/animals/AnimalStates.h"

#include "framework/core/network/InternetTime.h"
#include "framework/core/util/CoreLogger.h"
#include "game/characters/animation/IInteractionsAnimationController.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/farm/animals/AnimalAnimationController.h"
#include "game/farm/animals/AnimalMoveableCharacter.h"
#include "game/farm/animals/AnimalYardProductContainer.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/ui/bubbles/BaseBubbleView.h"

namespace Tidewell {
namespace {

// Logs and returns an empty task instead of throwing. The states that use it also answer false
// from CanInteractWithCharacter, so a call here means that the caller didn't ask first.
Task<> RefuseInteraction(const char* tag) {
  CoreLogger::LogError(tag, "Cannot interact with worker in current state");
  return {};
}

}  // namespace

// ---- walking

Task<> AnimalWalkingState::InteractWithCharacter(Ref<BaseCharacterWithProductHolder>, CancellationToken) {
  return RefuseInteraction("AnimalWalkingState");
}

Task<> AnimalWalkingState::Walk(CancellationToken lifecycle) {
  // Without a saved date the walk starts now and lasts its full time. With a walk time of 60
  // seconds and a change 45 seconds ago, 15 remain. After 90 seconds the result is -30 and the
  // state exits without walking.
  DateTime start = Context().LastStateChangeDate().value_or(InternetTime::UtcNow());
  const double passed = InternetTime::TimeSince(start).TotalSeconds();
  const double remaining = Context().GetAnimalWalkTime() - passed;
  if (remaining > 0) {
    // A source of its own lets the endless walk be stopped when the time is up, while the
    // lifecycle token stays valid for the next state.
    CancellationSource walk(lifecycle);
    Context().RandomWalkByPathAsync(walk).Forget();
    co_await Seconds(remaining, lifecycle);
    walk.Cancel();
  } else if (Context().GetAnimalWalkTime() <= 0) {
    co_await NextFrame(lifecycle);  // a list of only such states would otherwise recurse without end
  }
  // A yard that is shutting down must not move its animal on to the next state.
  if (!lifecycle.IsCancelled()) ExitState();
}

// ---- eating and drinking

void AnimalEatingState::Enter() {
  BaseBubbleView& bubble = Context().RequireProductBubble();
  bubble.Owner().SetActive(true);
  bubble.SetIcon(GetProductContainer().ProductIcon(), false);
  bubble.SetText(std::to_string(Data().RequiredProductCount));
  Eat(Context().LifecycleToken()).Forget();
}

Task<> AnimalEatingState::InteractWithCharacter(Ref<BaseCharacterWithProductHolder>, CancellationToken) {
  return RefuseInteraction("AnimalEatingState");
}

// Asks the trough on behalf of this animal. The answer can change whenever the trough is filled,
// emptied, reserved or freed, so it holds only until the next such change.
bool AnimalEatingState::CanEat() const {
  const AnimalYardProductContainer& trough = GetProductContainer();
  return trough.CanRemoveProductByAnimal(Context().AnimalCharacter(), trough.ProductId(), Data().RequiredProductCount);
}

Task<> AnimalEatingState::WalkUntilContainerIsAvailable(CancellationToken lifecycle) {
  CancellationSource walk(lifecycle);
  Context().RandomWalkByPathAsync(walk).Forget();
  const auto toUnit = [](const auto&) { return Unit{}; };
  const AnimalYardProductContainer& trough = GetProductContainer();
  // Either a new fill level or a change of occupant can make the meal possible, so both are
  // watched. Their values are dropped to give the two streams one type, and CanEat reads the
  // trough again each time. For a meal of 3, a rise to 2 keeps the animal walking, and so does a
  // rise to 3 while another animal eats.
  const Stream<Unit> changes =
      trough.RxFillState().AsStream().Select(toUnit).Merge(trough.OccupiedByAnimalObservable().Select(toUnit));
  co_await changes.WaitFirst([this](Unit) { return CanEat(); }, lifecycle);
  walk.Cancel();
}

Task<> AnimalEatingState::Eat(CancellationToken lifecycle) {
  const Ref<AnimalYardProductContainer> trough(&GetProductContainer());
  const Ref<AnimalMoveableCharacter> animal(&Context().AnimalCharacter());
  // The wait resumes inside the trough's notification, so the trough is reserved before the next animal checks it.
  if (!CanEat()) co_await WalkUntilContainerIsAvailable(lifecycle);
  trough->MarkAsBusyByAnimal(*animal);

  co_await animal->MoveToProductContainerAsync(trough, lifecycle);
  // The move also returns when it is cancelled, so this stops the meal before the animation starts
  // and products are taken.
  lifecycle.ThrowIfCancelled();
  animal->AnimationController().StartEatingAnimation();
  co_await Seconds(Data().EatingTimeSeconds, lifecycle);
  animal->AnimationController().StopEatingAnimation();

  // Remove first, then free the trough, because freeing it wakes the waiting animals. With 5
  // products and meals of 3, the next animal then sees 2 and keeps waiting; in the other order it
  // would see 5 and reserve the trough.
  trough->RemoveProductByAnimal(*animal, trough->ProductId(), Data().RequiredProductCount);
  trough->MarkAsFreeFromAnimal(*animal);
  // Hidden before leaving, because a following eating or drinking state shows the same bubble
  // again.
  Context().RequireProductBubble().Owner().SetActive(false);
  ExitState();
}

// ---- collecting

void AnimalCollectResourceState::Enter() {
  Context().CollectResourceBubble().SetProgressBarActive(false);
  OfferProduct(Context().LifecycleToken()).Forget();
}

Task<> AnimalCollectResourceState::OfferProduct(CancellationToken lifecycle) {
  co_await Context().AnimalCharacter().MoveToInitialSpawnPointAsync(lifecycle);
  lifecycle.ThrowIfCancelled();
  // Collection opens only on arrival, so nobody can collect from an animal that is still walking
  // back.
  Context().EnableResourceCollection(Context().OutcomeStorage().ProductIcon());
  Context().AnimalCharacter().PlayVoice();
}

bool AnimalCollectResourceState::CanInteractWithCharacter(const BaseCharacterWithProductHolder& character) const {
  return character.ProductsHolder().ProductsCount() == 0 && Context().IsResourceCollectionAvailable();
}

Task<> AnimalCollectResourceState::InteractWithCharacter(Ref<BaseCharacterWithProductHolder> character,
                                                         CancellationToken token) {
  // The chosen data sets both the animation and how long the bubble takes to fill, so the player
  // and other characters can collect at different speeds.
  const auto& interaction = dynamic_cast<PlayerCharacter*>(character.Get()) ? Data().PlayerInteractionAnimationData
                                                                            : Data().NpcInteractionAnimationData;
  const CancellationToken lifecycle = Context().LifecycleToken();
  const Ref<BaseBubbleView> bubble(&Context().CollectResourceBubble());
  bubble->SetProgressBarActive(true);
  bubble->SetProgress(0);
  co_await WhenAll(bubble->FillStatusBubbleAsync(interaction.GetTotalInteractionTimeSeconds(), token),
                   character->InteractionsAnimationController().PlayFixedTimeInteraction(interaction, token));
  // The order of the two checks matters. When the yard is ending, the bubble is left alone. When
  // only the interaction was cancelled, the bar is hidden and the state stays, so the product can
  // still be collected.
  if (lifecycle.IsCancelled()) co_return;
  bubble->SetProgressBarActive(false);
  if (token.IsCancelled()) co_return;

  // AddProductAsync counts the product before its animation ends. Leave the state in the same frame, or a save made
  // during the animation would hold the product both at the animal and in the storage. The animation cannot use
  // `token`, which DisableResourceCollection cancels.
  AnimalMoveableCharacter& animal = Context().AnimalCharacter();
  ProductsStorage& storage = Context().OutcomeStorage();
  storage.AddProductAsync(storage.ProductId(), 1, animal.CurrentPosition(), lifecycle).Forget();
  animal.PlayVoice();
  Context().DisableResourceCollection();
  ExitState();
}

}  // namespace Tidewell
