#pragma once
#include "game/farm/visitors/IFarmTouristsManipulator.h"

namespace Tidewell {

class AnimalYardProductContainer;
struct FarmVisitorsAiConfigData;
struct IFarmObjectsProvider;
struct IWorkerInteractObject;
class ProductsStorage;
class StorageProviderHelper;
class VisitorCharacter;

// Gives hotel visitors jobs on the farm: collecting from an animal, filling a trough, seeding or harvesting, and
// watering, in that order of preference. Keeps no state between visits. The constructor's arguments must outlive it.
class FarmVisitorsAiManager : public Object, public IFarmTouristsManipulator {
 public:
  FarmVisitorsAiManager(const IFarmObjectsProvider& farmObjectsProvider,
                        const StorageProviderHelper& storageProviderHelper, const FarmVisitorsAiConfigData& configData);

  // Does at most ActionsCount jobs and ends with the visitor at home. If cancelled, throws Cancelled and leaves the
  // visitor where it stands.
  Task<> ManipulateVisitor(Ref<IHotelTouristsManipulator> originManipulator, Ref<VisitorHomeModel> visitorHomeModel,
                           CancellationToken token) override;

 private:
  struct Visit {
    Ref<IHotelTouristsManipulator> Hotel;
    Ref<VisitorHomeModel> Model;
    Ref<VisitorCharacter> Visitor;
    CancellationToken Token;
  };

  // Each attempt returns true if the job was done.
  Task<bool> TryAnyAction(Visit visit);
  Task<bool> TryCollectResourceFromAnimal(Visit visit);
  Task<bool> TryFillAnimalYardProductContainer(Visit visit);
  Task<bool> TrySeedOrHarvestFarmGarden(Visit visit);
  Task<bool> TryWaterFarmGarden(Visit visit);

  // Reserves a random one of the `places` that accept the visitor, and does one step there.
  template <class TPlace>
  Task<bool> TryWorkAtAny(Visit visit, std::vector<TPlace*> places);
  Task<bool> FetchAndFill(Visit visit, Ref<ProductsStorage> storage, Ref<AnimalYardProductContainer> trough);
  // Leaves the home if necessary and walks to `place`. Returns whether it still accepts the visitor.
  Task<bool> WalkTo(Visit visit, Ref<IWorkerInteractObject> place);
  // A random storage from which the visitor can take the product now, or null.
  Ref<ProductsStorage> PickStorage(const std::string& productId, const VisitorCharacter& visitor) const;

  static constexpr double WorkerIdleTimeout = 1;  // seconds

  const IFarmObjectsProvider& _farmObjectsProvider;
  const StorageProviderHelper& _storageProviderHelper;
  const FarmVisitorsAiConfigData& _configData;
};

}  // namespace Tidewell
