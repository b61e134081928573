#pragma once
#include "game/interactive/objects/PlaceCaption.h"

namespace Tidewell {

class FarmLevelsConfigProviderService;

// Names a garden zone after the crop that the farm's configuration gives it. Belongs on the zone's purchase area.
class GardenZoneCaption : public PlaceCaption {
 public:
  FIELDS(GardenZoneCaption) {
    f.Base<PlaceCaption>();
    FIELD(_namesByProduct).Tip("a crop that is not listed gets _name");
  }
  void Construct(FarmLevelsConfigProviderService& levelConfigs) { _levelConfigs = &levelConfigs; }

  std::string DisplayName() const override;
  std::string Icon() const override;

 private:
  // Empty if the zone is not configured.
  std::string ProductId() const;

  std::map<std::string, std::string> _namesByProduct;

  const FarmLevelsConfigProviderService* _levelConfigs = nullptr;
};

}  // namespace Tidewell
