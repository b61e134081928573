/*
 * Gives each of the three boost types its popup; the shared base class does the work, and only the
 * money popup changes the number shown.
 */
#pragma once
#include "game/economy/boosts/BaseBuffPopup.h"

namespace Tidewell {

class SpeedBuffPopup : public BaseBuffPopup {
 public:
  FIELDS(SpeedBuffPopup) { f.Base<BaseBuffPopup>(); }
  // The name of this type is the key under which watched advertisements are counted, so no two
  // popups may share one.
  Tidewell::BuffType BuffType() const override { return Tidewell::BuffType::Speed; }
};

class CapacityBuffPopup : public BaseBuffPopup {
 public:
  FIELDS(CapacityBuffPopup) { f.Base<BaseBuffPopup>(); }
  Tidewell::BuffType BuffType() const override { return Tidewell::BuffType::Capacity; }
};

// Shows the prize in place of a percentage.
class MoneyBuffPopup : public BaseBuffPopup {
 public:
  FIELDS(MoneyBuffPopup) { f.Base<BaseBuffPopup>(); }
  Tidewell::BuffType BuffType() const override { return Tidewell::BuffType::Money; }
  // Call before Initialize.
  void SetGoldCount(int goldCount) { _goldCount = goldCount; }

 protected:
  // Initialize reads this once for the text. A count of 250 is shown as 250, without the
  // conversion to percent.
  int GetBuffPower() const override { return _goldCount; }

 private:
  int _goldCount = 0;
};

}  // namespace Tidewell
