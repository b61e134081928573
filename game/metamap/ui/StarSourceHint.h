#pragma once
#include "game/Game.h"

namespace Engine {
class Label;
}

namespace Zolt::Core {
class CommonProfile;
}

namespace Tidewell {

class ActivitiesProfile;
struct MapActivitiesConfig;

// Tells what earns Meta at the moment: the repair of a broken hex, else the finished farms, else later repairs.
class StarSourceHint : public Component {
 public:
  DECLARE_FIELDS(StarSourceHint);
  void Construct(const MapActivitiesConfig& config, const CommonProfile& commonProfile,
                 const ActivitiesProfile& activitiesProfile);
  void Started() override;

 private:
  const std::string& CurrentText() const;

  Link<Label> _label;
  std::string _repairText, _finishedFarmsText, _laterRepairsText;
  const MapActivitiesConfig* _config = nullptr;
  const CommonProfile* _commonProfile = nullptr;
  const ActivitiesProfile* _activitiesProfile = nullptr;
  Subscription _breakdownChanged;
};

}  // namespace Tidewell
