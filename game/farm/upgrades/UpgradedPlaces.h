#pragma once
#include <span>

#include "engine/core/Rounding.h"
#include "framework/core/util/CoreLogger.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"

namespace Tidewell {

// The places of one building, of which an upgrade says how many are in use: plots, animal slots, converters. All are
// inactive at first, and are started in list order as the upgrade's value rises. Dispose disposes the started ones.
template <class TPlace>
class UpgradedPlaces {
 public:
  struct Kind {
    GalleryUpgradeType CountType;
    const char* LogTag;
    const char* NoLevelError;
    const char* TooFewError;  // {0}: the building, {1}: its places, {2}: the upgrade's value
  };
  // Activates and initializes a place. Numbers count from 1. After a failure (false), the place is tried again when the
  // level changes.
  using Start = std::function<bool(TPlace& place, std::size_t number)>;

  // Starts the places of the current level. `upgrades` must outlive Dispose.
  UpgradedPlaces(const Kind& kind, const GalleryUpgradesManager& upgrades, std::vector<TPlace*> places, Start start)
      : _kind(kind), _upgrades(upgrades), _places(std::move(places)), _start(std::move(start)) {
    for (TPlace* place : _places) place->Owner().SetActive(false);
    if (const Property<int>* level = upgrades.TryGetRxProgressValueFor(kind.CountType))
      _levelChanged = level->Subscribe([this](int now) { OnLevelChanged(now); });
    else
      CoreLogger::LogError(kind.LogTag, kind.NoLevelError);
  }
  void Dispose() {
    _levelChanged.Dispose();
    for (TPlace* place : Active()) place->Dispose();
  }

  std::span<TPlace* const> Active() const { return {_places.data(), _activeCount}; }

 private:
  void OnLevelChanged(int level) {
    const int value = Round::Truncate(_upgrades.GetStatValue(_kind.CountType, level));
    const auto wanted = static_cast<std::size_t>(std::max(value, 0));
    if (wanted > _places.size())
      CoreLogger::LogError(_kind.LogTag, Format(_kind.TooFewError, _upgrades.GalleryId(), _places.size(), wanted));
    while (_activeCount < std::min(wanted, _places.size())) {
      TPlace& place = *_places[_activeCount++];
      if (_start(place, _activeCount)) continue;
      --_activeCount;
      return;
    }
  }

  const Kind _kind;
  const GalleryUpgradesManager& _upgrades;
  std::vector<TPlace*> _places;
  Start _start;
  std::size_t _activeCount = 0;
  Subscription _levelChanged;
};

}  // namespace Tidewell
