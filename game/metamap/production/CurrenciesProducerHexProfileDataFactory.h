#pragma once
#include "game/Game.h"
#include "game/foundation/ids/HexType.h"

namespace Tidewell {

class CurrenciesProducerHexUpgradesConfig;
class CurrencyProducerHexProfileData;
class MetaMapProgressProfile;

// Finds or creates the saved records of producing hexes.
class CurrenciesProducerHexProfileDataFactory : public Object {
 public:
  void Construct(MetaMapProgressProfile& progressProfile) { _progressProfile = &progressProfile; }

  // Missing records up to `uniqueIndex` are created from the config, each with its own coefficient; existing ones are
  // returned as saved. Logs an error and returns null unless `hexType` is Mall or Shop and the index is valid.
  CurrencyProducerHexProfileData* GetCurrenciesProducerHexProfileData(const CurrenciesProducerHexUpgradesConfig& config,
                                                                      HexType hexType, int uniqueIndex);

 private:
  MetaMapProgressProfile* _progressProfile = nullptr;
};

}  // namespace Tidewell
