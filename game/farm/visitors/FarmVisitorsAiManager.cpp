#include "game/farm/visitors/FarmVisitorsAiManager.h"

#include "engine/core/Random.h"
#include "engine/core/ScopeExit.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/farm/animals/AnimalContainer.h"
#include "game/farm/animals/AnimalYardProductContainer.h"
#include "game/farm/galleries/FarmGalleryConfig.h"
#include "game/farm/galleries/Reservation.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/storage/StorageProviderHelper.h"
#include "game/farm/visitors/IFarmObjectsProvider.h"
#include "game/farm/visitors/VisitorHomeModel.h"

namespace Tidewell {
namespace {

// Null if none fits.
template <class T, class Fits>
Ref<T> PickRandom(std::vector<T*> candidates, Fits fits) {
  std::erase_if(candidates, [&](const T* candidate) { return !fits(*candidate); });
  return candidates.empty() ? nullptr : Ref<T>(Random::Pick(candidates));
}

}  // namespace

FarmVisitorsAiManager::FarmVisitorsAiManager(const IFarmObjectsProvider& farmObjectsProvider,
                                             const StorageProviderHelper& storageProviderHelper,
                                             const FarmVisitorsAiConfigData& configData)
    : _farmObjectsProvider(farmObjectsProvider),
      _storageProviderHelper(storageProviderHelper),
      _configData(configData) {}

Task<> FarmVisitorsAiManager::ManipulateVisitor(Ref<IHotelTouristsManipulator> originManipulator,
                                                Ref<VisitorHomeModel> visitorHomeModel, CancellationToken token) {
  const Visit visit{originManipulator, visitorHomeModel, visitorHomeModel->Visitor, token};
  const int actions = _configData.ActionsCount, tries = _configData.PerActionTriesCount;
  for (int action = 1; action <= actions; ++action) {
    for (int attempt = 1; attempt <= tries; ++attempt) {
      token.ThrowIfCancelled();
      if (co_await TryAnyAction(visit)) break;
      co_await originManipulator->TryReturnToHome(visitorHomeModel, token);
      if (action < actions || attempt < tries) co_await Seconds(WorkerIdleTimeout, token);
    }
  }
  co_await originManipulator->TryReturnToHome(visitorHomeModel, token);
  token.ThrowIfCancelled();
}

Task<bool> FarmVisitorsAiManager::TryAnyAction(Visit visit) {
  if (co_await TryCollectResourceFromAnimal(visit)) co_return true;
  if (co_await TryFillAnimalYardProductContainer(visit)) co_return true;
  if (co_await TrySeedOrHarvestFarmGarden(visit)) co_return true;
  co_return co_await TryWaterFarmGarden(visit);
}

Task<bool> FarmVisitorsAiManager::WalkTo(Visit visit, Ref<IWorkerInteractObject> place) {
  co_await visit.Hotel->TryGoToWork(visit.Model, visit.Token);
  visit.Token.ThrowIfCancelled();
  co_await visit.Visitor->MoveToInteractableObjectAsync(place, visit.Token);
  visit.Token.ThrowIfCancelled();
  co_return place->CanInteractWithWorker(*visit.Visitor);
}

Ref<ProductsStorage> FarmVisitorsAiManager::PickStorage(const std::string& productId,
                                                        const VisitorCharacter& visitor) const {
  return PickRandom(_storageProviderHelper.GetStorages(productId),
                    [&](const ProductsStorage& storage) { return storage.CanInteractWithWorker(visitor); });
}

// ---- jobs that need no product

template <class TPlace>
Task<bool> FarmVisitorsAiManager::TryWorkAtAny(Visit visit, std::vector<TPlace*> places) {
  const Ref<TPlace> place = PickRandom(
      std::move(places), [&](const TPlace& candidate) { return candidate.CanInteractWithWorker(*visit.Visitor); });
  if (!place) co_return false;
  const Reservation reservation(place, *visit.Visitor);
  if (!co_await WalkTo(visit, place)) co_return false;
  co_await place->InteractWithWorker(visit.Visitor, visit.Token);
  co_return true;
}

Task<bool> FarmVisitorsAiManager::TryCollectResourceFromAnimal(Visit visit) {
  return TryWorkAtAny(std::move(visit), _farmObjectsProvider.GetPurchasedAnimals());
}

Task<bool> FarmVisitorsAiManager::TrySeedOrHarvestFarmGarden(Visit visit) {
  return TryWorkAtAny(std::move(visit), _farmObjectsProvider.GetPurchasedGardens());
}

// ---- jobs that fetch a product

Task<bool> FarmVisitorsAiManager::TryFillAnimalYardProductContainer(Visit visit) {
  VisitorCharacter& visitor = *visit.Visitor;
  const auto trough = PickRandom(_farmObjectsProvider.GetPurchasedAnimalYardProductContainers(),
                                 [&](const auto& candidate) { return candidate.CanBeFilledWithProduct(visitor); });
  const auto storage = trough ? PickStorage(trough->ProductId(), visitor) : nullptr;
  if (!storage) co_return false;
  trough->MarkAsBusyByWorker(visitor);
  const ScopeExit release([&] { trough->MarkAsFreeFromWorker(visitor); });
  const bool isFilled = co_await FetchAndFill(visit, storage, trough);
  visitor.ProductsHolder().ClearProducts();
  co_return isFilled;
}

Task<bool> FarmVisitorsAiManager::FetchAndFill(Visit visit, Ref<ProductsStorage> storage,
                                               Ref<AnimalYardProductContainer> trough) {
  if (!co_await WalkTo(visit, storage)) co_return false;
  const int needed = trough->MaxCapacity() - trough->RxFillState();
  for (int taken = 0; taken < needed && storage->CanInteractWithWorker(*visit.Visitor); ++taken) {
    co_await storage->InteractWithWorker(visit.Visitor, visit.Token);
    visit.Token.ThrowIfCancelled();
  }
  if (!co_await WalkTo(visit, trough)) co_return false;
  while (trough->CanInteractWithWorker(*visit.Visitor)) {
    co_await trough->InteractWithWorker(visit.Visitor, visit.Token);
    visit.Token.ThrowIfCancelled();
  }
  co_return true;
}

Task<bool> FarmVisitorsAiManager::TryWaterFarmGarden(Visit visit) {
  VisitorCharacter& visitor = *visit.Visitor;
  const auto garden = PickRandom(_farmObjectsProvider.GetPurchasedGardens(),
                                 [&](const FarmGarden& candidate) { return candidate.CanBeFilledWithWater(visitor); });
  const auto storage = garden ? PickStorage(garden->WaterProductId(), visitor) : nullptr;
  if (!storage) co_return false;
  const Reservation reservation(garden, visitor);
  if (!co_await WalkTo(visit, storage)) co_return false;
  co_await storage->InteractWithWorker(visit.Visitor, visit.Token);
  if (!co_await WalkTo(visit, garden)) {
    visitor.ProductsHolder().ClearProducts();
    co_return false;
  }
  co_await garden->InteractWithWorker(visit.Visitor, visit.Token);
  co_return true;
}

}  // namespace Tidewell
