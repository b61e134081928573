#pragma once
#include "game/Game.h"
#include "game/economy/currency/ResourceChangeInfo.h"

namespace Tidewell {

class CurrencyStorage;
class CurrencyWidgetsManagerConfig;
struct ICurrencyWidget;
class WorldToUIConverter;

// Tells the counters of a module what happens to the player's money. Of several counters for one currency the newest,
// which lies before the others, makes a show of it.
class CurrencyWidgetsManager : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(const CurrencyWidgetsManagerConfig& config, CurrencyStorage& currencyStorage,
                 WorldToUIConverter& worldToUIConverter);
  void Initialize() override;
  void Dispose() override;

  // It shows the balance at once.
  void RegisterWidget(ICurrencyWidget& widget);
  void UnregisterWidget(ICurrencyWidget& widget);
  // Nothing if no counter of that currency is there.
  std::optional<glm::vec3> TryGetMostRecentWidgetFlyTargetPos(ConsumableCurrencyTypes type) const;

  // What is gained while somebody holds one of these doesn't fly: the one who gives it has a show of his own.
  [[nodiscard]] Subscription DisableFlyMode() { return _flyModeDisabler->NewDisable(); }

 private:
  class FlyModeDisabler : public Object {
   public:
    bool IsFlyModeEnabled() const { return _flyModeDisabledCounter == 0; }
    Subscription NewDisable();

   private:
    Task<> Release();
    int _flyModeDisabledCounter = 0;
  };

  void CacheFlyWidgetValues();
  Task<> DeliverWhenQuiet();
  void OnCurrencyValuesChanged(const std::vector<ResourceChangeInfo>& changes);
  void UpdateCurrencyWidget(const ResourceChangeInfo& info, std::size_t changesCount, std::size_t index);
  glm::vec3 GetFlyWidgetMidScreenCellPosition(std::size_t changesCount, std::size_t index, float scale) const;

  const CurrencyWidgetsManagerConfig* _config = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  WorldToUIConverter* _worldToUIConverter = nullptr;
  std::map<ConsumableCurrencyTypes, std::vector<ICurrencyWidget*>> _activeWidgets;  // the newest last
  Ref<FlyModeDisabler> _flyModeDisabler = New<FlyModeDisabler>();
  glm::vec3 _cachedMidScreenPos{0};
  float _cachedFlyWidgetCellSize = 0;
  std::vector<ResourceChangeInfo> _changes;  // not yet told
  std::int64_t _lastChangeFrame = 0;
  Subscription _currencyDisposable;
};

}  // namespace Tidewell
