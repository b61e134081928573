#pragma once
#include "framework/services/audio/AudioService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/foundation/saves/PlayerExpLevel.h"

namespace Tidewell {

class CurrencyProducerHexProfileData;
struct IHexCurrenciesIndicatorView;
struct IIncomeBonusProvider;
class MultipleHexCurrenciesIndicatorView;
class SingleHexCurrencyIndicatorView;

// What a production controller needs from its hex. Everything pointed to must live until the controller's Dispose().
struct HexCurrenciesProductionControllerCommonData {
  std::string AnalyticsId;
  Tidewell::CurrencyStorage* CurrencyStorage = nullptr;
  Zolt::Core::AudioService* AudioService = nullptr;
  const IIncomeBonusProvider* MonthlyCardManager = nullptr;  // null: no bonus
  const Tidewell::PlayerExpLevel* PlayerExpLevel = nullptr;
  CurrencyProducerHexProfileData* ProfileData = nullptr;
  const Property<bool>* CanWork = nullptr;
  float ProductionTimeSeconds = 0;
};

// Fills a hex's saved record with currency while the hex works, and pays it out.
struct IHexCurrenciesProductionController {
  virtual ~IHexCurrenciesProductionController() = default;
  // Credits the time since the saved start of production, then starts producing. The callback may be empty.
  virtual void Initialize(const HexCurrenciesProductionControllerCommonData& data,
                          std::function<void()> onWillCollectCurrencies) = 0;
  // Keeps the saved start time, so that the next Initialize() credits the time away.
  virtual void Dispose() = 0;
  // Does nothing while production runs, the hex is full, or it does not work.
  virtual void TryStartProduction() = 0;
  virtual bool CanCollectCurrencies() const = 0;
  virtual void CollectCurrencies() = 0;
};

// Produces one currency, one unit at a time, up to the capacity.
class SingleHexCurrencyProductionController : public Object, public IHexCurrenciesProductionController {
 public:
  // World position from which the map screen flies gains to its counters.
  static inline glm::vec3 LastCurrencyCollectedPosition{0};

  // A tap on the view collects.
  SingleHexCurrencyProductionController(ConsumableCurrencyTypes productionCurrencyType,
                                        SingleHexCurrencyIndicatorView& indicatorView);
  // For a view that is shared with other controllers. Its taps are not handled.
  SingleHexCurrencyProductionController(ConsumableCurrencyTypes productionCurrencyType,
                                        IHexCurrenciesIndicatorView& indicatorView);

  void Initialize(const HexCurrenciesProductionControllerCommonData& data,
                  std::function<void()> onWillCollectCurrencies) override;
  void Dispose() override;
  void TryStartProduction() override;
  bool CanCollectCurrencies() const override;
  void CollectCurrencies() override;

 private:
  int WaitingAmount() const;
  int Capacity() const;
  int Production() const;
  bool CanStartProduction() const;
  void CalculateOfflineProduction();
  void AddCurrencyToHexBalance(int units);
  void OnHexWorkStatusChanged(bool canWork);
  Task<> Produce();
  void UpdateIndicatorView();

  const ConsumableCurrencyTypes _productionCurrencyType;
  IHexCurrenciesIndicatorView& _indicatorView;
  HexCurrenciesProductionControllerCommonData _data;
  std::function<void()> _onWillCollectCurrencies;
  Subscription _workStatusSubscription;
  std::optional<CancellationSource> _productionCts;  // set until Produce() has ended, one update after a cancellation
};

// Produces several currencies behind one indicator; a tap collects all of them. They share the record's one start time,
// which the first currency consumes, so only that one is credited for the time away.
class MultipleHexCurrenciesProductionController : public Object, public IHexCurrenciesProductionController {
 public:
  MultipleHexCurrenciesProductionController(MultipleHexCurrenciesIndicatorView& indicatorView,
                                            const std::vector<ConsumableCurrencyTypes>& currencyTypes);

  void Initialize(const HexCurrenciesProductionControllerCommonData& data,
                  std::function<void()> onWillCollectCurrencies) override;
  void Dispose() override;
  void TryStartProduction() override;
  bool CanCollectCurrencies() const override;
  void CollectCurrencies() override;

 private:
  std::vector<Ref<SingleHexCurrencyProductionController>> _singleHexCurrencyProductionControllers;
  std::function<void()> _onWillCollectCurrencies;
};

}  // namespace Tidewell
