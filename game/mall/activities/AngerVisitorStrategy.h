#pragma once
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/mall/activities/ActivityZones.h"
#include "game/mall/activities/BaseActivityStrategy.h"

namespace Tidewell {

class Shop;
class ShopVisitorModel;
class VisitorCharacter;

// A visitor at a cash box turns angry and blocks it, until the player has stayed beside him for long enough.
class AngerVisitorStrategy : public BaseActivityStrategy {
 public:
  using Super = BaseActivityStrategy;
  void Construct(VibrationBridge& vibrationBridge, AngerVisitorServicesContainer::Factory& serviceContainerFactory);

  ActivityTypes Type() const override { return ActivityTypes::AngryClient; }
  Task<Result> StartActivity() override;

  // The shops with a bought cash box and a worker. Logs a warning if either is missing from the whole mall.
  std::vector<Shop*> GetAllTargetShops() const;

 private:
  class DissatisfiedVisitors;

  const IConditionData& Condition() const override;

  Task<Ref<ShopVisitorModel>> WaitForQueuedVisitor(Ref<Shop> shop);
  Task<> DoAction(Ref<Shop> shop, Ref<VisitorCharacter> character);
  Task<> WaitAndInteractWithPlayerCharacter(Ref<AngerVisitorServicesContainer> container);
  void PayReward(glm::vec3 position);
  void ThisDebugLog(const std::string& methodSource, const std::string& message) const;

  Weak<VibrationBridge> _vibrationBridge;
  AngerVisitorServicesContainer::Factory* _serviceContainerFactory = nullptr;
};

}  // namespace Tidewell
