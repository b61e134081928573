/*
 * Carries balance changes from the storage to the widgets on screen. Changes are collected in
 * `_changes`, and the first of a batch starts a task that waits for a quiet frame and then hands
 * over the whole batch. For each change, the newest widget of that currency gets the old and new
 * values to animate, while the older ones are set at once. Fly mode can be switched off for a
 * while through counted subscriptions.
 */
#include "game/ui/currency/CurrencyWidgetsManager.h"

#include "framework/core/util/CoreLogger.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/ui/currency/ICurrencyWidget.h"

namespace Tidewell {

// Keeps pointers to all three, so they must outlive the manager.
void CurrencyWidgetsManager::Construct(const CurrencyWidgetsManagerConfig& config, CurrencyStorage& currencyStorage,
                                       WorldToUIConverter& worldToUIConverter) {
  _config = &config;
  _currencyStorage = &currencyStorage;
  _worldToUIConverter = &worldToUIConverter;
}

void CurrencyWidgetsManager::Initialize() {
  _currencyDisposable = _currencyStorage->RxCurrencyValueChanged().Subscribe([this](const ResourceChangeInfo& change) {
    // An empty list means that no delivery is waiting; starting one for each change would deliver
    // in pieces.
    const bool isFirst = _changes.empty();
    _changes.push_back(change);
    _lastChangeFrame = Time::Frame();
    if (isFirst) DeliverWhenQuiet().Forget();
  });
}

void CurrencyWidgetsManager::Dispose() {
  // With the widgets gone, a batch that is still waiting finds none to update.
  _activeWidgets.clear();
  _currencyDisposable.Dispose();
}

void CurrencyWidgetsManager::CacheFlyWidgetValues() {
  _cachedMidScreenPos = _worldToUIConverter->ViewportToUIPosition({0.5f, 0.5f});
  // Width plus spacing is the step between neighbours: 100 + 20 at a canvas scale of 2 gives 240.
  _cachedFlyWidgetCellSize = _worldToUIConverter->UiCanvasScaleFactor() *
                             static_cast<float>(_config->FlyWidgetCellWidth + _config->FlyWidgetCellSpacing);
}

// ---- widgets

void CurrencyWidgetsManager::RegisterWidget(ICurrencyWidget& widget) {
  // The order of registration matters: the last widget of a type is the one that animates and the
  // target of flights.
  _activeWidgets[widget.Type()].push_back(&widget);
  widget.UpdateValueImmediate(_currencyStorage->GetCurrencyValue(widget.Type()));
}

void CurrencyWidgetsManager::UnregisterWidget(ICurrencyWidget& widget) {
  const auto widgets = _activeWidgets.find(widget.Type());
  // The entry stays when its last widget leaves, so this catches a type that was never registered,
  // or one cleared by Dispose.
  if (widgets == _activeWidgets.end()) {
    CoreLogger::LogError("CurrencyWidgetsManager",
                         Format("Cannot unregister widget. {0} type is not present in a dictionary!", widget.Type()));
    return;
  }
  auto& ofType = widgets->second;
  if (const auto place = std::find(ofType.begin(), ofType.end(), &widget); place != ofType.end()) ofType.erase(place);
}

std::optional<glm::vec3> CurrencyWidgetsManager::TryGetMostRecentWidgetFlyTargetPos(
    ConsumableCurrencyTypes type) const {
  const auto widgets = _activeWidgets.find(type);
  if (widgets == _activeWidgets.end() || widgets->second.empty()) return {};
  return widgets->second.back()->FlyTargetPos();
}

// ---- changes

// Batches changes until a frame passes without a new one, so that simultaneous gains fly side by side.
Task<> CurrencyWidgetsManager::DeliverWhenQuiet() {
  // A change in frame 10 is delivered in frame 11, unless another has already come in frame 11;
  // then the wait goes on to 12.
  do co_await NextFrame();
  while (_lastChangeFrame == Time::Frame());
  // The list is emptied before the widgets are called, so a change made during delivery starts a
  // new batch.
  OnCurrencyValuesChanged(std::exchange(_changes, {}));
}

void CurrencyWidgetsManager::OnCurrencyValuesChanged(const std::vector<ResourceChangeInfo>& changes) {
  CacheFlyWidgetValues();  // the window may have been resized since the last batch
  for (std::size_t i = 0; i < changes.size(); ++i) UpdateCurrencyWidget(changes[i], changes.size(), i);
}

void CurrencyWidgetsManager::UpdateCurrencyWidget(const ResourceChangeInfo& info, std::size_t changesCount,
                                                  std::size_t index) {
  const auto widgets = _activeWidgets.find(info.Type());
  if (widgets == _activeWidgets.end() || widgets->second.empty()) return;
  ICurrencyWidget& newest = *widgets->second.back();
  for (ICurrencyWidget* widget : widgets->second) {
    if (widget != &newest) widget->UpdateValueImmediate(info.NewValue());
  }
  newest.UpdateValue(info.OldValue(), info.NewValue(),
                     GetFlyWidgetMidScreenCellPosition(changesCount, index, newest.OnScreenCenterScaleWhenFlying()),
                     _flyModeDisabler->IsFlyModeEnabled());
}

glm::vec3 CurrencyWidgetsManager::GetFlyWidgetMidScreenCellPosition(std::size_t changesCount, std::size_t index,
                                                                    float scale) const {
  // Centres the row on the screen: three changes get -1, 0 and 1 cells, two get -0.5 and 0.5. The
  // count is at least 1, as it comes from the loop over the batch.
  const float cellsFromMiddle = static_cast<float>(index) - static_cast<float>(changesCount - 1) * 0.5f;
  return _cachedMidScreenPos + glm::vec3(cellsFromMiddle * _cachedFlyWidgetCellSize * scale, 0, 0);
}

// ---- fly mode

Subscription CurrencyWidgetsManager::FlyModeDisabler::NewDisable() {
  // A counter instead of a flag, so that overlapping holders each keep fly mode off until their
  // own release.
  ++_flyModeDisabledCounter;
  return Subscription([disabler = Ref<FlyModeDisabler>(this)] { disabler->Release().Forget(); });
}

// Changes are delivered a frame late, so fly mode must stay disabled until the last ones have arrived.
Task<> CurrencyWidgetsManager::FlyModeDisabler::Release() {
  co_await Frames(2);
  // Lets the updates of that last frame run first, so that a batch delivered in it still sees fly
  // mode disabled.
  co_await EndOfUpdate();
  --_flyModeDisabledCounter;
}

}  // namespace Tidewell
