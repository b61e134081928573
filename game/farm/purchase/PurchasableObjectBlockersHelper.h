#pragma once
#include "game/Game.h"

namespace Tidewell {

class GameConditionsController;
class PlayerProgressProfile;
struct PurchasableObjectConfigModel;

// Evaluates the purchases and the condition that block a purchasable object.
class PurchasableObjectBlockersHelper : public Object, public IDisposable {
 public:
  void Construct(PlayerProgressProfile& progressProfile, GameConditionsController& conditionsController) {
    _progressProfile = &progressProfile;
    _conditionsController = &conditionsController;
  }
  // Drops pending callbacks without calling them.
  void Dispose() override { _lifecycleDisposables.Dispose(); }

  bool IsObjectBlockedByPurchases(const PurchasableObjectConfigModel& model) const;
  bool IsObjectBlockedByCondition(const PurchasableObjectConfigModel& model) const;
  bool IsObjectBlocked(const PurchasableObjectConfigModel& model) const {
    return IsObjectBlockedByPurchases(model) || IsObjectBlockedByCondition(model);
  }
  // Calls `callback` once, synchronously if the object is not blocked. `model` must outlive the wait.
  void WaitForBlockersToComplete(const PurchasableObjectConfigModel& model, std::function<void()> callback);

 private:
  PlayerProgressProfile* _progressProfile = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  Subscriptions _lifecycleDisposables;
};

}  // namespace Tidewell
