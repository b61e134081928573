#pragma once
#include "game/Game.h"

namespace Tidewell {

class GameConditionsController;
class PlayerProgressProfile;
class PurchasableObjectConfigModel;

// Knows what can't be bought yet, and tells when that is over.
class PurchasableObjectBlockersHelper : public Object, public IDisposable {
 public:
  void Construct(PlayerProgressProfile& progressProfile, GameConditionsController& conditionsController) {
    _progressProfile = &progressProfile;
    _conditionsController = &conditionsController;
  }
  // Whoever still waits will hear nothing.
  void Dispose() override { _lifecycleDisposables.Dispose(); }

  bool IsObjectBlockedByPurchases(const PurchasableObjectConfigModel& model) const;
  bool IsObjectBlockedByCondition(const PurchasableObjectConfigModel& model) const;
  bool IsObjectBlocked(const PurchasableObjectConfigModel& model) const {
    return IsObjectBlockedByPurchases(model) || IsObjectBlockedByCondition(model);
  }
  // Calls back once, maybe at once.
  void WaitForBlockersToComplete(const PurchasableObjectConfigModel& model, std::function<void()> callback);

 private:
  PlayerProgressProfile* _progressProfile = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  Subscriptions _lifecycleDisposables;
};

}  // namespace Tidewell
