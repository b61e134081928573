#pragma once
#include "game/Game.h"

namespace Tidewell {

// What the upgrade popup shows of a hex.
class UpgradableHexPreviewData {
 public:
  FIELDS(UpgradableHexPreviewData);
  const std::string& Title() const { return _title; }
  const std::string& Icon() const { return _icon; }

 private:
  std::string _title;
  std::string _icon;
};

}  // namespace Tidewell
