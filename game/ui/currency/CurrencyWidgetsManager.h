#pragma once
#include "game/Game.h"
#include "game/economy/currency/ResourceChangeInfo.h"

namespace Tidewell {

class CurrencyStorage;
struct ICurrencyWidget;
class WorldToUIConverter;

// Layout of simultaneous gains, which pause side by side at the screen centre.
struct CurrencyWidgetsManagerConfig {
  FIELDS(CurrencyWidgetsManagerConfig) {
    CONFIG_FIELD(FlyWidgetCellWidth).Range(0, 1080).Tip("canvas units");
    CONFIG_FIELD(FlyWidgetCellSpacing).Range(0, 1080).Tip("canvas units");
  }
  int FlyWidgetCellWidth = 240;
  int FlyWidgetCellSpacing = 20;
};

// Forwards balance changes to a module's currency widgets. If a currency has several widgets, only the most recently
// registered one animates. Widgets are not owned and must unregister.
class CurrencyWidgetsManager : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(const CurrencyWidgetsManagerConfig& config, CurrencyStorage& currencyStorage,
                 WorldToUIConverter& worldToUIConverter);
  void Initialize() override;
  void Dispose() override;

  // Sets the widget to the current balance immediately.
  void RegisterWidget(ICurrencyWidget& widget);
  void UnregisterWidget(ICurrencyWidget& widget);
  // Returns nullopt if no widget of that currency is registered.
  std::optional<glm::vec3> TryGetMostRecentWidgetFlyTargetPos(ConsumableCurrencyTypes type) const;

  // Suppresses the fly animation while the subscription is held, for callers that animate the gain themselves.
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
  std::map<ConsumableCurrencyTypes, std::vector<ICurrencyWidget*>> _activeWidgets;  // in order of registration
  Ref<FlyModeDisabler> _flyModeDisabler = New<FlyModeDisabler>();
  glm::vec3 _cachedMidScreenPos{0};
  float _cachedFlyWidgetCellSize = 0;
  std::vector<ResourceChangeInfo> _changes;  // not yet delivered
  std::int64_t _lastChangeFrame = 0;
  Subscription _currencyDisposable;
};

}  // namespace Tidewell
