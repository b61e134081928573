#pragma once
#include "game/Game.h"

namespace Tidewell {

struct ConverterPendingModificationProfileData;
struct IProductRecipe;
struct IProductsConverterAnimationController;
struct IProductsConverterLoadZone;
struct IProductsConverterOutcomeZone;
struct IProductsConverterStatsProvider;
struct IRequireProductIndicatorView;

// The conversion loop of every timed converter: withdraws a recipe's inputs from the load zone, waits one production
// time (scaled game time), adds the outcome to the outcome zone, and repeats while it can. The start of the running
// conversion is kept in a save record, from which the next Initialize catches up in whole production times. A
// conversion that was not finished by then is dropped, and its inputs stay consumed.
// Initialize and Dispose it once each. The collaborators must stay alive until Dispose.
class ProductsConverterStrategy : public Object, public IDisposable {
 public:
  // An empty `startConversionCondition` always holds; `requireProductIndicatorView` may be null.
  void Initialize(const IProductRecipe& recipe, ConverterPendingModificationProfileData& pendingModification,
                  const IProductsConverterStatsProvider& statsProvider, IProductsConverterLoadZone& loadZone,
                  IProductsConverterOutcomeZone& outcomeZone,
                  IProductsConverterAnimationController& animationController, bool shouldCalculateOfflineConversion,
                  std::function<bool()> startConversionCondition,
                  IRequireProductIndicatorView* requireProductIndicatorView, glm::vec3 productFlyOrigin);
  // Cancels a running conversion without an outcome and leaves its start in the save record.
  void Dispose() override;

  // Runs the loop. Completes at once if it is already running or no conversion is possible, so it is safe at any time.
  Task<> TryStartConversionAsync();
  const Property<bool>& IsConversionInProcess() const { return _isConversionInProcess; }

  // True if `loadZone` holds the recipe's inputs. Shows the first missing product on `indicator`, which may be null.
  static bool HasEnoughItemsForProduction(const IProductRecipe& recipe, const IProductsConverterLoadZone& loadZone,
                                          IRequireProductIndicatorView* indicator);
  static void WithdrawRecipeRequiredItems(const IProductRecipe& recipe, IProductsConverterLoadZone& loadZone);

 private:
  void OnItemLoadedIntoLoadZone() { TryStartConversionAsync().Forget(); }
  void OnOutcomeProductCollectedByWorker() { TryStartConversionAsync().Forget(); }
  Task<> Convert(CancellationToken token);
  void CalculateOfflineConversion();
  bool HasInputs() { return HasEnoughItemsForProduction(*_recipe, *_loadZone, _requireProductIndicatorView); }
  bool HasRoomForOutcome() const;
  bool CanMakeConversion();

  const IProductRecipe* _recipe = nullptr;
  ConverterPendingModificationProfileData* _pendingModification = nullptr;
  const IProductsConverterStatsProvider* _statsProvider = nullptr;
  IProductsConverterLoadZone* _loadZone = nullptr;
  IProductsConverterOutcomeZone* _outcomeZone = nullptr;
  IProductsConverterAnimationController* _animationController = nullptr;
  IRequireProductIndicatorView* _requireProductIndicatorView = nullptr;
  glm::vec3 _productFlyOrigin{0};
  std::function<bool()> _startConversionCondition;
  CancellationSource _lifeCycleCts;
  Property<bool> _isConversionInProcess;
  Subscriptions _zoneSubscriptions;
};

}  // namespace Tidewell
